using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Motorhome;

/// <summary>Opens the scenes of the trip one after the other, and outlives them.</summary>
public sealed class MotorhomeSceneController : ActivitySceneController;
