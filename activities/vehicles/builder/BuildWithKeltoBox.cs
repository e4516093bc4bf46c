/*
 * Runs one box from its flight to its exit, as a coroutine that the game controller waits for.
 * Tweens move the box while the coroutine times the steps beside them, and Release lets out each
 * part as the box slides past its place.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.Builder;

/// <summary>
/// The box in which a model arrives: it flies in, hops, opens, and slides along the table while the parts leap out.
/// </summary>
public sealed class BuildWithKeltoBox : Component
{
    const float FlightSeconds = 0.6f;
    const float HopSeconds = 0.2f;
    const float SlideSeconds = 2;
    const float LeapSeconds = 0.4f;

    static readonly Vector2 From = new(1400, 700);
    static readonly Vector2 Landing = new(840, -330);
    static readonly Vector2 WayOut = new(-1400, -330);

    public required Image Picture;
    public required Sprite Closed;
    public required Sprite Open;

    /// <summary>It has come down on the table.</summary>
    public static Signal Landed = new();

    /// <param name="parts">Each with its place and scale on the table.</param>
    public IEnumerator<Wait> Unpack(IReadOnlyList<(BuildWithKeltoBuildPart Part, Vector2 Place, float Scale)> parts)
    {
        Object.SetActive(true);
        (Picture.Sprite, Picture.NearGround) = (Closed, 0);
        Object.At(From.X, From.Y).Turned(-40);
        Tween.RotateTo(Object, 0, FlightSeconds);
        Tween.Anchored(Object, Landing, FlightSeconds).Ease(Ease.InQuad);
        yield return Wait.Seconds(FlightSeconds);
        Landed.Raise();
        Tween.AnchoredY(Object, Landing.Y + 115, HopSeconds).Ease(Ease.OutQuad).PingPong(1);
        // Up and down again takes 2 * 0.2 seconds. With the flight that makes 0.6 + 0.4 = 1
        // second, which SecondsToOutline in BuildWithKeltoGameController relies on.
        yield return Wait.Seconds(2 * HopSeconds);

        (Picture.Sprite, Picture.NearGround) = (Open, 1);
        BuildWithKeltoGameController.BuildSetBreakingApart.Raise();
        Tween.Anchored(Object, WayOut, SlideSeconds);
        // The box slides from right to left, so the rightmost part must come first; otherwise
        // parts would wait for one farther left and leap out late.
        foreach (var (part, place, scale) in parts.OrderByDescending(it => it.Place.X))
        {
            // The box stops at -1400, so a place farther left would never be reached and the
            // coroutine would hang.
            yield return Wait.Until(() => Transform.AnchoredX <= place.X);
            Release(part, place, scale);
        }
        // Gives the last part time to land, since a part can be dragged only after its leap.
        yield return Wait.Seconds(LeapSeconds);
        // Nobody waits for this: the coroutine ends now, and the box is hidden once its slide is
        // surely over.
        Tween.Delay(Object, SlideSeconds, () => Object.SetActive(false));
    }

    void Release(BuildWithKeltoBuildPart part, Vector2 place, float scale)
    {
        var it = part.Object;
        it.SetActive(true);
        it.At(place.X, Transform.AnchoredY + 100).Scaled(scale * 0.3f);
        Tween.Scale(it, scale, LeapSeconds).Ease(Ease.OutBack);
        Tween.AnchoredY(it, place.Y, LeapSeconds).Ease(Ease.OutBounce).OnComplete(() => part.Drag.Enabled = true);
    }
}
