using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Readalong;

/// <summary>
/// Rolls a page away to the left, or back in: a picture of it on a sheet that lies over the book. One serves all pages. Each turn
/// begins anew and always comes to its end.
/// </summary>
public sealed class PageAnimatorTransition : Transition
{
    /// <summary>The sheet is gone before the book takes the next turn.</summary>
    const float TurnShare = 0.95f;

    /// <summary>As much of the sheet still shows as it takes to have it drawn once.</summary>
    const float NearlyGone = 0.97f;

    public required Sheet flip;
    public required CaptureCameraTexture capture;

    Tween? turning;

    public void PageReveal(bool useCapture)
    {
        revealed = true;
        Turn(1, 0, useCapture, OnRevealComplete);
    }

    public void PageConceal(bool useCapture)
    {
        revealed = false;
        Turn(0, 1, useCapture, OnConcealComplete);
    }

    public override void Reveal(bool instant = false) => PageReveal(useCapture: true);

    public override void Conceal(bool instant = false) => PageConceal(useCapture: true);

    /// <summary>
    /// What is drawn for the first time takes long: the first page, and the rolled sheet, are drawn once while the scene is still
    /// dark.
    /// </summary>
    public void WarmUp()
    {
        capture.Capture();
        Run(ShowOnce());
    }

    protected override void OnStart()
    {
        startConcealed = false;
        base.OnStart();
        flip.Enabled = false;
        GenerateBackface();
    }

    /// <summary>The other side of each page is printed, too.</summary>
    void GenerateBackface() => flip.BackPicture = Resources.Texture("books/back");

    void Turn(float from, float to, bool useCapture, Action complete)
    {
        SetupProps();
        turning?.Cancel();
        if (useCapture)
            capture.Capture();
        Show(from);
        Game.ShowsNewThings = true;
        turning = Tween.Value(Object, from, to, transitionTime * TurnShare, turn => flip.Turn = turn).Ease(Ease.InOutSine)
            .OnComplete(() =>
            {
                complete();
                flip.Enabled = false;
            });
    }

    void Show(float turn) => (flip.Front, flip.Turn, flip.Enabled) = (capture.rt, turn, true);

    IEnumerator<Wait> ShowOnce()
    {
        Show(NearlyGone);
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        if (turning == null)
            flip.Enabled = false;
    }
}
