/*
 * Gives the felt scene its own controller type, with inherited behaviour.
 */
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

public sealed class FuzzyFeltSceneController : GameSceneController<FuzzyFeltSceneController>;
