using System.Numerics;

namespace Engine;

/// <summary>
/// Shows one page of several at a time. A swipe or a call moves to the next; after the last page comes the first again. The pages
/// are the children of the <see cref="ScrollView"/>'s content on the same object, which takes the finger; while that one is
/// switched off, only calls move the pages. A page that carries a <see cref="Toggle"/> turns it on when it comes to rest.
/// </summary>
public sealed class Carousel : Component, IBeginDrag, IEndDrag
{
    const float MoveSeconds = 0.3f;

    // A quick short swipe turns the page too: its speed counts as so many seconds of further way.
    const float SwipeAhead = 0.2f;

    ScrollView? scroll;
    bool isDragged;

    // Places in the endless row of pages, one apart.
    int place;
    (float From, int To, bool IsQuiet, float Seconds)? move;

    /// <summary>
    /// A finger has let go and the pages move on to another one. Exactly one <see cref="MoveCompleted"/> follows.
    /// </summary>
    public event Action? SwipeStarted;

    public event Action? DragBegan;

    /// <summary>Another page has come to rest: whether it was put there at once, and whether that was forward.</summary>
    public event Action<bool, bool>? MoveCompleted;

    /// <summary>The page in view, or the one to which the pages move.</summary>
    public int Index => Wrap(move?.To ?? place);

    /// <summary>Moves one page on or back.</summary>
    public void Step(bool forward) => MoveTo((move?.To ?? place) + (forward ? 1 : -1));

    /// <summary>Moves to a page, the shorter way.</summary>
    public void StepTo(int index)
    {
        if (index != Index)
            MoveTo(Nearest(index));
    }

    /// <summary>Puts a page into the middle at once.</summary>
    public void Center(int index)
    {
        Complete();
        var before = place;
        place = Nearest(index);
        Rest();
        MoveCompleted.Raise(true, place > before);
    }

    public void OnBeginDrag(PointerData pointer)
    {
        if (!Scroll.IsRunning)
            return;
        // The pages are caught where they are.
        Complete(rests: false);
        isDragged = true;
        DragBegan.Raise();
    }

    public void OnEndDrag(PointerData pointer)
    {
        if (!isDragged)
            return;
        isDragged = false;
        var ahead = At - Scroll.Velocity.X * SwipeAhead / Pitch;
        Scroll.Velocity = Vector2.Zero;
        var next = Math.Clamp((int)MathF.Round(ahead), place - 1, place + 1);
        move = (At, next, IsQuiet: next == place, 0);
        if (next != place)
            SwipeStarted.Raise();
    }

    protected override void OnCreate() => Rest();

    protected override void OnFrame()
    {
        if (move is not { } now)
            return;
        now.Seconds += Game.StepSeconds;
        move = now;
        if (now.Seconds >= MoveSeconds - Game.HalfStep)
            Complete();
        else
            Put(now.From + (now.To - now.From) * Ease.OutCubic.At(now.Seconds / MoveSeconds));
    }

    protected override void OnDisable()
    {
        isDragged = false;
        Complete();
        Put(place);
    }

    ScrollView Scroll
    {
        get
        {
            if (scroll != null)
                return scroll;
            scroll = Object.GetOrAdd<ScrollView>();
            scroll.IsClamped = scroll.HasInertia = scroll.IsVertical = false;
            scroll.Moved += Arrange;
            return scroll;
        }
    }

    List<SceneObject> Pages =>
        [.. Scroll.Content?.Children.Where(page => page is { ActiveSelf: true, IsDestroyed: false }) ?? []];

    float Pitch => MathF.Max(1, Transform.Width);

    /// <summary>The place in the middle of the view.</summary>
    float At => -(Scroll.Content?.Transform.AnchoredX ?? 0) / Pitch;

    void MoveTo(int next)
    {
        Complete();
        if (Pages.Count > 0)
            move = (At, next, IsQuiet: false, 0);
    }

    /// <summary>Ends the move under way, if any, with its report.</summary>
    void Complete(bool rests = true)
    {
        if (move is not { } ended)
            return;
        var isForward = ended.To > place;
        move = null;
        place = ended.To;
        if (rests)
            Rest();
        if (!ended.IsQuiet)
            MoveCompleted.Raise(false, isForward);
    }

    void Rest()
    {
        Put(place);
        var pages = Pages;
        if (pages.Count > 0 && pages[Wrap(place)].Get<Toggle>() is { } toggle)
            toggle.IsOn = true;
    }

    void Put(float at)
    {
        if (Scroll.Content is not { } content)
            return;
        content.Transform.AnchoredX = -at * Pitch;
        Arrange();
    }

    /// <summary>Lays every page where it is nearest to the view.</summary>
    void Arrange()
    {
        var pages = Pages;
        for (var i = 0; i < pages.Count; i++)
            pages[i].Transform.LocalX = (i + pages.Count * MathF.Round((At - i) / pages.Count)) * Pitch;
    }

    int Nearest(int index)
    {
        var count = Math.Max(1, Pages.Count);
        return index + count * (int)MathF.Round((float)(place - index) / count);
    }

    int Wrap(int at)
    {
        var count = Math.Max(1, Pages.Count);
        return (at % count + count) % count;
    }
}
