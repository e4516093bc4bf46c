/*
 * The record of a game that names its own scene, read from "game_id"; everything else is read by
 * the asset bundle record.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameCustomDataObject : IAssetBundleDataObject;

public class GameCustomDataObject : AssetBundleDataObject, IGameCustomDataObject
{
    /// <summary>The name of the game's scene.</summary>
    public string? gameId;

    public override void InitializeWithJson(JObject json)
    {
        // Without a text this is null, and ActivityKinds.SceneOf then finds no scene.
        gameId = json.TextOf("game_id");
        base.InitializeWithJson(json);
    }
}
