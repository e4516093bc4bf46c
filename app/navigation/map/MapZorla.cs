using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// Zorla on her bike. She rides into the location in the middle of the map, waits there, and rides out again when the ring turns.
/// A ride can turn back on its way.
/// </summary>
public sealed class MapZorla : Component
{
    const string GetOn = "Zorla_GetOn";
    const string Riding = "Zorla_Riding";
    const string GetOff = "Zorla_GetOff";
    const string Idle = "Zorla_Idle";
    const string LookAbout = "Zorla_Idle2";

    const float GetOnSeconds = 0.5f;
    const float GetOffSeconds = 0.4f;
    const float ParkSeconds = 0.3f;

    /// <summary>A location farther away than this is out of sight.</summary>
    const float FarthestInSight = 18;

    // How far above Zorla the look for the ground begins, and how far it goes.
    const float LookFrom = 3;
    const float LookLength = 4.75f;

    /// <summary>For a whole path, however long it is.</summary>
    public float _TotalTravelTime = 5;

    /// <summary>How quickly she leans with the ground.</summary>
    public float _RotatationDampening = 5;

    public Image? _ShadowSprite;

    /// <summary>Stands beside her while she waits.</summary>
    public SceneObject? _ParkedBike;

    /// <summary>How far beside her, in her own units.</summary>
    public float _ParkingDistance;

    SkeletonGraphic _ZorlaBikeAnimation = null!;
    MapItemController? _CurrentMapItem;
    bool _IsBiking;
    bool _IsEnteringWorld;
    bool _IsWaitingAtLocation;
    bool _GoBack;
    bool _Despawn;

    /// <summary>She has left the map, by bike or because she was out of sight.</summary>
    public static Signal OffWorldMap = new();

    public static Signal OnArrivalToMapPosition = new();

    /// <summary>The location that she belongs to, from the beginning of a ride towards it until she has left it.</summary>
    public MapItemController? CurrentMapItem => _CurrentMapItem;

    public bool IsWaitingAtLocation => _IsWaitingAtLocation;

    protected override void OnCreate() => _ZorlaBikeAnimation = Object.Find<SkeletonGraphic>(inactive: true)!;

    /// <param name="location">Where she shall go.</param>
    /// <param name="rightDirection">She comes from the left and looks to the right.</param>
    public void EnterMap(MapItemController location, bool rightDirection)
    {
        if (_CurrentMapItem == null)
            RideIn(location, rightDirection);
        else if (_CurrentMapItem == location)
            _GoBack |= _IsBiking && !_IsEnteringWorld;
        else if (Vector3.Distance(_CurrentMapItem.Transform.Position, location.Transform.Position) > FarthestInSight)
            Vanish();
    }

    public void LeaveMap(MapItemController location, bool rightDirection)
    {
        if (_CurrentMapItem != location)
            return;
        if (_IsBiking)
        {
            _GoBack |= _IsEnteringWorld;
            return;
        }
        var way = PathOf(location, !rightDirection);
        Array.Reverse(way);
        SetUpFor(location, rightDirection);
        _IsEnteringWorld = false;
        Run(Ride(way, 0, 0));
    }

    /// <summary>Lets her stand at a location as if she had been there all the time.</summary>
    public void PlaceZorlaInMap(MapItemController location)
    {
        SetUpFor(location, true);
        SetShadowFor(location);
        Transform.Anchored = location.ZorlaBikeLinePath[0].Points[^1];
        Transform.Up = Vector2.UnitY;
        // Whoever comes back to her sees her look about once.
        var animation = _ZorlaBikeAnimation.AnimationState!;
        animation.AddAnimation(0, Idle, loop: false);
        animation.AddAnimation(0, LookAbout, loop: false);
        animation.AddAnimation(0, Idle, loop: true);
        _IsWaitingAtLocation = true;
        ParkBike();
        _IsEnteringWorld = true;
        _CurrentMapItem = location;
    }

    void RideIn(MapItemController location, bool rightDirection)
    {
        if (_IsBiking)
            return;
        try
        {
            var way = PathOf(location, rightDirection);
            SetUpFor(location, rightDirection);
            SetShadowFor(location);
            Transform.Up = Vector2.UnitY;
            _CurrentMapItem = location;
            _IsEnteringWorld = true;
            Run(Ride(way, 0, 0));
        }
        catch (Exception error)
        {
            Log.Error("Biking Zorla Broke on the map", error);
            throw;
        }
    }

    static Vector2[] PathOf(MapItemController location, bool rightDirection) =>
        [.. location.ZorlaBikeLinePath[rightDirection ? 1 : 0].Points];

    void SetUpFor(MapItemController location, bool rightDirection)
    {
        location.HillColliderToggle(true);
        Object.SetParent(location.Object);
        Object.MoveToBack();
        var scale = location.ZorlaScale;
        Transform.LocalScale = new(rightDirection ? -scale : scale, scale, scale);
        _ZorlaBikeAnimation.SortingLayer = location.ZorlaLayerName;
        _ZorlaBikeAnimation.SortingOrder = location.ZorlaLayerIndex;
    }

