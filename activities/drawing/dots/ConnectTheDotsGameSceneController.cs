/*
 * Adds nothing to its generic base but a type of its own.
 */
using QUIB.Framework;

namespace QUIB.Activities.Dots;

public sealed class ConnectTheDotsGameSceneController : GameSceneController<ConnectTheDotsGameSceneController>;
