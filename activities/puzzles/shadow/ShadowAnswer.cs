/*
 * Puts a right or wrong mark on one picture, on top of the showing and hiding it inherits from
 * ShadowPiece. It starts inactive and shrunk to nothing; the controller reveals it, gives it a
 * sprite and reports the answer, which fades a mark in.
 */
using Engine;

namespace QUIB.Activities.Shadow;

/// <summary>One of the three pictures of the game without an activity. A mark on it says whether it was right.</summary>
public sealed class ShadowAnswer : ShadowPiece
{
    const float MarkSeconds = 0.5f;

    public required Image item;
    public required Image correctImage;
    public required Image incorrectImage;

    protected override void OnStart()
    {
        Reset();
        Object.SetActive(false);
        Transform.LocalScale = new(0, 0, 1);
    }

    /// <summary>Takes the marks away.</summary>
    public void Reset()
    {
        correctImage.Object.SetActive(false);
        incorrectImage.Object.SetActive(false);
    }

    public void SetItemSprite(Sprite sprite) => (item.Enabled, item.Sprite) = (true, sprite);

    public override void Reveal(float delay)
    {
        // A piece that is still showing keeps its marks.
        if (currentState != ShadowState.Revealed)
            Reset();
        base.Reveal(delay);
    }

    public override void AnsweredIncorrect()
    {
        // Comes before the base call, so ShowMark sees interacted as it was before this answer.
        ShowMark(incorrectImage);
        base.AnsweredIncorrect();
    }

    public override void AnsweredCorrect()
    {
        ShowMark(correctImage);
        base.AnsweredCorrect();
    }

    void ShowMark(Image mark)
    {
        if (interacted)
            return;
        mark.Object.SetActive(true);
        mark.Alpha = 0;
        Tween.Alpha(mark, 1, MarkSeconds);
    }
}
