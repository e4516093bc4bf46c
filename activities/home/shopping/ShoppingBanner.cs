using System.Globalization;
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>
/// Shows the present line of the shopping list: how many, and every single thing that it asks for, ticked once it lies in
/// the cart.
/// </summary>
public sealed class ShoppingBanner : Component, IPointerClick
{
    const float SecondsBefore = 0.8f;
    const float SlideSeconds = 0.4f;
    const float PopScale = 1.1f;

    const float LabelWidth = 130;

    /// <summary>Of a letter of the name, on average.</summary>
    const float LetterWidth = 27;

    /// <summary>Taller windows show so much of what lies above the screen.</summary>
    const float Headroom = 200;

    const float IconWidth = 168;
    const float Margin = 36;

    readonly List<ShoppingBannerItem> currentItems = [];

    int currentActiveIndex;
    Vector2 revealedPos;
    bool revealed;

    public required Text Label;

    /// <summary>Stands below the number, for those who can read: "3 apples".</summary>
    public required Text Name;

    public required SceneObject itemContainer;
    public required Blueprint itemBlueprint;

    public IReadOnlyList<ShoppingBannerItem> CurrentItems => currentItems;

    /// <summary>The next line is on its way, and nothing can be dropped into the cart yet.</summary>
    public bool Animating { get; private set; }

    /// <summary>The child wants to hear it again.</summary>
    public static Signal Tapped = new();

    protected override void OnCreate()
    {
        revealedPos = Transform.Anchored;
        HideInstantly();
    }

    protected override void OnEnable() => ShoppingGameController.ProgressBanner += OnItemProgress;

    protected override void OnDisable() => ShoppingGameController.ProgressBanner -= OnItemProgress;

    public void ShowChallenge(ShoppingGameChallenge line) => Run(QueueRefresh(line.item, line.amount));

    IEnumerator<Wait> QueueRefresh(ShoppingItem product, int count)
    {
        Animating = true;
        yield return Wait.Seconds(SecondsBefore);
        if (revealed)
        {
            Hide(SlideSeconds);
            yield return Wait.Seconds(SlideSeconds);
        }
        RefreshItems(product, count);
        Animating = false;
        Show(SlideSeconds);
    }

    public void RefreshItems(ShoppingItem? product, int count)
    {
        if (product == null || count <= 0)
            return;
        foreach (var item in currentItems)
            item.Object.Destroy();
        currentItems.Clear();
        currentActiveIndex = 0;

        // The number is large: who cannot read yet presses the same one at the register.
        Label.Content = count.ToString(CultureInfo.InvariantCulture);
        var name = product.Name.ToLowerInvariant();
        Name.Content = count > 1 ? SeveralOf(name) : name;
        var width = MathF.Max(LabelWidth, Name.Content.Length * LetterWidth + Margin / 2);
        Label.Object.At(Margin, 24).Sized(width, Transform.Height);
        Name.Object.At(Margin, -54).Sized(width, 60);
        itemContainer.At(Margin + width, 0);
        Object.Sized(2 * Margin + width + count * IconWidth, Transform.Height);

        for (var number = 1; number <= count; number++)
        {
            var icon = itemBlueprint.CopyTo<ShoppingBannerItem>(itemContainer);
            icon.Object.At((number - 1) * IconWidth, 0);
            icon.Initialize(product.Item ?? product.Box, number, active: number == 1);
            currentItems.Add(icon);
        }
    }

    static string SeveralOf(string name) => name switch
    {
        [.., not ('a' or 'e' or 'i' or 'o' or 'u'), 'y'] => name[..^1] + "ies",
        [.., 's' or 'x' or 'z'] or [.., 'c' or 's', 'h'] or "tomato" or "potato" => name + "es",
        _ => name + "s",
    };

    public void OnItemProgress()
    {
        if (currentActiveIndex >= currentItems.Count)
            return;
        var done = currentItems[currentActiveIndex++];
        done.IsActive = false;
        done.IsComplete = true;
        if (currentActiveIndex < currentItems.Count)
            currentItems[currentActiveIndex].IsActive = true;
    }

    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        PressAnimation.SquashAndStretch(itemContainer);
        Tapped.Raise();
    }

    // Sliding

    Vector2 HiddenPos => revealedPos + new Vector2(0, Transform.Height + Headroom);

    public void HideInstantly()
    {
        revealed = false;
        Tween.CancelAll(Object);
        Transform.Anchored = HiddenPos;
    }

    public void Show(float animTime)
    {
        revealed = true;
        Slide(HiddenPos, revealedPos, animTime);
    }

    public void Hide(float animTime)
    {
        revealed = false;
        Slide(revealedPos, HiddenPos, animTime);
    }

    void Slide(Vector2 from, Vector2 to, float seconds)
    {
        Tween.CancelAll(Object);
        Transform.Anchored = from;
        Tween.Anchored(Object, to, seconds).Ease(Ease.InOutSine);
        Tween.Scale(Object, PopScale, seconds / 2).Ease(Ease.InOutSine);
        Tween.Scale(Object, 1, seconds / 2).After(seconds / 2).Ease(Ease.InOutSine);
    }
}
