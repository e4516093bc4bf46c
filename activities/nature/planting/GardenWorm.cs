using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

/// <summary>A worm that looks out of the soil. A tap tickles it down, and up again: it is never long in one place.</summary>
public sealed class GardenWorm : Component
{
    const float ComeSeconds = 0.5f;
    const float GoSeconds = 0.2f;

    static readonly MinMax SecondsBelow = new(1.5f, 4);
    static readonly MinMax SecondsAbove = new(6, 12);

    Routine? life;
    bool isOut;
    int place;

    /// <summary>What comes out, standing on the soil.</summary>
    public required SceneObject Body;

    public required AudioSource Giggle;

    /// <summary>Where there is room, as seen from the bed.</summary>
    public Vector2[] Places = [default];

    protected override void OnStart()
    {
        Get<EventTrigger>()!.On(PointerKind.Click, Tickle);
        Body.Transform.LocalScale = new(1, 0, 1);
        life = Run(Hide());
    }

    void Tickle(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        Giggle.Play();
        life?.Stop();
        Tween.CancelAll(Body);
        life = Run(isOut ? Hide() : LookOut());
    }

    IEnumerator<Wait> LookOut()
    {
        isOut = true;
        Tween.ScaleY(Body, 1, ComeSeconds).Ease(Ease.OutBack);
        yield return Wait.Seconds(SecondsAbove.Draw());
        life = Run(Hide());
    }

    IEnumerator<Wait> Hide()
    {
        isOut = false;
        Tween.ScaleY(Body, 0, GoSeconds).Ease(Ease.InSine);
        yield return Wait.Seconds(GoSeconds);
        place = (place + 1 + Game.Chance.Next(Places.Length - 1)) % Places.Length;
        Object.At(Places[place].X, Places[place].Y);
        yield return Wait.Seconds(SecondsBelow.Draw());
        life = Run(LookOut());
    }
}
