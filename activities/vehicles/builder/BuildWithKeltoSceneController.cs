/*
 * Gives the shared scene controller a type of this game's own.
 */
using QUIB.Framework;

namespace QUIB.Activities.Builder;

public sealed class BuildWithKeltoSceneController : GameSceneController<BuildWithKeltoSceneController>;
