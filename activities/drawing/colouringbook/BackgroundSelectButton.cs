using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>A little pile of pages that leads to all others. On top lies the one that is on the table.</summary>
public sealed class BackgroundSelectButton : Component
{
    const float StepSeconds = 0.15f;

    static readonly Vector2 FrontStep = new(7);
    static readonly Vector2 MidStep = new(5);

    Vector2 midPos;

    public required Image previewImage;

    // The pages of the pile that move, the upper one first.
    public required SceneObject front;
    public required SceneObject mid;

    protected override void OnStart() => midPos = mid.Transform.Anchored;

    public void UpdatePreviewImage(Sprite sprite) => previewImage.Sprite = sprite;

    public void AnimateClick()
    {
        Step(front, Vector2.Zero, FrontStep);
        Step(mid, midPos, MidStep);
    }

    static void Step(SceneObject page, Vector2 home, Vector2 way)
    {
        page.Transform.Anchored = home;
        Tween.Anchored(page, home + way, StepSeconds).Ease(Ease.InOutSine).PingPong(1);
    }
}
