/*
 * Brings a friend into the mirror in a chain: Reveal slides it up, and its end starts PutBeltOn,
 * which waves and draws the belt. FiretruckSunVisor calls Reveal, and also Wave once it has come
 * down.
 */
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>A friend in the mirror, who comes up, buckles up and waves.</summary>
public sealed class FiretruckMirrorCharacter : Component
{
    const float SeatedY = -256;
    const float BeltPerSecond = 3;

    public required FiretruckCharacterType Type;
    public required Image beltImage;
    public required SkeletonGraphic sg;

    public void Reveal()
    {
        Object.SetActive(true);
        beltImage.FillAmount = 0;
        Tween.AnchoredY(Object, SeatedY, 0.75f).After(0.4f).Ease(Ease.OutBack).OnComplete(() => Run(PutBeltOn()));
    }

    public void Wave() => sg.AnimationState?.PlayOnce("Wave", "Idle");

    IEnumerator<Wait> PutBeltOn()
    {
        Wave();
        while (beltImage.FillAmount < 1)
        {
            // Goes by time, not by frames: at 3 per second the belt is full after a third of a
            // second.
            beltImage.FillAmount += BeltPerSecond * Game.StepSeconds;
            yield return Wait.Frame;
        }
    }
}
