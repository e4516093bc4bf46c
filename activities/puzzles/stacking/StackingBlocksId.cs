using QUIB.Framework;

namespace QUIB.Activities.Stacking;

/// <summary>What is heard when a finger takes a block of this name.</summary>
public sealed record StackingBlocksId(string Id, VoiceOverAsset BlockVoiceOverAsset);
