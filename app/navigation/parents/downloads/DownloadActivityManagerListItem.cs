/*
 * Opens one row's delete button and shuts those of the others: a tapped row raises the static
 * listButtonPressed with itself, listening rows other than the sender slide their buttons shut,
 * and the sender then slides its own out.
 */
using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>One game in the list of downloads. A tap on it brings out the button that deletes its files.</summary>
public sealed class DownloadActivityManagerListItem : Component
{
    const float SlideSeconds = 0.17f;

    /// <summary>
    /// Only the width changes; the button's anchors already stretch it over the row's height.
    /// </summary>
    static readonly Vector2 Shown = new(200, 0);

    public required Button listItemButton;
    public required Text activityName;
    public required Text dataLabel;
    public required Button deleteButton;

    public static Signal<DownloadActivityManagerListItem> listButtonPressed = new();

    protected override void OnStart() => listButtonPressed += HideDeleteButton;

    public void ListButtonPressed()
    {
        listButtonPressed.Raise(this);
        ShowDeleteButton();
    }

    public void ShowDeleteButton() => Slide(Shown);

    public void HideDeleteButton(DownloadActivityManagerListItem pressed)
    {
        if (pressed != this)
            Slide(Vector2.Zero);
    }

    void Slide(Vector2 size)
    {
        // Stops a slide that is still under way, so that two do not pull at the size at once.
        Tween.CancelAll(deleteButton.Object);
        Tween.Size(deleteButton.Object, size, SlideSeconds);
    }
}
