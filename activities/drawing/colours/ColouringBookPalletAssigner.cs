using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Lays out the paints of a page, in two rows that stand a little apart from each other.</summary>
public sealed class ColouringBookPalletAssigner : Component
{
    public const float Swatch = 128;
    const float MostHeight = 910;

    /// <summary>The one for all tools but the magic bucket.</summary>
    ColouringBookColourController? paint;

    public required Blueprint _ColourButtonBlueprint;

    /// <summary>The one with the ring round it; none before there are colours.</summary>
    public ColouringBookColourController? Chosen => Array.Find(Colours, it => it.Active.IsActive);

    ColouringBookColourController[] Colours => [.. Object.FindAll<ColouringBookColourController>()];

    protected override void OnCreate()
    {
        ToolController.toolSelected += TakeUp;
        ColouringBookColourController.ColorPicked += Remember;
    }

    void Remember(ColouringBookColourController colour) => paint = colour;

    /// <summary>The bucket has all colours, until a child dips it into one.</summary>
    void TakeUp(ToolController? tool)
    {
        var colour = tool is ColouringBookBucketFill ? Array.Find(Colours, it => it.IsMultiColor) : paint;
        if (colour != Chosen)
            colour?.ActivateColour();
    }

    /// <summary>Colours as "#RRGGBB", with or without "#". What is no colour is left out.</summary>
    public void AssignColors(IReadOnlyList<string>? strings)
    {
        var colours = (strings ?? []).Select(Colour.Parse).OfType<Colour>().ToList();
        if (colours.Count == 0)
        {
            Log.Warning("Colours is empty");
            return;
        }
        foreach (var old in Colours.Where(it => !it.IsMultiColor))
            old.Object.DestroyNow();
        for (var i = 0; i < colours.Count; i++)
        {
            var button = _ColourButtonBlueprint.CopyTo<ColouringBookColourController>(Object, it => it.AssignColour(colours[i]));
            button.Object.Name = $"ColouringButton#{i}";
            button.Object.SiblingIndex = i;
        }
        Arrange();
    }

    /// <summary>Puts what lies in the palette into its places, and takes up the first colour.</summary>
    void Arrange()
    {
        var buttons = Colours;
        var step = MathF.Min(150, (MostHeight - Swatch) / (buttons.Length - 1));
        for (var i = 0; i < buttons.Length; i++)
            buttons[i].Object.At((i % 2 - 0.5f) * 110, ((buttons.Length - 1) / 2f - i) * step);
        paint = buttons[0];
        TakeUp(ToolController._CurrentTool.OrNone());
    }
}
