using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>How the map comes into view: from far away the first time in a run, from close by after that.</summary>
public sealed partial class ScrollingMapController
{
    const float ReturnScale = 1.5f;
    const float ReturnSeconds = 1.5f;

    // The voice invites to a touch soon after, and nobody of three waits for a landscape.
    const float RiseSeconds = 1;
    const float PanSeconds = 1.25f;
    const float SunHeight = -140;

    static readonly Vector3 IntroStart = new(1600, -900, 0);

    public override void BeginIntro()
    {
        if (isAsleep)
            Run(FirstRunIntro());
        isAsleep = false;
    }

    IEnumerator<Wait> FirstRunIntro()
    {
        animating = true;
        SetEventTriggers();
        yield return Wait.Frame;
        Tween.LocalY(SceneContainer!, 0, RiseSeconds).Ease(Ease.OutQuad);
        yield return Wait.Seconds(0.125f);
        if (_ZorlaObject.Exists() && CentreItem is { } item)
        {
            _ZorlaObject.Transform.LocalPosition += new Vector3(0, -1000, 0);
            _ZorlaObject.Object.SetActive(true);
            _ZorlaObject.EnterMap(item, true);
        }
        Tween.LocalX(SceneContainer!, 0, PanSeconds).Ease(Ease.OutQuad)
            .OnStep(progress => _BgHills.OrNone()?.UpdateParallax(progress))
            .OnComplete(EndFirstRunIntro);
    }

    void EndFirstRunIntro()
    {
        RaiseSun();
        ScrollingMapIntroComplete.Raise();
        PlacedZorlaOnMap.Raise(CentreItem?.Object.Name ?? "");
        animating = false;
        InitialUIReveal();
        firstRun.Value = false;
    }

    IEnumerator<Wait> ReturnToMapIntro()
    {
        ScrollingMapReturnStarted.Raise();
        Camera.Main.Background = skyColor;
        yield return Wait.Frame;
        if (CentreItem is { } item)
        {
            if (_ZorlaObject.Exists())
            {
                _ZorlaObject.Object.SetActive(true);
                _ZorlaObject.PlaceZorlaInMap(item);
            }
            PlacedZorlaOnMap.Raise(item.Object.Name);
        }
        Tween.Scale(SceneContainer!, 1, ReturnSeconds).Ease(Ease.OutBack).OnComplete(EndReturnIntro);
        animating = false;
        // Whoever knows the way need not wait until the land stands still.
        SetEventTriggers();
        InitialUIReveal();
        ScheduleArrowFades();
    }

    void EndReturnIntro()
    {
        RaiseSun();
        ScrollingMapReturnComplete.Raise();
    }

    void RaiseSun()
    {
        if (_SunTransform.Exists())
            Tween.LocalY(_SunTransform, SunHeight, 1);
    }
}
