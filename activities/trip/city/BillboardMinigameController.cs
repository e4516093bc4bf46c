/*
 * Runs the street at night: it gives the billboards their adverts, plays an opening and then lets
 * the hand suggest what to tap. StartMinigame fills the boards and listens to taps before Open
 * starts, so boards and windows answer during the opening too. Each tap raises one shared counter,
 * which decides where the hand points and when it offers the map. Sounds follow from the static
 * signals, to which the sound bank listens.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.City;

public enum BillboardGameState { Intro, Playing }

/// <summary>The city at night: billboards and windows that answer every tap, for as long as a child likes.</summary>
public sealed class BillboardMinigameController : MinigameController
{
    const float QuenbyX = -200;
    const float MotorhomeX = 240;

    /// <summary>After so many taps the hand also shows the way on.</summary>
    const int TapsUntilOn = 6;

    /// <summary>
    /// Taps on boards and windows together, including those during the opening.
    /// </summary>
    int taps;

    public required List<Billboard> billboards;
    public required IReadOnlyList<BillboardData> adverts;
    public required IReadOnlyList<BillboardWindow> windows;
    public required BillboardZoom zoom;
    public required Walker quenby;
    public required Vehicle motorhome;
    public required SceneObject mapButton;
    public required Tutorial tutorial;

    public static Signal OnMotorhomeComes = new();
    public static Signal OnOpened = new();
    public static Signal<string> Waiting = new();

    public BillboardGameState State { get; private set; }

    /// <summary>
    /// The boards are filled one by one, so each choice already leaves out what the boards before
    /// it show.
    /// </summary>
    public override void StartMinigame()
    {
        base.StartMinigame();
        foreach (var board in billboards)
        {
            ShowAnother(board);
            board.Tapped += ShowAnother;
        }
        Billboard.Changed += Count;
        BillboardWindow.Toggled += Count;
        Run(Open());
    }

    void ShowAnother(Billboard board) => board.SetData(GetRandomDataForBoard(board));

    /// <summary>Any advert of its shape that is not to be seen in the street.</summary>
    public BillboardData? GetRandomDataForBoard(Billboard board)
    {
        // The tapped board is among those checked, so its own advert is left out as well. With
        // three wide adverts and two wide boards, exactly one remains to choose. If none remains,
        // the board gets its present advert again.
        var others = adverts
            .Where(advert => advert.Type == board.Type && billboards.TrueForAll(one => one.Data != advert)).ToList();
        return others.Count > 0 ? others[Game.Chance.Next(others.Count)] : board.Data;
    }

    /// <summary>
    /// The wait of 4 seconds matches the motorhome's drive. Playing begins as the zoom out starts,
    /// so the street still moves for 4 seconds after that.
    /// </summary>
    IEnumerator<Wait> Open()
    {
        zoom.ZoomIn(0);
        quenby.To(new(QuenbyX, quenby.Transform.AnchoredY), 3);
        yield return Wait.Seconds(2);
        OnMotorhomeComes.Raise();
        motorhome.Figure.AnimationName = "drive";
        Tween.AnchoredX(motorhome.Object, MotorhomeX, 4).Ease(Ease.OutSine).OnComplete(Park);
        yield return Wait.Seconds(4);
        zoom.ZoomOut(4);
        State = BillboardGameState.Playing;
        OnOpened.Raise();
        MotorhomeGameController.Enjoy(TripCityScene.Name);
        // The remainder leads the hand round: after 7 taps and with 5 boards it points at board 2,
        // counted from 0. The map button has no move until the sixth tap.
        tutorial.Guide(GameStep.AnyOf(
            Idea("board", () => new Way.Tap(billboards[taps % billboards.Count].Object)),
            Idea("window", () => new Way.Tap(windows[taps % windows.Count].Object)),
            Idea("on", () => taps < TapsUntilOn ? null : new Way.Tap(mapButton))));
    }

    void Park() => motorhome.Figure.AnimationName = "idle";

    void Count() => taps++;

    /// <summary>
    /// The name is sent through Waiting and must be a key in the sound bank's table of ideas.
    /// </summary>
    static GameStep Idea(string name, Func<Way?> move) =>
        new() { NextMove = move, Say = () => Waiting.Raise(name), SecondsToLesson = 6 };
}
