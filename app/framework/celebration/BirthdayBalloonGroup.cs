using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Lets all pictures below it rise like balloons, each at its own pace. A finger pops them.</summary>
public sealed class BirthdayBalloonGroup : Component
{
    const float Drift = 100;

    /// <summary>Takes the longest string out of sight.</summary>
    const float Rise = 1680;

    const float SlowestShare = 1.33f;

    readonly List<SceneObject> balloonTransforms = [];
    readonly List<Vector2> balloonOriginalPositions = [];

    /// <summary>Seconds that the fastest balloon flies.</summary>
    public float balloonMoveTime = 3.5f;

    public float minDelay = 0.1f;
    public float maxDelay = 2;

    public AudioSource? pop;

    /// <summary>Finds the balloons that hang here now, and hides them until they fly.</summary>
    public void RefreshBalloons()
    {
        balloonTransforms.Clear();
        balloonOriginalPositions.Clear();
        foreach (var picture in Object.FindAll<Image>(inactive: true))
        {
            balloonTransforms.Add(picture.Object);
            balloonOriginalPositions.Add(picture.Transform.Anchored);
            picture.Object.Touchable().GetOrAdd<EventTrigger>().On(PointerKind.Down, _ => Pop(picture.Object));
            picture.Object.SetActive(false);
        }
    }

    public void ReleaseBalloons()
    {
        foreach (var balloon in balloonTransforms)
        {
            balloon.SetActive(true);
            var delay = MinMax.Between(minDelay, maxDelay);
            var place = balloon.Transform.Anchored;
            Tween.AnchoredX(balloon, place.X + MinMax.Between(-Drift, Drift), FlightSeconds).After(delay);
            Tween.AnchoredY(balloon, place.Y + Rise + 2 * Screen.Beyond, FlightSeconds).Ease(Ease.InQuad).After(delay);
        }
    }

    public void Reset()
    {
        for (var i = 0; i < balloonTransforms.Count; i++)
            balloonTransforms[i].Transform.Anchored = balloonOriginalPositions[i];
    }

    void Pop(SceneObject balloon)
    {
        Burst.At(balloon, Burst.Click);
        pop.OrNone()?.Play();
        balloon.SetActive(false);
    }

    float FlightSeconds => MinMax.Between(balloonMoveTime, balloonMoveTime * SlowestShare);
}
