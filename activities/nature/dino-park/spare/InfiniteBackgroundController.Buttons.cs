/*
 * Slides the background by a given amount within one second, and ignores further presses until
 * that tween is complete.
 */
using Engine;

namespace QUIB.Activities.DinoPark;

public sealed partial class InfiniteBackgroundController
{
    const float ButtonSeconds = 1;

    bool _canMoveBackground = true;

    /// <summary>Moves it by itself, without the park.</summary>
    public void CarouselButtonLeft(float amount) => BeginMoveView(amount);

    public void CarouselButtonRight(float amount) => BeginMoveView(amount);

    void BeginMoveView(float amount)
    {
        if (!_canMoveBackground)
            return;
        _canMoveBackground = false;
        var before = 0f;
        // The tween reports the way so far, but the background is moved by steps: values of 120
        // and then 300 move it by 120 and 180.
        Tween.Value(Object, 0, amount, ButtonSeconds, value =>
        {
            MoveBackgroundByAmount(value - before);
            before = value;
        }).OnComplete(() => _canMoveBackground = true);
    }
}
