/*
 * Fills a list of pictures with the things to find and brightens each as the search goes on: alpha
 * 0.3 while it waits, 0.5 when sought, 1 once found. SetObjects has to come first, since the other
 * calls find a picture by comparing its sprite with the thing's BannerSprite. The drawer is
 * revealed at the start and with each new objective.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>Shows what there is to find, in its order. What has been found lights up.</summary>
public sealed class GrandCanyonObjectivePanel : Component
{
    const float Waiting = 0.3f;
    const float Sought = 0.5f;
    const float Found = 1;
    const float LightSeconds = 0.5f;

    static readonly Vector2 Hidden = new(0, 128);
    static readonly Colour Lit = "#fff2b0";

    public required List<Image> images;
    public required ItemDrawer itemDrawer;

    public void SetObjects(IReadOnlyList<GrandCanyonThing> things)
    {
        // With five images and three things, the images at 3 and 4 go, together with their
        // parents.
        for (var i = 0; i < images.Count; i++)
        {
            if (i < things.Count)
                (images[i].Sprite, images[i].Alpha) = (things[i].BannerSprite, Waiting);
            else
                images[i].Object.Parent!.Destroy();
        }
        RevealObjective();
    }

    /// <summary>The picture of what comes next leaps up.</summary>
    public void SetObjective(GrandCanyonThing thing)
    {
        if (PictureOf(thing) is { } picture)
        {
            picture.Alpha = Sought;
            picture.Object.Parent!.Get<Image>()!.Colour = Lit;
            PressAnimation.SquashAndStretch(picture.Object.Parent);
        }
        RevealObjective();
    }

    public void SetAsCollected(GrandCanyonThing thing)
    {
        if (PictureOf(thing) is not { } picture)
            return;
        Tween.Alpha(picture, Found, LightSeconds);
        Burst.At(picture.Object, Burst.Click);
    }

    public void RevealObjective() => itemDrawer.Reveal();

    public void HideObjective() => Transform.Anchored = Hidden;

    /// <summary>
    /// Images destroyed in SetObjects stay in the list, so Exists is asked before Sprite is read.
    /// Things that shared a sprite would both get the first picture.
    /// </summary>
    Image? PictureOf(GrandCanyonThing thing) => images.Find(image => image.Exists() && image.Sprite == thing.BannerSprite);
}
