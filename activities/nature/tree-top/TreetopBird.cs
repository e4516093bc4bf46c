using System.Numerics;
using Engine;

namespace QUIB.Activities.TreeTop;

/// <summary>A bird on a branch. At a tap it sings, flutters up, and comes down looking the other way.</summary>
public sealed class TreetopBird : Component
{
    const float FlightSeconds = 0.7f;
    const float FlightHeight = 90;
    const int WingBeats = 4;

    public required Image Picture;

    public required Sprite Sitting;
    public required Sprite Flying;

    /// <summary>Its song.</summary>
    public required AudioSource Song;

    protected override void OnCreate() => Get<EventTrigger>()!.On(PointerKind.Click, Flutter);

    void Flutter(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        Song.Play();
        if (Tween.IsTweening(Picture.Object))
            return;
        Picture.Transform.LocalScale *= new Vector3(-1, 1, 1);
        Tween.Value(Picture.Object, 0, 1, FlightSeconds, way =>
        {
            Picture.Transform.AnchoredY = FlightHeight * 4 * way * (1 - way);
            Picture.Sprite = way < 1 && (int)(way * WingBeats * 2) % 2 == 0 ? Flying : Sitting;
        });
    }
}
