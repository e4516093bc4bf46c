/*
 * The record of a book that names its own scene, read from "read_id" after the asset bundle record
 * has read its part.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameReadDataObject : IAssetBundleDataObject;

public class ReadDataObject : AssetBundleDataObject, IGameReadDataObject
{
    /// <summary>The name of the book's scene.</summary>
    public string readId = "";

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        // A missing name becomes the empty text, which ActivityKinds.SceneOf passes over as blank.
        readId = json.TextOf("read_id") ?? "";
    }
}
