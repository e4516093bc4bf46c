/*
 * Edits one line of text with a mark, a whole-text selection and a hint for when it is empty. A
 * click calls Focus, which first ends typing in the input that held the static Focused. While
 * focused, OnFrame hands each stroke to Type for its letters, then to Follow for its key; edits
 * from both go through Replace, which sets Content and moves the mark with Go. Show lays the child
 * objects out from the fields. Enter, a tap outside, loss of Reacts and switching off lead to
 * EndTyping.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A line to type in. A tap on it begins, Enter or a tap elsewhere ends.</summary>
public sealed class TextInput : Control, IPointerClick
{
    const float Margin = 24;
    const float MarkWidth = 4;
    const float BlinkSeconds = 0.5f;

    static readonly Colour SelectionColour = "#35b6a655";

    /// <summary>
    /// Null until OnCreate has built the children; Show returns early till then, so properties can
    /// be set beforehand.
    /// </summary>
    SceneObject? inside;
    Text text = null!;
    Text placeholder = null!;
    SceneObject mark = null!;
    SceneObject selection = null!;
    /// <summary>
    /// Index into content in chars, from 0 to its length; the mark stands before that char.
    /// </summary>
    int at;

    /// <summary>The next letter takes the place of all there is.</summary>
    bool isAllSelected;
    double typedLast;

    string content = "";
    string hint = "";
    float fontSize = 48;
    Colour colour = "#3a2b33";
    Colour hintColour = "#3a2b3380";

    public TextInput() => Squashes = false;

    /// <summary>The input that gets what is typed. The window turns the keyboard on while there is one.</summary>
    public static TextInput? Focused
    {
        get => field.OrNone();
        private set;
    }

    /// <summary>Comes with the whole text at each change, also by code.</summary>
    public event Action<string>? Changed;

    /// <summary>Comes with the whole text when typing ends.</summary>
    public event Action<string>? Ended;

    public string Content
    {
        get => content;
        set
        {
            if (content == value)
                return;
            content = value;
            // A shorter text may end before the mark, and Show measures up to the mark, so it is
            // pulled back first.
            at = Math.Min(at, content.Length);
            Show();
            Changed.Raise(content);
        }
    }

    /// <summary>Stands there while nothing is typed.</summary>
    public string Placeholder
    {
        get => hint;
        set
        {
            hint = value;
            Show();
        }
    }

    public float FontSize
    {
        get => fontSize;
        set
        {
            fontSize = value;
            Show();
        }
    }

    public Colour Colour
    {
        get => colour;
        set
        {
            colour = value;
            Show();
        }
    }

    public Colour PlaceholderColour
    {
        get => hintColour;
        set
        {
            hintColour = value;
            Show();
        }
    }

    /// <summary>
    /// Counts chars, not letters, and limits typing only; Content set by code is not cut.
    /// </summary>
    public int MaxLength { get; set; } = 200;

    public bool IsFocused => Focused == this;

    /// <summary>Where the mark can stand: an emoji of several characters is one letter.</summary>
    IEnumerable<int> Places => [.. StringInfo.ParseCombiningCharacters(content), content.Length];

    public void OnPointerClick(PointerData pointer)
    {
        if (!Reacts)
            return;
        Focus();
        // The mark goes between the two letters nearest to the finger.
        var place = text.Transform.FromScreen(pointer.Position).X - text.Transform.Rect.Min.X;
        // Measured from the text's own left edge, so a line that has moved aside still gives the
        // right letter.
        Go(Places.MinBy(letter => MathF.Abs(text.PlaceOf(letter) - place)));
    }

    public void Focus()
    {
        if (IsFocused)
            return;
        Focused?.EndTyping();
        Focused = this;
        at = content.Length;
        Show();
    }

    public void EndTyping()
    {
        if (!IsFocused)
            return;
        // Cleared before Show and Ended, so the mark is hidden and a listener that calls EndTyping
        // again returns at once.
        Focused = null;
        Show();
        Ended.Raise(content);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        inside = Object.Child("Inside").Stretched(Margin, 0).With<Mask>();
        selection = inside.Child("Selection").Plain(SelectionColour);
        placeholder = Line("Placeholder");
        text = Line("Text");
        mark = inside.Child("Mark").Plain(colour);
        Show();

        Text Line(string name)
        {
            var line = inside.Child(name).Stretched().Add<Text>();
            (line.IsRich, line.Wraps, line.Alignment) = (false, false, Anchor.Left);
            return line;
        }
    }

    protected override void OnFrame()
    {
        if (!IsFocused)
            return;
        // Checked before the strokes, so letters arriving in the same frame as a tap elsewhere are
        // not typed here.
        if (!Reacts || IsTappedElsewhere())
        {
            EndTyping();
            return;
        }
        foreach (var (letters, key) in Input.Strokes)
        {
            if (key == Key.Enter)
            {
                EndTyping();
                return;
            }
            Type(letters);
            Follow(key);
        }
        // Counted from the last move of the mark, so it shows right after typing: 1.2 s later
        // gives 0.2, shown; 1.7 s gives 0.7, hidden.
        mark.SetActive((Game.Time - typedLast) % (BlinkSeconds * 2) < BlinkSeconds);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        EndTyping();
    }

    void Follow(Key? key)
    {
        // With an emoji of two chars between a and b, the places are 0, 1, 3, 4; from 3, Backspace
        // goes back to 1 and removes both. At 0 this stays 0 and nothing is removed.
        var before = Places.LastOrDefault(place => place < at);
        var behind = Places.FirstOrDefault(place => place > at, content.Length);
        switch (key)
        {
            case Key.Backspace or Key.Delete when isAllSelected:
                Replace(0, content.Length, "");
                break;
            case Key.Backspace:
                Replace(before, at - before, "");
                break;
            case Key.Delete:
                Replace(at, behind - at, "");
                break;
            case Key.Left:
                Go(before);
                break;
            case Key.Right:
                Go(behind);
                break;
            case Key.Home:
                Go(0);
                break;
            case Key.End:
                Go(content.Length);
                break;
            case Key.SelectAll:
                Go(content.Length);
                // Set after Go, which clears it, hence the second Show.
                isAllSelected = content != "";
                Show();
                break;
        }
    }

    bool IsTappedElsewhere()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && !Transform.IsUnder(touch.Position))
                return true;
        }
        return false;
    }

    void Type(string typed)
    {
        typed = string.Concat(typed.Where(letter => !char.IsControl(letter)));
        // What remains beside the typed letters: nothing when all is selected, so a full line can
        // still be overwritten. Letters that do not fit are refused together, not cut.
        var kept = isAllSelected ? 0 : content.Length;
        if (typed.Length > 0 && kept + typed.Length <= MaxLength)
            Replace(isAllSelected ? 0 : at, content.Length - kept, typed);
    }

    void Replace(int from, int count, string by)
    {
        // Set before Content, whose setter already shows the mark and calls listeners. Backspace
        // at the end of "abcd" gives 3 here, then "abc", then Go(3).
        at = from;
        Content = content.Remove(from, count).Insert(from, by);
        Go(from + by.Length);
    }

    void Go(int to)
    {
        // Clamped because a Changed listener may have shortened the text since the edit.
        at = Math.Clamp(to, 0, content.Length);
        isAllSelected = false;
        typedLast = Game.Time;
        Show();
    }

    void Show()
    {
        if (inside == null)
            return;
        (text.Content, text.FontSize, text.Colour) = (content, fontSize, colour);
        (placeholder.Content, placeholder.FontSize, placeholder.Colour) = (hint, fontSize, hintColour);
        placeholder.Enabled = content.Length == 0;

        // A long line moves aside, so that the mark stays in view.
        var place = text.PlaceOf(at);
        // With a width of 300 and the mark at 350, 54 is hidden and the mark starts at 296,
        // leaving just its own 4. Without focus the line shows from its beginning.
        var hidden = IsFocused ? MathF.Max(0, place + MarkWidth - inside.Transform.Width) : 0;
        text.Transform.AnchoredX = -hidden;
        isAllSelected &= IsFocused;
        selection.SetActive(isAllSelected);
        var length = text.PlaceOf(content.Length);
        selection.Sized(length, fontSize * 1.2f).Transform.AnchorMin = selection.Transform.AnchorMax = new(0, 0.5f);
        selection.Transform.Anchored = new Vector2(length / 2 - hidden, 0);
        mark.SetActive(IsFocused);
        mark.Sized(MarkWidth, fontSize * 1.1f).Transform.AnchorMin = mark.Transform.AnchorMax = new(0, 0.5f);
        mark.Transform.Anchored = new Vector2(place - hidden + MarkWidth / 2, 0);
    }
}
