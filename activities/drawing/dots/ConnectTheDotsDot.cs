using System.Numerics;
using Engine;

namespace QUIB.Activities.Dots;

/// <summary>A dot with its number. The one that a line can go to next beats like a heart.</summary>
public sealed class ConnectTheDotsDot : Component
{
    /// <summary>From the middle of the dot to that of its number.</summary>
    const float LabelDistance = 35;

    /// <summary>Further on its way round the middle of the screen, so that lines between neighbours miss the number.</summary>
    const float LabelTurn = 45;

    /// <summary>How near a finger has to come, in the world.</summary>
    const float Reach = 0.6f;

    const float RestingSize = 0.75f;
    const float LargeSize = 1.5f;

    /// <summary>How far the number steps aside as the dot grows.</summary>
    const float LabelStep = 11;

    const float AppearSeconds = 0.1f;
    const float FadeSeconds = 0.15f;

    bool pulse;
    bool isBeating;

    public required Image dotImage;
    public required Image dotGlow;
    public required Text dotCountText;
    public required EventTrigger eventTrigger;

    public Vector2 Place => new(Transform.X, Transform.Y);

    protected override void OnCreate()
    {
        dotImage.Transform.LocalAngle = dotGlow.Transform.LocalAngle = Game.Chance.NextSingle() * 360;
        dotImage.Transform.UniformScale = RestingSize;
        dotImage.Colour = Colour.White.Fade(0.65f);
        dotCountText.Colour = Colour.White.Fade(0.75f);
        dotGlow.Alpha = 0;
    }

    /// <summary>The first dot says where to start, all others their number.</summary>
    /// <param name="angle">Where the number stands, in degrees against the clock from the right.</param>
    public void SetThisDotCount(int count, float angle)
    {
        dotCountText.Enabled = true;
        if (count == 0)
        {
            dotCountText.Content = "Start";
            return;
        }
        dotCountText.Content = count.ToString();
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        dotCountText.Transform.Anchored = new Vector2(cos, sin) * LabelDistance;
    }

    public void SetThisDotCount(int count) =>
        SetThisDotCount(count, float.RadiansToDegrees(MathF.Atan2(Place.Y, Place.X)) + LabelTurn);

    public void AppearDot()
    {
        Tween.Alpha(dotImage, 1, AppearSeconds);
        dotCountText.Enabled = true;
    }

    public void DissapearDot()
    {
        Tween.Alpha(dotImage, 0, FadeSeconds);
        dotCountText.Enabled = false;
    }

    public void SetPulseDot(bool pulse)
    {
        this.pulse = pulse;
        Tween.Alpha(dotGlow, pulse ? 1 : 0, FadeSeconds);
        if (!pulse)
            return;
        Tween.Alpha(dotImage, 1, AppearSeconds);
        Tween.Alpha(dotCountText, 1, AppearSeconds);
        Beat();
    }

    public bool IsMouseConnectedToDot(Vector2 place) => Vector2.DistanceSquared(place, Place) < Reach * Reach;

    void Beat()
    {
        if (isBeating || !pulse)
            return;
        isBeating = true;
        var label = dotCountText.Transform.Anchored;
        Tween.Scale(dotImage.Object, LargeSize, 0.45f).Ease(Ease.InBack);
        Tween.Anchored(dotCountText.Object, label + Vector2.Normalize(label) * LabelStep, 0.45f).Ease(Ease.InBack);
        Tween.Anchored(dotCountText.Object, label, 0.35f).Ease(Ease.OutSine).After(0.45f);
        Tween.Scale(dotImage.Object, 1, 0.35f).Ease(Ease.OutSine).After(0.45f).OnComplete(() =>
        {
            isBeating = false;
            Beat();
        });
    }
}
