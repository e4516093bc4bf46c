using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>The family and their friends, wherever the trip takes them.</summary>
static class Travellers
{
    /// <summary>
    /// Lets somebody stand with their feet at a place: they walk, talk while their lines are heard, and laugh when a tap
    /// tickles them.
    /// </summary>
    public static Walker Traveller(this SceneObject view, string who, float x, float ground, SoundController bank)
    {
        var it = view.Child(who).Figure(who).Touchable().With(out Walker walker)
            .With(new Ticklish { Who = who })
            .With(new Talker { IsSpeaking = () => bank.Speaks(who) });
        it.Transform.Pivot = new(0.5f, 0);
        it.At(x, ground);
        return walker;
    }
}