    void SetShadowFor(MapItemController location)
    {
        if (!_ShadowSprite.Exists())
            return;
        _ShadowSprite.SortingLayer = location.ZorlaLayerName;
        _ShadowSprite.SortingOrder = location.ZorlaLayerIndex;
    }

    /// <summary>Rides along points of the location, from one of them on and from a part of the way to the next one.</summary>
    IEnumerator<Wait> Ride(Vector2[] points, int start, float headStart)
    {
        if (_IsBiking)
            yield break;
        _IsWaitingAtLocation = false;
        _IsBiking = true;
        yield return Wait.EndOfFrame;

        _ParkedBike?.SetActive(false);
        var animation = _ZorlaBikeAnimation.AnimationState!;
        if (_IsEnteringWorld || start != 0)
        {
            animation.AddAnimation(0, Riding, loop: true);
        }
        else if (_ZorlaBikeAnimation.AnimationName != GetOn)
        {
            animation.PlayOnce(GetOn, Riding);
            yield return Wait.Seconds(GetOnSeconds);
        }

        var length = 0f;
        for (var i = 0; i + 1 < points.Length; i++)
            length += Vector2.Distance(points[i], points[i + 1]);

        for (var i = start; i < points.Length - 1; i++)
        {
            var seconds = _TotalTravelTime * Vector2.Distance(points[i], points[i + 1]) / length;
            var time = i == start ? headStart * seconds : 0;
            Transform.Anchored = points[i];
            for (var share = 0f; share < 1;)
            {
                if (_GoBack)
                {
                    _GoBack = false;
                    TurnBack(points, i, MathF.Min(seconds > 0 ? time / seconds : 1, 1));
                    yield break;
                }
                if (_Despawn)
                {
                    _IsBiking = false;
                    Vanish();
                    yield break;
                }
                time += Game.StepSeconds;
                share = seconds > 0 ? time / seconds : 1;
                Transform.Anchored = Vector2.Lerp(points[i], points[i + 1], MathF.Min(share, 1));
                Lean(straighten: _IsEnteringWorld && i == points.Length - 2);
                yield return Wait.Physics;
            }
        }

        _IsBiking = false;
        if (_IsEnteringWorld)
            Arrive();
        else
            Leave();
    }

    void Arrive()
    {
        _IsWaitingAtLocation = true;
        OnArrivalToMapPosition.Raise();
        // Whoever heard that may have sent her on.
        if (!_IsWaitingAtLocation)
            return;
        Delay(GetOffSeconds / 2, ParkBike);
        _ZorlaBikeAnimation.AnimationState!.SetAnimation(0, GetOff, loop: false);
        _ZorlaBikeAnimation.AnimationState!.AddAnimation(0, Idle, loop: true, GetOffSeconds);
    }

    /// <summary>The bike rolls out from under her.</summary>
    void ParkBike()
    {
        if (_ParkedBike == null || !_IsWaitingAtLocation)
            return;
        _ParkedBike.SetActive(true);
        _ParkedBike.Transform.AnchoredX = 0;
        Tween.AnchoredX(_ParkedBike, _ParkingDistance, ParkSeconds).Ease(Ease.OutQuad);
    }

    void Leave()
    {
        _CurrentMapItem?.HillColliderToggle(false);
        _CurrentMapItem = null;
        OffWorldMap.Raise();
    }

    /// <summary>Takes her off the map at once, or as soon as her ride notices.</summary>
    void Vanish()
    {
        _Despawn = _IsBiking;
        if (_IsBiking)
            return;
        _IsWaitingAtLocation = false;
        Leave();
    }

    /// <summary>Goes on from the same place in the other direction.</summary>
    void TurnBack(Vector2[] points, int segment, float share)
    {
        Array.Reverse(points);
        Transform.LocalScale = Transform.LocalScale with { X = -Transform.LocalScale.X };
        _IsEnteringWorld = !_IsEnteringWorld;
        _IsBiking = false;
        Run(Ride(points, points.Length - segment - 2, 1 - share));
    }

    void Lean(bool straighten)
    {
        var share = _RotatationDampening * Game.StepSeconds;
        if (straighten)
            Transform.Up = Towards(Transform.Up, Vector2.UnitY, share);
        else if (FindGround() is { } normal)
            Transform.Up = Towards(Transform.Up, normal, share);
    }

    /// <summary>Which way is up on the hill under her wheels.</summary>
    Vector2? FindGround()
    {
        var here = new Vector2(Transform.X, Transform.Y);
        var middle = _CurrentMapItem!.Transform.Position;
        var outwards = here - new Vector2(middle.X, middle.Y);
        if (outwards.Length() < 0.00001f)
            return null;
        outwards = Vector2.Normalize(outwards);
        return Rays.Cast(here + LookFrom * outwards, -outwards, LookLength) is [var ground, ..] ? ground.Normal : null;
    }

    /// <summary>Turns a direction part of the way to another one.</summary>
    static Vector2 Towards(Vector2 from, Vector2 to, float share) =>
        Vector2.TransformNormal(from, Matrix3x2.CreateRotation(float.DegreesToRadians(from.DegreesTo(to)) * MathF.Min(share, 1)));
}
