using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Keeps the way back open beside a video.</summary>
public sealed class VideoSceneController : SceneController;
