/*
 * Adds nothing to SceneController but a type of its own.
 */
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Readalong;

public sealed class ReadalongSceneController : SceneController;
