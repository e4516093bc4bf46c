using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>Shows what can be done with the cake on the table, each time another thing.</summary>
public sealed class CakeHelp : Component
{
    const float SecondsToShow = 1.5f;

    /// <summary>With so many decorations a cake may be ready.</summary>
    const int Decorated = 12;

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

    public static void Say(string what) => Helps.Raise(what);

    protected override void OnStart() => tutorial.Guide(GameStep.AnyOf(
        Idea("icing", () => !decoration.IsZoomedOut, () => new Way.Drag(lineBegins, lineEnds)),
        Idea("stamp", () => !decoration.IsZoomedOut, () => new Way.Drag(stamps.Children[stamps.Children.Count / 4], lineEnds)),
        Idea("ready", () => !decoration.IsZoomedOut && decoration.Decorations >= Decorated, () => new Way.Tap(readyButton)),
        Idea("finish", () => decoration.IsZoomedOut, () => new Way.Tap(finishButton))));

    static GameStep Idea(string name, Func<bool> isOpen, Func<Way> move) =>
        new() { NextMove = () => isOpen() ? move() : null, Say = () => Say(name), SecondsToLesson = SecondsToShow };
}
