/*
 * Closes the generic scene controller over this type, adding nothing further.
 */
using QUIB.Framework;

namespace QUIB.Activities.TeaParty;

public sealed class TeaPartyGameSceneController : GameSceneController<TeaPartyGameSceneController>;
