/*
 * Closes its generic base with itself and adds nothing more.
 */
using QUIB.Framework;

namespace QUIB.Activities.Shadow;

public sealed class ShadowGameSceneController : GameSceneController<ShadowGameSceneController>;
