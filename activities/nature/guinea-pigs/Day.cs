using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>What all phases share.</summary>
public sealed record Day(GuineaPigGameSoundBank Bank, Tutorial Tutorial, Curtain Curtain);
