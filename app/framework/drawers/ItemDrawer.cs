using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>A panel that slides in from the right, and out again by itself if wanted. Games derive from it to fill it.</summary>
public class ItemDrawer : Component
{
    static readonly Vector2 mHidePos = new(200, 0);

    const float mSpeed = 0.25f;

    Vector2 mShowPos;
    float mWaitToHideTime;

    /// <summary>What slides; the own object when none is set.</summary>
    public SceneObject? rect;

    /// <summary>Seconds until the drawer hides again by itself.</summary>
    public float waitToHideTime = 2;

    /// <summary>Set before the start, the drawer begins hidden.</summary>
    public bool mHiding;

    protected override void OnCreate()
    {
        rect ??= Object;
        mShowPos = rect.Transform.Anchored;
        mWaitToHideTime = waitToHideTime;
    }

    protected override void OnStart()
    {
        StartListening();
        if (mHiding && rect.Exists())
            rect.Transform.Anchored = mHidePos;
    }

    protected override void OnDestroy() => StopListening();

    protected virtual void StartListening()
    {
    }

    protected virtual void StopListening()
    {
    }

    protected override void OnFrame()
    {
        if (!mHiding)
            return;
        if (mWaitToHideTime > 0)
        {
            mWaitToHideTime -= Game.StepSeconds;
            return;
        }
        mHiding = false;
        Conceal();
    }

    public void Reveal(bool autohide = false, Action? callBack = null)
    {
        Slide(mShowPos, Ease.OutQuad)?.OnComplete(() => callBack.Raise());
        if (autohide)
            (mHiding, mWaitToHideTime) = (true, waitToHideTime);
    }

    public void Conceal() => Slide(mHidePos, Ease.InQuad);

    Tween? Slide(Vector2 to, Ease how) => rect.Exists() ? Tween.Anchored(rect, to, mSpeed).Ease(how) : null;
}
