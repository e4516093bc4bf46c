/*
 * Closes the framework's generic scene controller over itself and adds no members.
 */
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

public sealed class SmoothieMakerGameSceneController : GameSceneController<SmoothieMakerGameSceneController>;
