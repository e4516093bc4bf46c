/*
 * Slides a strip of portraits into view, lets it stay for three seconds and slides it away again.
 * CreateItems must come first: it makes a darkened portrait for each child, and
 * OnCharacterCollected searches those. A child that has one gets it lit and sets off Show; for
 * another child nothing happens.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>A strip with the friends' portraits. It comes in for a moment when one of them has got into the truck.</summary>
public sealed class FiretruckGoalBanner : Component
{
    const float SlideSeconds = 0.5f;
    const float SecondsToLook = 3;
    const float AwayY = 208;

    public required SceneObject container;

    /// <summary>A <see cref="FiretruckGoalItem"/>.</summary>
    public required Blueprint itemPrefab;

    public List<FiretruckGoalItem> Items { get; private set; } = [];

    public void CreateItems(IReadOnlyList<FiretruckCharacter> children)
    {
        if (children.Count == 0)
            return;
        Items = [.. children.Select(child => itemPrefab.CopyTo<FiretruckGoalItem>(container, item => item.Character = child))];
        Items.ForEach(item => item.Conceal());
    }

    public void OnCharacterCollected(FiretruckCharacter child)
    {
        if (Items.Find(item => item.Character == child) is not { } portrait)
            return;
        portrait.Reveal();
        Show();
    }

    public void Show()
    {
        // The old slide and the old wait must both end first. If a second friend came 2 seconds
        // into the wait, it would otherwise hide the strip 1 second later.
        Tween.CancelAll(container);
        StopRoutines();
        Tween.MoveLocal(container, Vector2.Zero, SlideSeconds).Ease(Ease.InOutBack)
            .OnComplete(() => Run(HideAfterSeconds(SecondsToLook)));
    }

    IEnumerator<Wait> HideAfterSeconds(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Hide();
    }

    public void Hide() => Tween.MoveLocal(container, new Vector2(0, AwayY), SlideSeconds).Ease(Ease.InOutBack);
}
