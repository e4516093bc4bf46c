using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>
/// A magic wand. What it strews lands in a way of its own, something flies up around it, and little ones follow the wand through
/// the air. Time runs from 0 to 1 in each of these motions.
/// </summary>
/// <param name="Kind">Names its pictures in "drawing/effect".</param>
/// <param name="Colours">Of what flies up, for each of the pictures that it strews.</param>
/// <param name="Land">Ends as the picture stays on the page.</param>
/// <param name="Follow">Around the tip of the wand, without an end.</param>
sealed record Wand(string Kind, Colour[] Colours, Action<SceneObject, float> Land, Action<SceneObject, float> FlyUp,
    Action<SceneObject, float> Follow)
{
    const float LandSeconds = 0.5f;
    const float FlyUpSeconds = 0.7f;
    const float RoundSeconds = 1.8f;
    const int Followers = 3;

    /// <summary>On the wand's picture.</summary>
    static readonly Vector2 Tip = new(0.3f, 0.7f);

    public static readonly Wand[] All =
    [
        new("star", ["#ffc83d", "#e8663f", "#35b6a6", "#7d63c6"], StickerMotion.Spin, WandMotion.Burst, WandMotion.Circle),
        new("heart", ["#e8534c", "#f58fb4", "#ff9d5c", "#c77ddb"], StickerMotion.Beat, WandMotion.Swell, WandMotion.Climb),
        new("flower", ["#ffc83d", "#f58fb4", "#7cc9f0", "#b59af0"], WandMotion.Open, WandMotion.Turn, WandMotion.Circle),
        new("bubble", ["#9bd8f5", "#c9b8f5", "#b9ecd2", "#f9c4da"], WandMotion.Float, WandMotion.Burst, WandMotion.Climb),
        new("leaf", ["#69b04b", "#ff9d3c", "#e8663f", "#d9b13a"], WandMotion.Fall, WandMotion.Turn, WandMotion.Sink),
        new("butterfly", ["#7d63c6", "#e8663f", "#35b6a6", "#f58fb4"], WandMotion.Flutter, WandMotion.Swell, WandMotion.Flit),
    ];

    public Texture Picture => Resources.Texture(Path("wand"))!;

    /// <summary>What it strews.</summary>
    public IEnumerable<FXStamps> Stamps => Colours.Select((colour, i) =>
    {
        var picture = Path(i + 1);
        return new FXStamps(Resources.Texture(picture)!)
        {
            StampAnime = new("Landing " + picture, it => it.With(new StampAnimation
            {
                animationTarget = it.Child("Still"),
                moving = it.Child("Moving").Picture(picture).With(Playing(Land, LandSeconds)),
                overScale = 1,
                transitionTime = 0,
            })),
            AdditionalStampAnimation = new("Around " + picture, it =>
                it.Child("Around").Picture(Path("around")).With(Playing(FlyUp, FlyUpSeconds))),
            AdditionalStampTint = colour,
        };
    });

    /// <summary>The wand in the air, its tip under the finger.</summary>
    public Blueprint OnDragAnimation => new("Waved " + Kind, it =>
    {
        for (var i = 0; i < Followers; i++)
        {
            var ahead = (float)i / Followers;
            it.Child("Follower").Sized(56, 56).Picture(Path(i + 1))
                .With(Playing((it, time) => Follow(it, (time + ahead) % 1), RoundSeconds, loops: true));
        }
        var wand = it.Child("Wand").Picture(Path("wand")).With(Playing(WandMotion.Sway, RoundSeconds, loops: true));
        wand.Transform.Pivot = Tip;
    });

    string Path(object name) => $"drawing/effect/{Kind}-{name}";

    static Animator Playing(Action<SceneObject, float> motion, float seconds, bool loops = false) =>
        new Animator().Add("Play", new(seconds, (it, time) => motion(it, time / seconds)) { Loops = loops });
}
