using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Lays out the paints of a page, in two rows that stand a little apart from each other.</summary>
public sealed class ColouringBookPalletAssigner : Component
{
    public const float Swatch = 128;
    const float MostHeight = 910;

    public required Blueprint _ColourButtonBlueprint;

    /// <summary>Colours as "#RRGGBB", with or without "#". What is no colour is left out.</summary>
    public void AssignColors(IReadOnlyList<string>? strings)
    {
        var colours = (strings ?? []).Select(Colour.Parse).OfType<Colour>().ToList();
        if (colours.Count == 0)
        {
            Log.Warning("Colours is empty");
            return;
        }
        foreach (var old in Object.FindAll<ColouringBookColourController>().Where(it => !it.IsMultiColor))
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
        var buttons = Object.FindAll<ColouringBookColourController>();
        var step = MathF.Min(150, (MostHeight - Swatch) / (buttons.Count - 1));
        for (var i = 0; i < buttons.Count; i++)
            buttons[i].Object.At((i % 2 - 0.5f) * 110, ((buttons.Count - 1) / 2f - i) * step);
        buttons[0].ActivateColour();
    }
}
