using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>One of those who are already there when the family comes, and can hardly wait.</summary>
public sealed class GuineaPigGreeting : GuineaPigAnimated
{
    protected override void OnStart() => Run(LookForward());

    IEnumerator<Wait> LookForward()
    {
        while (true)
        {
            yield return Wait.Seconds(MinMax.Between(1.5f, 4.5f));
            PlayAnimationOnce(Game.Chance.NextSingle() < 0.5f ? "popcorn" : "sniff");
        }
    }
}
