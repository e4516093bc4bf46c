/*
 * Lets effects that hide and show things run in a scene and checks where they leave the object,
 * above all when they are interrupted, very short, or overtaken by a change of the window. Open
 * serves the tests with a single object; the last test builds its own scene, as it needs a second
 * object to compare with.
 */
using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;
using Screen = Engine.Screen;

namespace App.Tests.Framework;

public class EffectTests : AppTest
{
    /// <summary>
    /// The builder runs during Enter, so the object is set by the time it is returned.
    /// </summary>
    static SceneObject Open(Action<SceneObject> build)
    {
        SceneObject it = null!;
        Scenes.Register("Board", root => build(it = root.Child("Board").With<Canvas>().Child("It").Sized(100, 100)));
        Player.Enter("Board");
        return it;
    }

    [Fact]
    public void AWipeThatIsTakenBackHalfwayLeavesItsContentInPlace()
    {
        var it = Open(it => it.With<RadialMask>(wipe =>
        {
            wipe._MaskImage = it.Child("Mask").Add<Image>(mask => mask.Fill = FillWay.Radial);
            (wipe.startConcealed, wipe.concealPositionOffset) = (false, new(5000, 0, 0));
        }));
        var wipe = it.Get<RadialMask>()!;

        wipe.Conceal();
        Player.Wait(0.5f);
        wipe.Reveal();
        Player.Wait(2);
        // Hiding ends with the content 5000 to the side, as the last lines show. Turned back after
        // half a second, it must not end up there.
        Assert.Equal(Vector3.Zero, it.Transform.LocalPosition);
        Assert.Equal(1, wipe._MaskImage!.FillAmount);

        wipe.Conceal();
        Player.Wait(2);
        Assert.Equal(5000, it.Transform.LocalX);
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.01f)]
    public void WhatAppearsReachesItsFullSize(float duration)
    {
        var it = Open(it => it.With<AppearDisappearEffect>(effect => effect.duration = duration));
        Player.Wait(0.5f);
        // Exactly 1 is asked for, without tolerance, even where the whole growth takes only 0.01
        // seconds.
        Assert.Equal(1, it.Transform.UniformScale);
        it.Get<AppearDisappearEffect>()!.Disappear();
        Player.Wait(0.5f);
        Assert.False(it.Exists());
    }

    [Fact]
    public void WhatSlidesInComesToItsCornerInAWindowOfAnyShape()
    {
        Scenes.Register("Board", root =>
        {
            var board = root.Child("Board").With<Canvas>(canvas => canvas.IsOverlay = true);
            board.Child("Resting").At(Anchor.TopLeft, 90, -80).Sized(100, 100);
            // Same corner and offset as the resting one, so any difference at the end comes from
            // the slide, which starts 260 higher.
            board.Child("Sliding").At(Anchor.TopLeft, 90, -80).Sized(100, 100)
                .With<CardTransition>(card => card.concealPositionOffset = new(0, 260, 0));
        });
        Player.Enter("Board");
        Screen.Fill(4f / 3);
        Player.Find<CardTransition>("Sliding").Reveal();
        Player.Wait(0.5f);
        // The shape changes once more after the slide has been started, so a goal worked out at
        // the start would be out of date.
        Screen.Fill(3f / 2);
        Player.Wait(1);
        Assert.Equal(Player.PlaceOf("Resting"), Player.PlaceOf("Sliding"));
    }
}
