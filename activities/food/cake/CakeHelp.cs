using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>Shows what can be done with the cake on the table, each time another thing.</summary>
public sealed class CakeHelp : Component
{
    const float SecondsToShow = 1.5f;

    /// <summary>With so many decorations a cake may be ready.</summary>
    const int Decorated = 12;

    int next;

    public required Tutorial tutorial;
    public required BirthdayCakeDecorationStage decoration;

    /// <summary>Where the hand draws on the cake.</summary>
    public required SceneObject lineBegins;
    public required SceneObject lineEnds;

    public required SceneObject stamps;
    public required SceneObject readyButton;
    public required SceneObject finishButton;

    /// <summary>Names what a child is helped with in any stage, as the sound bank calls it.</summary>
    public static Signal<string> Helps = new();

    string Idea => decoration.IsZoomedOut ? "finish" : (next % 3) switch
    {
        1 => "stamp",
        2 when decoration.Decorations >= Decorated => "ready",
        _ => "icing",
    };

    public static void Say(string what) => Helps.Raise(what);

    protected override void OnStart() =>
        tutorial.Guide(new GameStep { NextMove = NextMove, Say = SayNext, SecondsToLesson = SecondsToShow });

    Way NextMove() => Idea switch
    {
        "finish" => new Way.Tap(finishButton),
        "ready" => new Way.Tap(readyButton),
        "stamp" => new Way.Drag(stamps.Children[stamps.Children.Count / 4], lineEnds),
        _ => new Way.Drag(lineBegins, lineEnds),
    };

    void SayNext()
    {
        next++;
        Say(Idea);
    }
}
