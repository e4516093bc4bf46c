/*
 * Keeps the options and one chosen index, shown in a label made on creation. A tap runs Open,
 * which builds the list anew below the control; a tap on a row closes it and sets Index, whose
 * setter refreshes the label and raises Changed. A tap beside the list, or switching the control
 * off, destroys the list through Close.
 */
namespace Engine;

/// <summary>Shows the chosen one of several options. A tap opens the list of all, a tap in it chooses and closes it.</summary>
public sealed class DropDown : Control, IPointerClick
{
    const int MostRowsInView = 6;
    const int InFront = 1000;
    const float Margin = 28;
    const float CornerRadius = 24;

    static readonly Colour Ink = "#3a2b33";
    static readonly Colour Chosen = "#35b6a640";

    readonly List<string> options = [];
    int index;
    Text? label;
    SceneObject? list;

    public DropDown() => Squashes = false;

    /// <summary>Comes with the number of the option whenever another one is chosen, by a finger or by code.</summary>
    public event Action<int>? Changed;

    public IReadOnlyList<string> Options => options;

    public int Index
    {
        get => index;
        set
        {
            // With three options 7 becomes 2; with none, any value becomes 0. Clamping comes
            // before the comparison, so a value that ends up as the old one raises nothing.
            value = Math.Clamp(value, 0, Math.Max(0, options.Count - 1));
            if (index == value)
                return;
            index = value;
            Show();
            Changed.Raise(index);
        }
    }

    public float FontSize { get; set; } = 44;

    public bool IsOpen => list.Exists();

    public void Add(params IEnumerable<string> more)
    {
        options.AddRange(more);
        Show();
    }

    public void OnPointerClick(PointerData pointer)
    {
        if (Reacts)
            Open();
    }

    public void Open()
    {
        if (IsOpen || options.Count == 0)
            return;
        var row = Transform.Height;
        list = Object.Child("List").Stretched().With<SortingGroup>(group => group.Order = InFront);
        // Catches the tap beside the list, however far away.
        list.Child("Outside").Sized(100_000, 100_000).Touchable().With<Button>(button =>
        {
            button.Squashes = false;
            button.Clicked += Close;
        });

        var view = list.Child("View").Plain("#ffffff", CornerRadius).With<Mask>(mask => mask.CornerRadius = CornerRadius);
        view.Get<Image>()!.Shadow = new(0, -10);
        var rows = Math.Min(options.Count, MostRowsInView);
        // Set after At, the anchors tie the view to the middle of the control's lower edge. With
        // rows 80 high and ten options the view is 480 high and its content 800, which leaves 320
        // to scroll.
        view.At(Anchor.Top).Sized(Transform.Width, row * rows).Transform.AnchorMin = view.Transform.AnchorMax = new(0.5f, 0);
        var all = view.Child("Options").At(Anchor.Top).Sized(Transform.Width, row * options.Count).With<Column>();
        for (var i = 0; i < options.Count; i++)
        {
            // The loop has one i for all handlers, which would equal options.Count by the time of
            // a tap.
            var number = i;
            var option = all.Child(options[i]).Sized(Transform.Width, row).Plain(i == index ? Chosen : Colour.Clear);
            option.Child("Label").Stretched(Margin, 0).Label(options[i], FontSize, Ink, Standing);
            option.OnClick(() =>
            {
                // Closed first, so that a listener of Changed finds IsOpen false and may open the
                // list again.
                Close();
                Index = number;
            });
        }
        view.With<ScrollView>(scroll => scroll.IsHorizontal = false);
    }

    public void Close()
    {
        list.OrNone()?.Destroy();
        list = null;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        label = Object.Child("Label").Stretched(Margin, 0).Label("", FontSize, Ink, Standing).Get<Text>();
        Show();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Close();
    }

    void Show()
    {
        // Options added before OnCreate find no label yet; OnCreate calls this again for them.
        if (label != null)
            label.Content = index < options.Count ? options[index] : "";
    }

    static void Standing(Text text) => (text.Alignment, text.IsRich, text.ShrinksToFit) = (Anchor.Left, false, true);
}
