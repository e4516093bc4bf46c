using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>
/// A wheel of items of which about half show. A finger that goes up or down spins it; what leaves it on one side makes room for
/// the next item on the other.
/// </summary>
public sealed class RadialStampGroupController : Component
{
    const float SnapSeconds = 0.5f;
    const float SnapsBelow = 10;
    const float StillBelow = 0.25f;

    readonly List<SceneObject> holders = [];

    /// <summary>Those that do not fit on the wheel, in the order in which they come.</summary>
    readonly List<SceneObject> outside = [];

    // The holders that get the next item on either side, and the angles of the wheel at which that happens.
    int previousHolder;
    int nextHolder;
    float previousAngle;
    float nextAngle;

    bool isDragging;
    float velocity;
    Tween? snap;

    /// <summary>Its children are the items.</summary>
    public SceneObject? _ParentOfMenuItems;

    /// <summary>The middle of the wheel, which turns.</summary>
    public required SceneObject _MenuGroupAnchor;

    /// <summary>Degrees from one item to the next. It becomes a little less where a round would not come out even.</summary>
    public float _SpacingBetweenMenuItems = 23;

    /// <summary>Degrees from the top to the first item, with the clock.</summary>
    public float _RotationOffsetOfMenu;

    public float _Radius = 2;
    public bool _MenuItemsStayUpright;

    /// <summary>How an item is turned as it comes onto the wheel, in degrees; at 0 it stays as it is.</summary>
    public float _MenuItemsStartRotation;

    public bool _MenuSnapsToItems;
    public Ease _EaseType = Ease.OutSine;
    public float _ScrollSpeed = 5;
    public float _ScrollFriction = 0.95f;

    // In degrees per second.
    public float OpenningMenuVelocity;
    public float PaginationVelocity = 150;

    public void OnOpen() => velocity = OpenningMenuVelocity;

    public void OnPaginationPressed(bool upPushed) => velocity = upPushed ? PaginationVelocity : -PaginationVelocity;

    protected override void OnStart()
    {
        MakeHolders();
        if (_ParentOfMenuItems == null)
            Log.Error($"No stamp parent was defined so no stamps will be added to this object{{{Object.Name}}}");
        else
            outside.AddRange(_ParentOfMenuItems.Children);

        var shown = holders.Count / 2 + 1;
        for (var i = 0; i < shown && outside.Count > 0; i++)
            Place(outside[0], i);
        foreach (var item in outside)
            item.SetActive(false);
        (previousHolder, nextHolder) = (holders.Count - 1, shown);
        (previousAngle, nextAngle) = (0, _SpacingBetweenMenuItems);

        (Object.Find<EventTrigger>() ?? Object.Add<EventTrigger>())
            .On(PointerKind.Drag, OnDrag).On(PointerKind.EndDrag, _ => isDragging = false);
    }

    protected override void OnFrame()
    {
        if (velocity == 0)
            return;
        snap?.Cancel();
        var before = velocity;
        _MenuGroupAnchor.Transform.LocalAngle = Angle + velocity * Game.StepSeconds;
        velocity *= _ScrollFriction * (1 - Game.StepSeconds);
        Exchange(isClockwise: before < 0);
        if (!isDragging)
            SlowDown();
        KeepUpright();
    }

    float Angle => (_MenuGroupAnchor.Transform.LocalAngle % 360 + 360) % 360;

    void OnDrag(PointerData pointer)
    {
        isDragging = true;
        velocity += pointer.Delta.Y * _ScrollSpeed;
    }

    void SlowDown()
    {
        if (!_MenuSnapsToItems)
        {
            if (MathF.Abs(velocity) < StillBelow)
                velocity = 0;
            return;
        }
        if (MathF.Abs(velocity) >= SnapsBelow)
            return;
        velocity = 0;
        var goal = MathF.Round(Angle / _SpacingBetweenMenuItems) * _SpacingBetweenMenuItems;
        snap = Tween.RotateTo(_MenuGroupAnchor, goal, SnapSeconds).Ease(_EaseType).OnStep(_ => KeepUpright());
    }

    void KeepUpright()
    {
        if (!_MenuItemsStayUpright)
            return;
        foreach (var holder in holders)
        {
            foreach (var item in holder.Children)
                item.Transform.LocalAngle = -holder.Transform.LocalAngle - _MenuGroupAnchor.Transform.LocalAngle;
        }
    }

    void MakeHolders()
    {
        var count = (int)MathF.Ceiling(360 / _SpacingBetweenMenuItems);
        _SpacingBetweenMenuItems = 360f / count;
        for (var i = 0; i < count; i++)
        {
            var angle = i * _SpacingBetweenMenuItems + _RotationOffsetOfMenu;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            var holder = _MenuGroupAnchor.Child($"Stamp Holder #{i}").Turned(-angle);
            holder.Transform.Position = _MenuGroupAnchor.Transform.Position + new Vector3(sin, cos, 0) * _Radius;
            holders.Add(holder);
        }
    }

    /// <summary>At most one item comes in a step, and one goes for it.</summary>
    void Exchange(bool isClockwise)
    {
        const float JustBelowARound = 330;
        const float JustAbove = 10;
        if (outside.Count == 0)
            return;
        if (isClockwise)
        {
            if (Angle < previousAngle || Angle > JustBelowARound && previousAngle < JustAbove)
                InsertAtTheBack();
        }
        else if (Angle > nextAngle && !(nextAngle == 0 && Angle > 360 - _SpacingBetweenMenuItems))
        {
            InsertInTheFront();
        }
    }

    void InsertInTheFront()
    {
        Place(outside[0], nextHolder);
        Turn(1);
        if (Remove(previousHolder) is { } left)
            outside.Add(left);
    }

    void InsertAtTheBack()
    {
        Place(outside[^1], previousHolder);
        Turn(-1);
        if (Remove(nextHolder) is { } left)
            outside.Insert(0, left);
    }

    void Turn(int steps)
    {
        nextHolder = (nextHolder + steps + holders.Count) % holders.Count;
        previousHolder = (previousHolder + steps + holders.Count) % holders.Count;
        nextAngle = (nextAngle + steps * _SpacingBetweenMenuItems + 360) % 360;
        previousAngle = (previousAngle + steps * _SpacingBetweenMenuItems + 360) % 360;
    }

    void Place(SceneObject item, int holder)
    {
        outside.Remove(item);
        item.SetActive(true);
        item.SetParent(holders[holder], keepWorld: false);
        item.At(0, 0);
        if (_MenuItemsStartRotation != 0)
            item.Turned(_MenuItemsStartRotation);
    }

    SceneObject? Remove(int holder)
    {
        if (holders[holder].Children is not [var item, ..])
            return null;
        item.SetActive(false);
        item.SetParent(_ParentOfMenuItems);
        return item;
    }
}
