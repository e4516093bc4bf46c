using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Shadow;

/// <summary>How an activity dresses the scene: background, tent, frames, and who stands beside it.</summary>
public sealed partial class ShadowGameController
{
    const float TentFadeSeconds = 0.25f;
    const float WideRatio = 1.5f;
    const float VeryWideRatio = 1.8f;

    /// <summary>The tent's opacity while the thing in it shows its colours.</summary>
    float containerOpacity = 1;

    public required Image cmsBackground;

    /// <summary>Behind the shadow.</summary>
    public required Image tentImage;

    /// <summary>Somebody else beside the tent, in place of <see cref="LocalZorla"/>.</summary>
    public required Image CharacterImage;

    /// <summary>"sprite" for a picture, where the activity does not say; anything else is the figure of the scene.</summary>
    public string characterAssetType = "";

    // The frames of the pictures

    public Sprite? DefaultSprite;
    public Sprite? CorrectAnswerSprite;
    public Sprite? IncorrectAnswerSprite;

    public void LoadBackground()
    {
        if (ContentPictures.Fetch(data!.backgroundImage) is not { } picture)
            return;
        cmsBackground.Object.SetActive(true);
        cmsBackground.Transform.Anchored = Vector2.Zero;
        cmsBackground.Sprite = picture.ToSprite();
        CheckForWidescreenAndOffset(cmsBackground.Transform, 1);
    }

    /// <summary>
    /// Moves something up on wide screens, by one number of the activity, or a second one on very wide screens.
    /// </summary>
    public void CheckForWidescreenAndOffset(Transform? rect, float factor)
    {
        if (rect == null || Screen.Ratio <= WideRatio || data!.BackgroundOffset == "")
            return;
        var offsets = data.BackgroundOffset.Split(',');
        if (float.TryParse(offsets.ElementAtOrDefault(Screen.Ratio >= VeryWideRatio ? 1 : 0), out var offset))
            rect.AnchoredY += offset * factor;
    }

    public void LoadShadow() => Place(shadowObject.Transform, data!.ShadowTransform);

    public void LoadCharacter()
    {
        if (data!.CharacterAssetType != "")
            characterAssetType = data.CharacterAssetType;
        if (characterAssetType != GameTemplateShadowObject.Sprite)
        {
            ActivateLocalZorla();
            return;
        }
        if (ContentPictures.Fetch(data.CharacterSprite) is not { } picture)
            return;
        CharacterImage.Object.SetActive(true);
        CharacterImage.Sprite = picture.ToSprite();
        Place(CharacterImage.Transform, data.CharacterTransform, needsBoth: true);
    }

    public void LoadOptionsBackground()
    {
        if (data!.OptionsCenter == "yes" && Screen.Ratio >= WideRatio)
            OptionsContainer.Object.At(Anchor.Bottom).Sized(820, 160);
        DefaultSprite = ContentPictures.FetchSprite(data.OptionsBGDefault);
        CorrectAnswerSprite = data.OptionsBGCorrect == "" ? DefaultSprite : ContentPictures.FetchSprite(data.OptionsBGCorrect);
        IncorrectAnswerSprite = data.OptionsBGIncorrect == ""
            ? DefaultSprite
            : ContentPictures.FetchSprite(data.OptionsBGIncorrect);
    }

    public void LoadShadowContainer()
    {
        ContentPictures.Fetch(data!.tentImage, tentImage);
        if (float.TryParse(data.TentOpacity, out var percent))
            containerOpacity = percent / 100;
        tentImage.Colour = Colour.White;
        if (data.ShadowAnchor == "bottom")
        {
            var shadow = shadowObject.Transform;
            shadow.AnchorMin = shadow.AnchorMax = shadow.Pivot = new(0.5f, 0);
        }
        Place(tentImage.Transform, data.TentTransform);
    }

    /// <summary>
    /// Puts something where a text says: "x,y", or a size behind that, or a turn in degrees behind that, all in whole numbers.
    /// It stays where it is when the text names no place.
    /// </summary>
    /// <param name="needsBoth">Half a place is none. Otherwise what cannot be read counts as 0.</param>
    static void Place(Transform it, string text, bool needsBoth = false)
    {
        var numbers = text.Split(',').Select(part => int.TryParse(part, out var number) ? number : (int?)null).ToArray();
        if (numbers.Length < 2)
            return;
        if (numbers is [{ } x, { } y, ..])
            it.Anchored = new(x, y);
        else if (!needsBoth)
            it.Anchored = new(numbers[0] ?? 0, 0);
        if (numbers is [_, _, { } width, { } height, ..])
            it.Size = new(width, height);
        if (numbers is [_, _, _, _, { } angle, ..])
            it.LocalAngle = angle;
    }
}
