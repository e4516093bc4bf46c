/*
 * Adds nothing to its base class; the sound bank takes it as type argument.
 */
using QUIB.Framework;

namespace QUIB.Activities.TidyUp;

public sealed class TidyUpSceneController : GameSceneController<TidyUpSceneController>;
