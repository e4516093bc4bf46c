using Engine;

namespace QUIB.Activities.Readalong;

/// <summary>What falls or glitters over a whole page, by the names that pages.txt uses.</summary>
static class Weather
{
    const float SkyHeight = 500;

    static readonly ParticleLook Rain = new()
    {
        Cells = [7], Colours = ["#6fb3e0", "#8cc6ea", "#a9d6f2"], Rate = 60, IsEndless = true, IsUnderWay = true,
        Life = (1.1f, 1.5f), Direction = -96, Spread = 0, Speed = (900, 1150), Size = (26, 50),
        Fade = new((0, 0.8f), (0.9f, 0.8f), (1, 0)),
    };

    static readonly ParticleLook Stars = ParticleLook.Twinkle with
    {
        Rate = 4,
        IsUnderWay = true,
        Life = (1.5f, 3),
        Size = (14, 34),
        Colours = ["#fff3c4", "#ffffff"],
        Speed = (0, 0),
        Spin = 0,
    };

    static readonly ParticleLook Notes = new()
    {
        Picture = "ui/particle/note", Columns = 1, Rows = 1, Colours = ["#ffc83d", "#ffffff", "#f28bb0", "#7ad3c8"], Rate = 2.5f,
        IsEndless = true, IsUnderWay = true, Life = (2.5f, 4), Spread = 40, Speed = (60, 130), Sway = 30, Size = (44, 80),
        Growth = new((0, 0.3f), (0.2f, 1), (1, 1)), Tilt = 14,
    };

    static readonly Dictionary<string, ParticleLook> Kinds = new() { ["rain"] = Rain, ["stars"] = Stars, ["notes"] = Notes };

    /// <exception cref="FormatException">There is no such weather.</exception>
    public static void AddTo(SceneObject it, string kind)
    {
        if (!Kinds.TryGetValue(kind, out var look))
            throw new FormatException($"There is no weather \"{kind}\", only {string.Join(", ", Kinds.Keys)}.");
        // Rain falls from above all windows, however high they are; all else hangs in the sky.
        it.At(Anchor.Top, 0, Screen.MostBeyond).Sized(Screen.Width, look == Rain ? 0 : SkyHeight + Screen.MostBeyond).Emits(look);
    }
}
