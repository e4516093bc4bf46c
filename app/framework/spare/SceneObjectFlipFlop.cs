/*
 * Runs one endless routine from the start that keeps one of two objects active and the other
 * inactive, and swaps them after each wait.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Shows two objects by turns.</summary>
public sealed class SceneObjectFlipFlop : Component
{
    public required SceneObject flip;
    public required SceneObject flop;

    /// <summary>Seconds that each of them shows.</summary>
    public float flipFlopTime = 0.25f;

    protected override void OnStart() => Run(Alternate());

    IEnumerator<Wait> Alternate()
    {
        for (var flips = true; ; flips = !flips)
        {
            flip.SetActive(flips);
            flop.SetActive(!flips);
            // The time is read anew each turn, so a change counts from the next wait.
            yield return Wait.Seconds(flipFlopTime);
        }
    }
}
