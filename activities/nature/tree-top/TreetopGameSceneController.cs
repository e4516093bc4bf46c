/*
 * Closes the generic scene controller over itself, which gives TreetopGameSoundBank its type
 * argument.
 */
using QUIB.Framework;

namespace QUIB.Activities.TreeTop;

public sealed class TreetopGameSceneController : GameSceneController<TreetopGameSceneController>;
