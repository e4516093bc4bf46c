using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

/// <summary>
/// The washing machine. What the child puts in lies in its drum, and is seen all the time: under water, spinning, and clean.
/// </summary>
public sealed class LaundryWashingMachine : LaundryCollection
{
    /// <summary>In degrees, from first to last turn.</summary>
    const float Spin = 15060;

    /// <summary>The part of the spin after which it only runs out.</summary>
    const float SlowsDown = 0.95f;

    const float SpinSeconds = 7;
    const float FillSeconds = 4;
    const float WaterHeight = 192;
    const float WaterWay = 976;
    const float SwayAngle = 16;

    static readonly Vector3 DoorOpenRotation = new(0, 102, 0);

    /// <summary>Flies out of a machine that is tickled.</summary>
    public static readonly ParticleLook Bubbles = ParticleLook.SoapBubbles with
    {
        Burst = 9,
        Rate = 0,
        IsEndless = false,
        Duration = 0,
        Area = new(220),
        Life = (0.7f, 1.5f),
        Speed = (80, 420),
        Spread = 360,
    };

    Particles[] bubbles = [];

    /// <summary>How many pieces make a full load.</summary>
    public int MaxItems = 10;

    public required DropTarget Target;

    /// <summary>Turns with all that is in the drum.</summary>
    public required SceneObject Insides;

    /// <summary>What is seen when the drum turns too fast to see anything.</summary>
    public required Image Whirl;

    /// <summary>A strip of waves, of which the window shows a part.</summary>
    public required SceneObject Water;

    public required SceneObject Door;
    public required SceneObject ButtonContainer;
    public required Image ButtonOn;
    public required Image ButtonOff;

    /// <summary>Holds the bubbles that fly while the drum spins.</summary>
    public required SceneObject Particles;

    public static Signal OnWashFull = new();
    public static Signal OnWashStart = new();
    public static Signal OnWashComplete = new();
    public static Signal<LaundryWashingState> OnStateChange = new();
    public static Signal Tickled = new();

    public LaundryWashingState State
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            OnStateChange.Raise(value);
        }
    }

    public bool IsFull => Count >= MaxItems;

    protected override void OnCreate()
    {
        Door.Transform.LocalEuler = DoorOpenRotation;
        bubbles = [.. Particles.FindAll<Particles>(inactive: true)];
        Object.GetOrAdd<EventTrigger>().On(PointerKind.Click, Tickle);
        Target.Entered += Welcome;
        Target.Left += LetGo;
    }

    public override void Push(LaundryItem item)
    {
        base.Push(item);
        if (IsFull)
            OnWashFull.Raise();
    }

    /// <summary>Closes the door, fills with water and spins. The routine ends with the wash.</summary>
    public Routine StartWash() => Run(Wash());

    /// <summary>Takes the clean clothes out.</summary>
    public List<LaundryItem> Unload()
    {
        List<LaundryItem> clean = [.. Items];
        Items.Clear();
        return clean;
    }

    static void Welcome(DragOnto thing) => thing.Get<LaundryItem>()!.IsHovering = true;

    static void LetGo(DragOnto thing) => thing.Get<LaundryItem>()!.IsHovering = false;

    IEnumerator<Wait> Wash()
    {
        OnWashStart.Raise();
        State = LaundryWashingState.DoorClosed;
        yield return Wait.Seconds(0.5f);
        Tween.RotateTo(Door, Vector3.Zero, 1).Ease(Ease.OutCirc);
        yield return Wait.Seconds(1);
        Tween.RotateTo(ButtonContainer, -179, 0.3f).Ease(Ease.InOutSine);
        Tween.Alpha(ButtonOn, 1, 0.3f).Ease(Ease.InOutSine);
        Tween.Alpha(ButtonOff, 0, 0.3f).Ease(Ease.InOutSine);
        yield return Wait.Seconds(0.3f);

        State = LaundryWashingState.FillingWater;
        yield return Wait.Seconds(0.5f);
        Tween.Value(Object, 0, 1, FillSeconds, Fill).Ease(Ease.OutSine);
        // To one side, to the other and back: the clothes get wet all around.
        for (var i = 0; i < 4; i++)
            Tween.RotateTo(Insides, i == 3 ? 0 : i % 2 == 0 ? SwayAngle : -SwayAngle, FillSeconds / 4).After(i * FillSeconds / 4)
                .Ease(Ease.InOutSine);
        yield return Wait.Seconds(FillSeconds);

        State = LaundryWashingState.Running;
        Particles.SetActive(true);
        Tween.AnchoredX(Water, 0, SpinSeconds);
        Tween.Value(Object, 0, 1, SpinSeconds, Turn).Ease(Ease.InOutSine);
        yield return Wait.Seconds(SpinSeconds);

        OnWashComplete.Raise();
        Tween.Size(Water, Water.Transform.Size with { Y = 0 }, 0.5f).Ease(Ease.InSine);
        Tween.RotateTo(Door, DoorOpenRotation, 0.8f).Ease(Ease.InOutSine);
        // What stuck to the side falls down.
        Tween.RotateTo(Insides, 0, 0.9f).Ease(Ease.OutBounce);
        Burst.At(Insides);
    }

    void Fill(float part)
    {
        Water.Transform.Size = Water.Transform.Size with { Y = part * WaterHeight };
        Water.Transform.AnchoredX = -part * WaterWay;
    }

    void Turn(float part)
    {
        Insides.Transform.LocalAngle = part * Spin;
        Whirl.Transform.LocalAngle = part * 720;
        var speed = 2 * MathF.Sqrt(part * (1 - part));
        Whirl.Alpha = Math.Clamp(speed * 2.2f - 0.7f, 0, 1);
        foreach (var item in Items)
            item.DirtBlob.Alpha = 1 - part;
        if (part < SlowsDown || State == LaundryWashingState.Stopped)
            return;
        State = LaundryWashingState.Stopped;
        foreach (var stream in bubbles)
            stream.Stop();
    }

    void Tickle(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        PressAnimation.SquashAndStretch(Object);
        Burst.At(Insides, Bubbles);
        Tickled.Raise();
    }
}
