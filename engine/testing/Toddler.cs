using System.Numerics;

namespace Engine;

/// <summary>
/// Plays like a child of two: taps, holds and drags whatever is there, also with two fingers and beside everything. What it does
/// follows from its seed alone, so that a trouble it finds can be had again.
/// </summary>
public sealed class Toddler(int seed)
{
    const float LongestPause = 0.6f;

    readonly Random chance = new(seed);
    readonly List<string> acts = [];

    /// <summary>What it did, with the game time of each act.</summary>
    public IReadOnlyList<string> Acts => acts;

    public void Play(float seconds)
    {
        for (var end = Game.Time + seconds; Game.Time < end;)
        {
            Act();
            Player.Wait(chance.NextSingle() * LongestPause);
        }
    }

    void Act()
    {
        var (name, place) = Something();
        switch (chance.Next(20))
        {
            case < 11:
                Note($"taps {name}");
                Player.Tap(place);
                break;
            case < 13:
                Note($"taps {name} twice");
                Player.DoubleTap(place);
                break;
            case < 17:
                var (goal, to) = Something();
                Note($"drags {name} to {goal}");
                Player.Drag(0.1f + chance.NextSingle(), place, Anywhere(), to);
                break;
            case < 18:
                var (other, otherPlace) = Something();
                Note($"drags {name} and {other} with two fingers");
                Player.DragTogether(0.1f + chance.NextSingle(), [place, Anywhere()], [otherPlace, Anywhere()]);
                break;
            default:
                Note($"holds {name}");
                Player.Hold(place, 0.3f + chance.NextSingle());
                break;
        }
    }

    void Note(string act) => acts.Add($"{Game.Time:0.00} s: {act}");

    /// <summary>Mostly a thing that can be touched, now and then a place beside all of them.</summary>
    (string Name, Vector2 Place) Something()
    {
        var things = new List<(string, Vector2)>();
        foreach (var graphic in Scenes.FindAll<Graphic>())
        {
            var place = Player.PlaceOf(graphic.Object);
            if (graphic.CatchesTouch && graphic.IsRunning && Player.IsOnScreen(place) && Drawing.Hit(place) == graphic)
                things.Add((graphic.Object.Path, place));
        }
        if (things.Count > 0 && chance.Next(12) > 0)
            return things[chance.Next(things.Count)];
        var anywhere = Anywhere();
        return ($"({anywhere.X:0}, {anywhere.Y:0})", anywhere);
    }

    Vector2 Anywhere() => new(chance.Next(Screen.Width), chance.Next(Screen.Height));
}
