/*
 * Gives the garage a scene controller type of its own; all behaviour is inherited.
 */
using QUIB.Framework;

namespace QUIB.Activities.Garage;

public sealed class GarageSceneController : GameSceneController<GarageSceneController>;
