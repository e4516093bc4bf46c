/*
 * Links the category buttons with the strip in both directions: a tap calls JumpToGallery on the
 * list, and the list's GalleryCategoryChanged, raised by taps, paging and scrolling alike, resizes
 * the buttons.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>A button for each category of the main gallery; that of the category in view is larger.</summary>
public sealed class ZuveDedodivNavigationGroup : Component
{
    const float GrowSeconds = 0.2f;

    readonly Dictionary<string, SceneObject> buttonIndex = [];

    public ZuveDedodivListController? listController;
    public Blueprint? buttonPrefab;
    public float smallScale = 0.8f;
    public float largeScale = 1;

    protected override void OnStart() => listController!.GalleryCategoryChanged += ToggleButtonGroup;

    public void AddGroupToNavigation(string activityFilter, Sprite? buttonSprite)
    {
        var button = buttonPrefab!.CopyTo(Object, it =>
        {
            it.Name = activityFilter;
            it.Get<Image>()!.Sprite = buttonSprite;
            it.Transform.UniformScale = smallScale;
            // The tap itself resizes nothing. For a category without tiles JumpToGallery returns
            // early, and the sizes stay.
            it.OnTap(() => listController!.JumpToGallery(activityFilter), "app/sfxSwipe");
        });
        // Add throws if the category already has a button, so each may be added only once.
        buttonIndex.Add(activityFilter, button);
    }

    public void ToggleButtonGroup(string activityFilter)
    {
        foreach (var (category, button) in buttonIndex)
            Tween.Scale(button, category == activityFilter ? largeScale : smallScale, GrowSeconds).Ease(Ease.OutBack);
    }
}
