using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DinoPark;

/// <summary>
/// Lets the visitors stroll along the pavement: children on its near side, so that nobody hides them, grown-ups on the far one.
/// Who has been out of sight for a while comes in again from the side.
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

    /// <summary>In world units per second; the two lengths below are in world units, too.</summary>
    public float _wanderSpeed = 0.9f;

    public float _overlapSeperation = 1.9f;
    public float _overlapSeperationCheck = 1.8f;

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
        visitor.wanderDir = Game.Chance.Next(2) == 1;
        var edge = Camera.Main.ToWorld(new(Screen.Width * (visitor.wanderDir ? -BeyondEdge : 1 + BeyondEdge), 0)).X;
        PutInLane(visitor, edge, fall: false);
        visitor.BeginWander();
    }

    /// <summary>Whoever was let go in the air, or has got off a dinosaur, lands on the pavement and goes on.</summary>
    public void ReturnToPavement(DinoParkCharacter visitor)
    {
        Log.Note("[DinoParkCharacterManager] ReturnToPavement on " + visitor.Object.Name);
        visitor.wanderDir = Game.Chance.Next(2) == 1;
        visitor.Object.SetParent(DinoParkViewManager.Instance!.CharacterParent);
        visitor.Transform.LocalAngle = 0;
        PutInLane(visitor, visitor.Transform.X, fall: true);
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

    /// <summary>Puts somebody into their lane, behind those who go the same way there already.</summary>
    void PutInLane(DinoParkCharacter visitor, float x, bool fall)
    {
        var lane = visitor.IsGrownUp ? _farLaneHeight : _nearLaneHeight;
        var y = Camera.Main.ToWorld(new(0, Screen.Height * lane)).Y + visitor.HipHeight * visitor.Transform.Parent!.WorldScale.Y;
        // Each of the others can be in the way once.
        for (var i = 0; i < DinoParkCharacters.Count && OverlapCheck(x, visitor); i++)
            x += visitor.wanderDir ? -_overlapSeperation : _overlapSeperation;
        visitor.charLayer.Order = visitor.IsGrownUp ? FarOrder : NearOrder;
        visitor.Transform.X = x;
        if (fall)
            Tween.MoveY(visitor.Object, y, FallSeconds).Ease(Ease.InQuad).OnComplete(visitor.BeginWander);
        else
            visitor.Transform.Y = y;
    }

    bool OverlapCheck(float x, DinoParkCharacter visitor) => DinoParkCharacters.Exists(other => other != visitor
        && !other.usingEquipment && SharesWay(other, visitor) && MathF.Abs(other.Transform.X - x) < _overlapSeperationCheck);

    static bool SharesWay(DinoParkCharacter one, DinoParkCharacter other) =>
        one.wanderDir == other.wanderDir && one.IsGrownUp == other.IsGrownUp;
}
