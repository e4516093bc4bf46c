using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Film;

/// <summary>
/// The film town: a child puts stickers on the set, and with the clapper the film is shot. It is never lost or won, and the map
/// button leads on.
/// </summary>
public sealed class HollywoodGameController : MinigameController
{
    /// <summary>So many stickers make a film, for those whom the hand leads.</summary>
    const int EnoughStickers = 3;

    const float DanceSeconds = 0.34f;
    const int Dances = 14;

    /// <summary>They walk in one after the other.</summary>
    public required IntroControlller[] intros;

    /// <summary>The film.</summary>
    public required IntroControlller outro;

    public required Transition stampContainerTransition;
    public required Transition topMenuTranistion;
    public required HideShowOnDragController tray;

    /// <summary>Covers the screen while people walk in.</summary>
    public required SceneObject blocker;

    /// <summary>Where the hand puts stickers.</summary>
    public required SceneObject[] places;

    public required Sticker[] stickers;
    public required SceneObject clapper;
    public required SceneObject mapButton;
    public required Tutorial tutorial;

    public static Signal OnOpened = new();
    public static Signal OnOutro = new();
    public static Signal OnFilmEnded = new();

    /// <summary>Nobody has done anything for a while. Carries whether the film can be shot.</summary>
    public static Signal<bool> Waiting = new();

    int Placed => stickers.Count(sticker => sticker.IsOut);

    bool IsReady => Placed >= EnoughStickers;

    public override void StartMinigame()
    {
        base.StartMinigame();
        Sticker.Tapped += tutorial.ShowMove;
        Run(Begin());
    }

    IEnumerator<Wait> Begin()
    {
        foreach (var intro in intros)
            yield return intro.StartIntro();
        blocker.SetActive(false);
        ShowTray(true);
        OnOpened.Raise();
        tutorial.Guide(new GameStep { NextMove = NextMove, Say = () => Waiting.Raise(IsReady), SecondsToLesson = 4 });
    }

    Way? NextMove()
    {
        if (IsReady)
            return new Way.Tap(clapper);
        if (stickers.FirstOrDefault(sticker => sticker.imageInScene.Drag.IsHeld) is { } held)
            return new Way.Drag(held.imageInScene.Object, places[Math.Max(0, Placed - 1)]);
        return stickers.Where(sticker => !sticker.IsOut).MinBy(FromMiddle) is not { } next
            ? null
            : new Way.Drag(next.imageInMenu.Object, places[Placed]);
    }

    static float FromMiddle(Sticker sticker) => MathF.Abs(sticker.Transform.Position.X);

    public void StartOutro()
    {
        if (tray.IsOpen)
            Run(Shoot());
    }

    /// <summary>Everything on the set comes to life.</summary>
    IEnumerator<Wait> Shoot()
    {
        tutorial.End();
        ShowTray(false);
        OnOutro.Raise();
        var play = outro.StartIntro();
        foreach (var sticker in stickers.Where(sticker => sticker.IsOut))
            Dance(sticker.imageInScene.Object);
        yield return play;
        OnFilmEnded.Raise();
        MotorhomeGameController.Enjoy(TripFilmScene.Name);
        tutorial.Guide(new GameStep { NextMove = () => new Way.Tap(mapButton), SecondsToLesson = 3 });
    }

    static void Dance(SceneObject it)
    {
        var ground = it.Transform.AnchoredY;
        var late = Game.Chance.NextSingle() * DanceSeconds;
        Tween.AnchoredY(it, ground + 70, DanceSeconds).Ease(Ease.OutQuad).After(late).PingPong(Dances);
        Tween.Value(it, -7, 7, DanceSeconds * 2, angle => it.Transform.Sway = angle).Ease(Ease.InOutSine).After(late)
            .PingPong(Dances / 2)
            .OnComplete(() => it.Transform.Sway = 0);
    }

    void ShowTray(bool shows)
    {
        tray.Open(shows);
        foreach (var transition in new[] { stampContainerTransition, topMenuTranistion })
        {
            if (shows)
                transition.Reveal();
            else
                transition.Conceal();
        }
    }
}
