/*
 * Tests two helpers of the gallery in a bare room of their own: the fader that changes backgrounds
 * and the lagger that lets one object trail another. Each test hands Enter a function that builds
 * the room, and keeps the objects made there in local variables. It then changes something and
 * looks at the result after a set time or a single step.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace App.Tests.Navigation;

public class GalleryBackgroundTests : AppTest
{
    const string Room = "Room";

    [Fact]
    public void ABackgroundThatComesBackWhileItFadesStays()
    {
        ZuveDedodivFadeBackgroundController? fader = null;
        Enter(root =>
        {
            var walls = root.Child("Walls").With<Canvas>();
            fader = new()
            {
                listController = new(),
                backgroundsIndex = [.. new[] { "play", "create", "watch" }.Select(name => new ZuveDedodivFadeBackgroundController
                    .BackgroundGalleryNamePair(name,
                        walls.Child(name).Stretched().Plain(Colour.White).With<CanvasGroup>().Off()))],
            };
            // The fader joins the walls last, when its list of backgrounds is complete.
            walls.With(fader);
        });
        // The pictures of the theme, by place: play, create, watch.
        Assert.All(fader!.backgroundsIndex, wall => Assert.NotNull(wall.galleryBackground.Get<Image>()!.Sprite));

        fader.ToggleBackgroundGroup("play");
        Player.Wait(1);
        fader.ToggleBackgroundGroup("watch");
        // Too short for the change to end, so play is called back while it is still fading out.
        Player.Wait(0.1f);
        fader.ToggleBackgroundGroup("play");
        Player.Wait(1);
        // The fade that was overtaken must not go on and hide play in the end.
        Assert.Equal(1, Player.Find("Walls/play").Get<CanvasGroup>()!.Alpha);
        Assert.False(Player.Sees("Walls/watch"));
    }

    [Fact]
    public void WhatLagsBehindNeverFallsFarBehindAndCatchesUp()
    {
        SceneObject holder = null!, lagged = null!;
        Enter(root =>
        {
            lagged = root.Child("Lagged");
            holder = root.Child("Holder").With<GalleryForegroundLagger>(lagger => lagger.laggedObject = lagged);
        });
        Player.Wait(0.1f);
        holder.Transform.Position = new(5, 0, 0);
        Game.Step();
        // One step after a jump of 5 the follower is already at 3.9, as the gap is held to 1.1.
        Assert.Equal(5 - 1.1f, lagged.Transform.X, 0.001f);
        Player.Wait(0.1f);
        Assert.Equal(new Vector3(5, 0, 0), lagged.Transform.Position);
    }

    /// <summary>
    /// Registers the room before entering it. The call with a name goes to the inherited Enter, as
    /// a string does not fit this one.
    /// </summary>
    static void Enter(Action<SceneObject> build)
    {
        Scenes.Register(Room, build);
        Enter(Room);
    }
}
