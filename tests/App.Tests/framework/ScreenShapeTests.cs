/*
 * Pretends screens of several sizes and checks what each piece makes of them: positions, scaling,
 * and what is hidden. The size must be set before the scene is entered, as the pieces read it when
 * they start. A second test looks at the scaler alone and at the width its canvas gets.
 */
using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace App.Tests.Framework;

/// <summary>What a screen of another shape changes for the pieces that ask for it.</summary>
public class ScreenShapeTests : AppTest
{
    /// <summary>
    /// By shape, the largest limit that is not above the ratio wins: 2048 / 1280 = 1.6 takes the
    /// item for 1.6, and 2048 / 1536 = 1.33 the one for 1.3. Below all limits, as with 480 / 400 =
    /// 1.2, the first item is used. An upright screen is the one case with a match of 1.
    /// </summary>
    [Theory]
    [InlineData(2048, 1152, 2, 2, 0.5f, false, false)]
    [InlineData(2048, 1280, 1, 2, 0.5f, false, false)]
    [InlineData(2048, 1536, 0, 2, 0.5f, false, true)]
    [InlineData(2000, 1000, 2, 2, 0.5f, true, false)]
    [InlineData(480, 400, 0, 1, 0.5f, false, true)]
    [InlineData(360, 640, 0, 0, 1, false, true)]
    public void EachShapeGetsItsLayout(int width, int height, int byShape, int byInches, float match, bool isLong, bool isSquare)
    {
        Screen.Pretend(width, height);
        Scenes.Register("Shapes", root =>
        {
            root.Child("Resolution").With<ResolutionController>();
            root.Child("Tablet Only").With<HideOnMobile>();
            root.Child("Not On Tablets").With<HideOnMobile>(it => it.HideItOnTablet = true);
            var canvas = root.Child("Canvas").With<Canvas>().With<CanvasScaler>().With<CanvasHelper>();
            canvas.Child("SafeArea").With<Image>();
            // The items differ in x alone, so AnchoredX tells which of them was chosen.
            canvas.Child("Shape").With<PositionByAspectRatio>(it =>
                it.aspectRatioItems = [new(1.3f), new(1.6f, anchoredPosition: new(1, 0)), new(1.7f, anchoredPosition: new(2, 0))]);
            canvas.Child("Inches").With<PositionByScreenSize>(it =>
                it.screenSizeItems = [new(4), new(5, new(1, 0)), new(7, new(2, 0))]);
        });
        Player.Enter("Shapes");
        Player.Wait(0.1f);

        var canvas = Player.Find("Shapes/Canvas");
        Assert.Equal(byShape, canvas.FindChild("Shape")!.Transform.AnchoredX);
        Assert.Equal(byInches, canvas.FindChild("Inches")!.Transform.AnchoredX);
        Assert.Equal(match, canvas.Get<CanvasScaler>()!.matchWidthOrHeight);
        var safe = canvas.FindChild("SafeArea")!.Transform;
        // Anchors from zero to one mean that the safe area fills the whole canvas on these
        // screens.
        Assert.Equal((Vector2.Zero, Vector2.One), (safe.AnchorMin, safe.AnchorMax));
        var shape = ResolutionController.instance!;
        Assert.Equal((isLong, isSquare), (shape.isTwoOneAspectRatio, shape.isFourThreeAspectRatio));
        // HideOnMobile goes by the squarish shape: at 4:3 or narrower the first piece is shown and
        // the second is hidden, and on wider screens the reverse.
        Assert.Equal(isSquare, Scenes.Current.Root.FindChild("Tablet Only")!.IsActive);
        Assert.Equal(!isSquare, Scenes.Current.Root.FindChild("Not On Tablets")!.IsActive);
        Assert.Empty(Errors);
    }

    /// <summary>Half way between width and height: a canvas twice as wide as high, made for 16:9.</summary>
    [Theory]
    [InlineData(0, 2048)]
    [InlineData(1, 2304)]
    [InlineData(0.5f, 2172.2f)]
    public void ACanvasKeepsItsWidthOrItsHeight(float match, float width)
    {
        Screen.Pretend(2000, 1000);
        Scenes.Register("Scaler",
            root => root.Child("Canvas").With<Canvas>().With<CanvasScaler>(it => it.matchWidthOrHeight = match));
        Player.Enter("Scaler");
        Assert.Equal(width, Player.Find<Canvas>("Scaler/Canvas").ReferenceWidth, 0.1f);
    }
}
