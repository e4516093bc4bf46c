using System.Numerics;
using Engine;
using QUIB.Framework;

namespace App.Tests.Framework;

public class EffectTests : AppTest
{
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
        Assert.Equal(1, it.Transform.UniformScale);
        it.Get<AppearDisappearEffect>()!.Disappear();
        Player.Wait(0.5f);
        Assert.False(it.Exists());
    }
}
