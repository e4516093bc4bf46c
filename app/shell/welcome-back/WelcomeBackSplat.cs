/*
 * Moves one blot of mud through impact, creeping and exit. The impact scales the picture, while
 * the exit stretches and lowers the blot's own object, so the two tweens never share a scale. Once
 * ToggleSlimeEffect is called, OnFrame also lowers the object a little every frame.
 */
using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>A blot of mud that hits the screen and slides down.</summary>
public sealed class WelcomeBackSplat : Component
{
    const float SmallAtFirst = 0.1f;

    static readonly Vector3 Stretched = new(1.8f, 0.6f, 1);

    /// <summary>The picture.</summary>
    public SceneObject? splat;

    /// <summary>How far it slides in a second.</summary>
    public float slimeSpeed = 25;

    bool slimeEffect;

    public void AnimateIn(float splatTime, float splatWaitTime)
    {
        var scale = splat!.Transform.LocalScale;
        // The scale set by the scene is the goal: a picture at 1.5 drops to 0.15 at once and grows
        // back after the wait.
        splat.Transform.LocalScale = scale * SmallAtFirst;
        Tween.Scale(splat, scale, splatTime).After(splatWaitTime).Ease(Ease.OutBack);
    }

    public void SlimeOut(float slimeTime, float waitTime)
    {
        Tween.Scale(Object, Stretched, slimeTime).After(waitTime).Ease(Ease.InQuad);
        Tween.LocalY(Object, -Screen.Height, slimeTime).After(waitTime).Ease(Ease.InQuad);
    }

    public void ToggleSlimeEffect() => slimeEffect = true;

    protected override void OnFrame()
    {
        if (slimeEffect)
            Transform.LocalY -= slimeSpeed * Game.StepSeconds;
    }
}
