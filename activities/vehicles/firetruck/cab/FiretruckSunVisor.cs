using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// The sun visor with a mirror in it, which shows who rides along. It comes down at a tap, and for each friend who gets in.
/// </summary>
public sealed class FiretruckSunVisor : FiretruckInteractible
{
    const float SlideSeconds = 0.5f;
    const float SecondsDown = 3.5f;

    /// <summary>Its place when it is down, seen from the upper edge.</summary>
    const float on = 0;

    float off;
    bool visorActivated;
    bool animating;
    bool allow = true;

    public required List<FiretruckMirrorCharacter> Characters;

    /// <summary>It slides.</summary>
    public static Signal OnVisor = new();

    protected override void OnCreate()
    {
        FiretruckSpawner.OnCharacterCollected += Reveal;
        FiretruckSpawner.OnSchoolSpawned += SchoolSpawned;
    }

    protected override void OnStart() => off = Transform.AnchoredY;

    public override void OnClick()
    {
        Toggle(!visorActivated);
        CloseLater();
        TellHint();
    }

    public void Toggle(bool state)
    {
        if (state == visorActivated || !allow || animating)
            return;
        (visorActivated, animating) = (state, true);
        OnVisor.Raise();
        Tween.AnchoredY(Object, state ? on : off, SlideSeconds).Ease(Ease.OutQuart).OnComplete(Arrive);
    }

    void Arrive()
    {
        animating = false;
        if (visorActivated)
            Characters.FindAll(friend => friend.Object.IsActive).ForEach(friend => friend.Wave());
    }

    /// <summary>It goes up by itself, so long after the last tap or friend.</summary>
    void CloseLater()
    {
        CancelDelay(nameof(Close));
        if (visorActivated)
            Delay(SecondsDown, Close);
    }

    void Close() => Toggle(false);

    void Reveal(FiretruckCharacter character)
    {
        Characters.Find(friend => friend.Type == character.Type)?.Reveal();
        ShowAndHideVisor();
    }

    /// <summary>Also if it is on its way up just now.</summary>
    void ShowAndHideVisor()
    {
        if (animating)
        {
            Delay(SlideSeconds, ShowAndHideVisor);
            return;
        }
        Toggle(true);
        CloseLater();
    }

    /// <summary>Nothing shall hide the school.</summary>
    void SchoolSpawned()
    {
        Toggle(false);
        allow = false;
        Tween.Delay(Object, SlideSeconds, () => Object.SetActive(false));
    }
}
