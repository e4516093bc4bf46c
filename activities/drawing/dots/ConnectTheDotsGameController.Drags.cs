using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Dots;

/// <summary>Fingers: the first one draws, from wherever it comes down, and the line always goes on where it has ended.</summary>
public sealed partial class ConnectTheDotsGameController
{
    const float ChalkSeconds = 1;

    static readonly ParticleLook Chalk =
        ParticleLook.DustPuff with { Burst = 6, Size = (16, 40), Speed = (40, 160), Area = new(10) };

    /// <summary>The finger that draws.</summary>
    PointerData? drawing;

    /// <summary>Where it was at the last step: a quick one leaps over dots.</summary>
    Vector2 drawnTo;

    bool isDraggingFromDot;
    bool canDragFromDots;

    public void SetUpBackingTrigger() => backingEventTrigger
        .On(PointerKind.Down, Touch)
        .On(PointerKind.BeginDrag, DotDragBegins)
        .On(PointerKind.Drag, DotDragContinues)
        .On(PointerKind.EndDrag, DotDragEnds);

    public void DotDragBegins(PointerData pointer)
    {
        if (!canDragFromDots || drawing != null)
            return;
        drawing = pointer;
        isDraggingFromDot = true;
        drawnTo = PlaceOf(pointer);
        Next.SetPulseDot(true);
        Current.SetPulseDot(false);
        if (dotIndex > 0)
            Current.DissapearDot();
        dotDragBegins.Raise();
    }

    public void DotDragContinues(PointerData pointer)
    {
        // A finger that has stayed down since the last picture, or behind another one that has gone, goes on as well.
        if (drawing == null)
            DotDragBegins(pointer);
        if (!isDraggingFromDot || drawing != pointer || pointer.IsCancelled)
            return;
        var to = PlaceOf(pointer);
        while (isDraggingFromDot && Next.IsMouseConnectedToDot(Nearest(Next.Place, drawnTo, to)))
        {
            drawnTo = Nearest(Next.Place, drawnTo, to);
            Connect();
        }
        drawnTo = to;
        if (isDraggingFromDot)
            lineRenderer[dotIndex + 1] = to;
    }

    public void DotDragEnds(PointerData pointer)
    {
        if (!isDraggingFromDot || drawing != pointer)
            return;
        drawing = null;
        isDraggingFromDot = false;
        lineRenderer[dotIndex + 1] = Current.Place;
        Next.SetPulseDot(false);
        Current.SetPulseDot(true);
        Current.AppearDot();
        if (activeDots.Find(other => other != Current && other.IsMouseConnectedToDot(drawnTo)) is { } missed)
            Decline(missed);
    }

    /// <summary>The line has reached the next dot.</summary>
    void Connect()
    {
        var reached = Next;
        dotConnected.Raise();
        countDotConnected.Raise(dotIndex + 1);
        Burst.At(reached.Object, Burst.Click);
        ResetInactivity();
        lineRenderer[++dotIndex] = reached.Place;
        if (dotIndex == activeDots.Count)
        {
            isDraggingFromDot = canDragFromDots = false;
            drawing = null;
            reached.SetPulseDot(false);
            reached.DissapearDot();
            FadeOutDottedLine(0.1f, 0);
            Run(RevealImage());
            return;
        }
        lineRenderer.Add(reached.Place);
        Next.SetPulseDot(true);
        reached.SetPulseDot(false);
        reached.DissapearDot();
        activeDots[0].dotCountText.Content = "Finish";
        UpdateDottedLine(dotIndex);
    }

    /// <summary>Small fingers often only press: on the next dot that is as good as a line to it.</summary>
    void Tap(PointerData pointer, ConnectTheDotsDot dot)
    {
        if (!canDragFromDots || drawing != null || pointer.IsDragging)
            return;
        if (dot == Next)
        {
            DotDragBegins(pointer);
            drawnTo = dot.Place;
            Connect();
            DotDragEnds(pointer);
        }
        else if (dot == Current)
        {
            PressAnimation.SquashAndStretch(dot.Object);
            UpdateDottedLine(dotIndex);
        }
        else
        {
            Decline(dot);
        }
    }

    /// <summary>Shakes its head, and shows the right way again.</summary>
    void Decline(ConnectTheDotsDot dot)
    {
        // The line runs through the dots that it has been to.
        if (activeDots.IndexOf(dot) is var place && place > 0 && place <= dotIndex)
            return;
        Wobble.Shake(dot.Object);
        UpdateDottedLine(dotIndex);
        otherDotTouched.Raise();
    }

    void Touch(PointerData pointer)
    {
        var dust = dotArea.Child("Chalk");
        dust.Transform.Position = pointer.World;
        dust.Emits(Chalk).Destroy(ChalkSeconds);
        boardTouched.Raise();
    }

    static Vector2 PlaceOf(PointerData pointer) => new(pointer.World.X, pointer.World.Y);

    /// <summary>The point of a straight way that comes nearest to a place.</summary>
    static Vector2 Nearest(Vector2 place, Vector2 from, Vector2 to)
    {
        var way = to - from;
        var length = way.LengthSquared();
        return length == 0 ? to : from + way * Math.Clamp(Vector2.Dot(place - from, way) / length, 0, 1);
    }
}
