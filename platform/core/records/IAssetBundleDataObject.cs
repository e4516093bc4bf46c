namespace KVT.VornPlatform.Core;

/// <summary>An activity that is part of the app itself, and so always available.</summary>
public interface IAssetBundleDataObject : IActivityDataObject;
