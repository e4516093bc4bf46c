/*
 * Gives this game its own scene controller type, which GuineaPigGameSoundBank names.
 */
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

public sealed class GuineaPigGameSceneController : GameSceneController<GuineaPigGameSceneController>;
