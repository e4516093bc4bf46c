/*
 * Closes the shared scene controller over this activity's own type, which FiretruckSoundBank also
 * names.
 */
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

public sealed class FiretruckGameSceneController : GameSceneController<FiretruckGameSceneController>;
