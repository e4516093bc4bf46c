using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DinoPark;

/// <summary>
/// Lets the visitors stroll along the pavement: children to the right on its near side, where nobody hides them, and grown-ups
/// to the left on the far one. Who has been out of sight for a while comes in again from the side.
/// </summary>
public sealed class DinoParkCharacterManager : Singleton<DinoParkCharacterManager>
{
    public const int HeldOrder = 30;
    const int NearOrder = 28;
    const int FarOrder = 26;

    /// <summary>Share of the screen beyond its edge at which somebody enters.</summary>
    const float BeyondEdge = 0.05f;
    const float FallSeconds = 0.35f;

    /// <summary>Everybody, the title character first.</summary>
    public required List<DinoParkCharacter> DinoParkCharacters;

    /// <summary>The one who was touched last, unless they ride.</summary>
    public DinoParkCharacter? CurrentCharacter { get; private set; }

    public float _offScreenTime = 1;

    /// <summary>In world units per second; the three lengths below are in world units, too.</summary>
    public float _wanderSpeed = 0.9f;

    public float _overlapSeperation = 2.2f;
    public float _overlapSeperationCheck = 2.1f;

    /// <summary>They come one by one, and not as a crowd of which a finger gets the wrong one.</summary>
    public float _distanceAtEdge = 4.5f;

    /// <summary>Where the title character waits at first.</summary>
    public required SceneObject _zorlaPathLocation;

    /// <summary>Where the feet are in the two lanes, as a share of the screen's height.</summary>
    public required float _farLaneHeight;

    public required float _nearLaneHeight;

    public void EnableWandering()
    {
        foreach (var visitor in DinoParkCharacters)
            RelocateCharacter(visitor);
    }

    public void SelectCharacter(DinoParkCharacter visitor)
    {
        Choose(visitor);
        visitor.SelectCharacter();
    }

    /// <summary>The same without a greeting.</summary>
    public void Choose(DinoParkCharacter visitor)
    {
        foreach (var other in DinoParkCharacters)
            other.Selected = other == visitor;
        CurrentCharacter = visitor;
    }

    public void DeselectCharacter(DinoParkCharacter visitor)
    {
        visitor.Selected = false;
        if (CurrentCharacter == visitor)
            CurrentCharacter = null;
    }

    public void ReturnToStartLocation(DinoParkCharacter visitor) => visitor.Transform.X = _zorlaPathLocation.Transform.X;

    /// <summary>Lets somebody enter from a side, towards the middle.</summary>
    public void RelocateCharacter(DinoParkCharacter visitor)
    {
        visitor.offScreenTimer = 0;
        var edge = Camera.Main.ToWorld(new(Screen.Width * (visitor.wanderDir ? -BeyondEdge : 1 + BeyondEdge), 0)).X;
        visitor.Transform.Position = JoinLane(visitor, edge, _distanceAtEdge);
        visitor.BeginWander();
    }

    /// <summary>Whoever was let go in the air, or has got off a dinosaur, lands on the pavement and goes on.</summary>
    public void ReturnToPavement(DinoParkCharacter visitor)
    {
        Log.Note("[DinoParkCharacterManager] ReturnToPavement on " + visitor.Object.Name);
        var pavement = DinoParkViewManager.Instance!.CharacterParent;
        visitor.Object.SetParent(pavement);
        visitor.Transform.LocalAngle = 0;
        var place = pavement.Transform.ToLocal(JoinLane(visitor, visitor.Transform.X, _overlapSeperationCheck));
        Tween.MoveLocal(visitor.Object, place, FallSeconds).Ease(Ease.InQuad).OnComplete(visitor.BeginWander);
    }

    protected override void OnFrame()
    {
        foreach (var visitor in DinoParkCharacters)
        {
            if (visitor.wandering)
                Wandering(visitor);
        }
    }

    void Wandering(DinoParkCharacter visitor)
    {
        visitor.offScreenTimer = ScreenCheck(visitor) ? 0 : visitor.offScreenTimer + Game.StepSeconds;
        if (visitor.offScreenTimer > _offScreenTime)
            RelocateCharacter(visitor);
        visitor.ChangeDir(visitor.wanderDir ? 1 : -1);
        var waits = IsHeldUp(visitor);
        visitor.Show(waits ? "idle" : "walk");
        if (!waits)
            visitor.Transform.X += (visitor.wanderDir ? _wanderSpeed : -_wanderSpeed) * Game.StepSeconds;
    }

    /// <summary>Somebody right before them goes the same way. Without a distance the two would go on as one.</summary>
    bool IsHeldUp(DinoParkCharacter visitor)
    {
        foreach (var other in DinoParkCharacters)
        {
            var ahead = (other.Transform.X - visitor.Transform.X) * (visitor.wanderDir ? 1 : -1);
            if (other.IsOnTheWay && SharesWay(other, visitor) && ahead > 0 && ahead < _overlapSeperationCheck)
                return true;
        }
        return false;
    }

    /// <summary>Any part of them can be seen.</summary>
    public static bool ScreenCheck(DinoParkCharacter visitor)
    {
        var area = visitor.Transform.WorldRect;
        var (one, other) = (Camera.Main.ToView(new(area.Min, 0)), Camera.Main.ToView(new(area.Max, 0)));
        return MathF.Max(one.X, other.X) >= 0 && MathF.Min(one.X, other.X) <= 1;
    }

    /// <summary>Draws somebody in their lane, and tells where there is room for them, behind those who are there already.</summary>
    Vector3 JoinLane(DinoParkCharacter visitor, float x, float distance)
    {
        visitor.charLayer.Order = visitor.IsGrownUp ? FarOrder : NearOrder;
        // Each of the others can be in the way for a few steps.
        for (var i = 0; i < DinoParkCharacters.Count * 4 && OverlapCheck(x, visitor, distance); i++)
            x += visitor.wanderDir ? -_overlapSeperation : _overlapSeperation;
        var lane = visitor.IsGrownUp ? _farLaneHeight : _nearLaneHeight;
        var feet = Camera.Main.ToWorld(new(0, Screen.Height * lane)).Y;
        return new(x, feet + visitor.HipHeight * visitor.Transform.Parent!.WorldScale.Y, 0);
    }

    bool OverlapCheck(float x, DinoParkCharacter visitor, float distance) => DinoParkCharacters.Exists(other => other != visitor
        && !other.usingEquipment && SharesWay(other, visitor) && MathF.Abs(other.Transform.X - x) < distance);

    static bool SharesWay(DinoParkCharacter one, DinoParkCharacter other) => one.IsGrownUp == other.IsGrownUp;
}
