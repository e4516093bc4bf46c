using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>
/// The egg on the griddle. Once it is ready a child can also carry it to a plate. Left there for too long it burns, and goes into
/// the bin.
/// </summary>
public sealed class DinerCookingEgg : Component
{
    const float ServeSeconds = 0.8f;
    const float ThrowSeconds = 0.8f;

    bool isOverEasy;
    bool oneSideIsReady;
    bool flipped;
    SceneObject griddle = null!;

    /// <summary>Lies on the griddle at its own place 0.</summary>
    public required DinerEgg egg;

    /// <summary>Carries the egg to a plate.</summary>
    public required DragOnto Drag;

    /// <summary>Beside the first egg that is done.</summary>
    public required DinerHint hint;

    public required Particles Steam;
    public required DinerTrashCan trashCan;
    public required DinerSoundBank Sounds;

    /// <summary>Seconds from the moment when a side is done until it is black.</summary>
    public float burntTime = 12;

    public event Action? Tapped;

    /// <summary>A child has put it onto a plate.</summary>
    public event Action? Carried;

    /// <summary>It lies on the plate.</summary>
    public event Action? Served;

    /// <summary>From the crack until the griddle is empty again.</summary>
    public bool IsOnGriddle { get; private set; }

    /// <summary>How many have gone into the bin.</summary>
    public int Burnt { get; private set; }

    protected override void OnCreate()
    {
        griddle = egg.Object.Parent!;
        Drag.Enabled = false;
        Drag.Taken += (_, _) => Carried.Raise();
        egg.Object.GetOrAdd<EventTrigger>().On(PointerKind.Click, Tap);
    }

    public bool NeedFlipping() => oneSideIsReady && isOverEasy && !flipped;

    public bool IsReadyToBeServed() => oneSideIsReady && flipped == isOverEasy;

    /// <summary>Nothing else can be cooked until this one is gone.</summary>
    public void Reserve() => IsOnGriddle = true;

    public void StartCooking(bool isOverEasy)
    {
        this.isOverEasy = isOverEasy;
        flipped = false;
        Sounds.PlayCookingSizzle();
        Steam.Play();
        egg.Object.SetActive(true);
        egg.Cook().OnComplete(FinishedCookingOneSide);
    }

    public void Flip()
    {
        if (!NeedFlipping())
            return;
        flipped = true;
        Sounds.PlayFlip();
        Sounds.Praise();
        egg.Flip().OnComplete(LetItBeCarried);
        WatchClock();
    }

    /// <summary>Sends it over to a plate. False when there is nothing to serve yet.</summary>
    public bool ServeEgg(DinerPlate plate)
    {
        if (!IsReadyToBeServed())
            return false;
        TakeOff();
        Sounds.PlayServe();
        Tween.Follow(egg.Object, plate.Object, ServeSeconds).Ease(Ease.InOutSine).OnComplete(() => Land(plate));
        return true;
    }

    /// <summary>It has been carried there.</summary>
    public void PutOnto(DinerPlate plate)
    {
        TakeOff();
        Land(plate);
    }

    void Land(DinerPlate plate)
    {
        plate.SetEgg(isOverEasy);
        Clear();
        Sounds.PlayPlate();
        Served.Raise();
    }

    void Tap(PointerData pointer)
    {
        if (!pointer.IsDragging)
            Tapped.Raise();
    }

    void FinishedCookingOneSide()
    {
        oneSideIsReady = true;
        hint.Show();
        Burst.At(Object, Burst.Click);
        LetItBeCarried();
        WatchClock();
    }

    void LetItBeCarried() => Drag.Enabled = IsReadyToBeServed();

    /// <summary>A turned egg has its other side to cook.</summary>
    void WatchClock()
    {
        CancelDelays();
        Delay(burntTime, Burn);
    }

    void Burn() => Run(ThrowAway());

    IEnumerator<Wait> ThrowAway()
    {
        TakeOff();
        egg.Burnt();
        Sounds.PlayBurntEggVO();
        yield return trashCan.MoveToCatchPosition();
        Tween.Follow(egg.Object, trashCan.Object, ThrowSeconds).Ease(Ease.InBack);
        yield return Wait.Seconds(ThrowSeconds);
        Clear();
        Burnt++;
        trashCan.MoveToIdlePosition();
    }

    /// <summary>From now on nobody can do anything with it.</summary>
    void TakeOff()
    {
        CancelDelays();
        hint.Hide();
        Drag.Enabled = false;
        oneSideIsReady = false;
        Sounds.StopCookingSizzle();
        Steam.Stop();
    }

    void Clear()
    {
        egg.Object.SetActive(false);
        egg.Object.SetParent(griddle);
        egg.Object.At(0, 0);
        IsOnGriddle = false;
    }
}
