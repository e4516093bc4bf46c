using Engine;

namespace QUIB.Activities.TidyUp;

/// <summary>One kind of toy.</summary>
/// <param name="sprite">Its picture.</param>
/// <param name="word">The sound that names it.</param>
/// <param name="scale">Its size among the toys.</param>
public sealed record TidyUpItemData(Sprite? sprite, string word, float scale);
