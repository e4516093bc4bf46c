/*
 * Fills an image with the picture of the activity to replay or of the next one. OnStart runs a
 * routine that waits until both the last activities and the current activity are known, then picks
 * the record by type.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Shows the picture of the current or the next activity in the first image below it.</summary>
public sealed class ActivityCompleteThumbnail : Component
{
    public enum Type { replay, next }

    public Type type;

    protected override void OnStart() => Run(ShowOnceKnown());

    public static Sprite? GetThumbnailData(IActivityDataObject record) => ContentPictures.FetchSprite(record.Thumbnail);

    public void UpdateThumbnail(Sprite picture) => Object.Find<Image>()!.Sprite = picture;

    IEnumerator<Wait> ShowOnceKnown()
    {
        yield return Wait.Until(() => GallerySceneController.GetLastActivities(false, null) != null
            && AppController.Instance?.DataManager.CurrentActivity != null);
        var app = ZorlaAppController.Instance!;
        // The wait does not cover the next activity, so the record may be null; then, or without a
        // picture, the image stays as it is.
        var record = type == Type.next ? app.NextActivityData : app.DataManager.CurrentActivity;
        if (record != null && GetThumbnailData(record) is { } picture)
            UpdateThumbnail(picture);
    }
}
