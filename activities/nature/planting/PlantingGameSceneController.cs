/*
 * Gives the garden its own scene controller type, with everything inherited.
 */
using QUIB.Framework;

namespace QUIB.Activities.Planting;

public sealed class PlantingGameSceneController : GameSceneController<PlantingGameSceneController>;
