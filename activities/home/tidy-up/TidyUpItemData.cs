using Engine;

namespace QUIB.Activities.TidyUp;

/// <summary>One kind of toy.</summary>
/// <param name="sprite">Its picture.</param>
/// <param name="word">The sound that names it.</param>
/// <param name="scale">Its size among the toys.</param>
/// <param name="ShadowYOffset">Where it meets the floor, below its middle.</param>
/// <param name="ShadowXScale">The size of its shadow.</param>
public sealed record TidyUpItemData(Sprite? sprite, string word, float scale, float ShadowYOffset, float ShadowXScale);
