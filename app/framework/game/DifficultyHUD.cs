using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// Three pictures for three levels. Touching or sliding over one selects it, a tap on the selected one starts the game. Left
/// alone it starts by itself, and shows how the time runs out.
/// </summary>
public sealed class DifficultyHUD : Component
{
    public const float FADE_OUT_TIME = 0.5f;
    public const float AUTOPLAY_WAIT_TIME = 10;

    bool _StillDeciding = true;
    EventTrigger? _InputEventTrigger;
    Tween? _TimerTween;

    public Image? AutoPlayImage;
    public Image? AutoPlayImageBackground;

    /// <summary>The easy one first.</summary>
    public DifficultyVisual[] DifficultyChoices = [];

    /// <summary>Takes the child's touches.</summary>
    public SceneObject? InputSpace;

    /// <summary>Comes with every new choice, but not for the level that is selected at the start.</summary>
    public event Action<int>? SetLevel;

    public event Action? StartTheGame;

    public static Signal PlayInitialSound = new();
    public static Signal<int> PlayDifficultySound = new();

    /// <summary>The choice is made; the game begins once the pictures have gone.</summary>
    public static Signal Chosen = new();

    /// <summary>The level that is selected now, 0 for the easy one.</summary>
    public int DifficultyLevel { get; set; }

    protected override void OnStart()
    {
        SetLevel += ChangeTheLevel;
        ChangeTheLevel(DifficultyLevel);
        if (InputSpace.Exists())
            _InputEventTrigger = InputSpace.Add<EventTrigger>()
                .On(PointerKind.Drag, OnDrag).On(PointerKind.Click, OnSimpleClick);
        else
            Log.Warning("No InputSpace is defined for the difficultyHUD object. It will need a raycastable object");
        _TimerTween = Tween.Value(Object, 0, AUTOPLAY_WAIT_TIME, AUTOPLAY_WAIT_TIME, ShowTime)
            .OnComplete(BeginGameAndDestroySelf);
        PlayInitialSound.Raise();
    }

    protected override void OnDestroy() => Tween.CancelAll(Object);

    public void ChangeTheLevel(int newLevel)
    {
        for (var i = 0; i < DifficultyChoices.Length; i++)
            DifficultyChoices[i].SetState(i == newLevel);
        PlayDifficultySound.Raise(newLevel);
    }

    /// <summary>The level whose picture is nearest to a point of the screen.</summary>
    public int DetectClosestDiffChoice(Vector2 position)
    {
        var closest = 0;
        var shortest = float.MaxValue;
        for (var i = 0; i < DifficultyChoices.Length; i++)
        {
            var choice = DifficultyChoices[i];
            var place = Camera.Showing(choice.Object).ToView(choice.Transform.Position);
            var distance = Vector2.Distance(place, position / Screen.Size);
            if (distance >= shortest)
                continue;
            shortest = distance;
            closest = i;
        }
        return closest;
    }

    public void OnDrag(PointerData pointer)
    {
        if (_StillDeciding)
            Choose(DetectClosestDiffChoice(pointer.Position));
    }

    public void OnSimpleClick(PointerData pointer)
    {
        if (pointer.IsDragging || !_StillDeciding)
            return;
        var choice = DetectClosestDiffChoice(pointer.Position);
        if (choice == DifficultyLevel)
            BeginGameAndDestroySelf();
        else
            Choose(choice);
    }

    public void BeginGameAndDestroySelf()
    {
        if (!this.Exists() || !_StillDeciding || StartTheGame == null)
            return;
        _StillDeciding = false;
        Chosen.Raise();
        _InputEventTrigger?.Clear();
        _TimerTween?.Cancel();
        Tween.Alpha(Object.GetOrAdd<CanvasGroup>(), 0, FADE_OUT_TIME).OnComplete(StartAndEnd);
    }

    void Choose(int level)
    {
        if (level == DifficultyLevel)
            return;
        DifficultyLevel = level;
        SetLevel.Raise(level);
    }

    void ShowTime(float seconds)
    {
        if (!AutoPlayImage.Exists())
            return;
        AutoPlayImage.FillAmount = seconds / AUTOPLAY_WAIT_TIME;
        if (AutoPlayImageBackground.Exists())
            AutoPlayImageBackground.FillAmount = 1 - AutoPlayImage.FillAmount;
    }

    void StartAndEnd()
    {
        StartTheGame.Raise();
        Object.DestroyNow();
    }
}
