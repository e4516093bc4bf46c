/*
 * Binds the shared scene controller base to this scene and adds no members.
 */
using QUIB.Framework;

namespace QUIB.Activities.HideAndSeek;

public sealed class HideAndSeekSceneController : GameSceneController<HideAndSeekSceneController>;
