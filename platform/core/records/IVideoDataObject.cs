/*
 * An activity with a video type, which can be filled with a poster.
 */
namespace KVT.VornPlatform.Core;

public interface IVideoDataObject : IActivityDataObject
{
    string? VideoType { get; }
    void InitializeWithParameters(string id, string title, string? thumbnail, string? poster);
}
