using System.Numerics;
using Engine;

namespace QUIB.Activities.Difference;

/// <summary>One of the two pictures. It lays a marker over each difference and hears of taps that meet none.</summary>
public sealed class ClickImage : Component
{
    readonly List<AnswerButton> mClickLists = [];

    public required EventTrigger eventTrigger;
    public required Image image;

    /// <summary>A marker.</summary>
    public required Blueprint clickBlueprint;

    /// <summary>Carries the difference's place in the list, and this picture.</summary>
    public event Action<int, ClickImage>? OnFoundAnswer;

    /// <summary>Carries the place, in parts of the picture from its lower left.</summary>
    public event Action<Vector2>? touched;

    public static Signal incorrectDifferenceSelected = new();

    protected override void OnStart()
    {
        eventTrigger.On(PointerKind.Down, HandleClicked);
        // What takes a drag lets it end in a marker: small fingers land beside a thing and slide onto it.
        eventTrigger.On(PointerKind.BeginDrag, _ => { });
    }

    /// <summary>Shows a picture and answers its markers, in the order of the places.</summary>
    /// <param name="answers">In pixels of the picture from its upper left.</param>
    /// <param name="markerSize">How large each marker is.</param>
    public List<AnswerButton> InitWithAnswers(List<Vector2> answers, Sprite sprite, float markerSize)
    {
        image.Sprite = sprite;
        foreach (var marker in mClickLists)
            marker.Object.Destroy();
        mClickLists.Clear();
        for (var i = 0; i < answers.Count; i++)
            AddAClickPoint(answers[i], i, markerSize);
        return mClickLists;
    }

    void AddAClickPoint(Vector2 place, int index, float size)
    {
        var part = place / image.Sprite!.Size;
        var marker = clickBlueprint.CopyTo<AnswerButton>(image.Object);
        marker.Object.Sized(size, size);
        marker.Transform.LocalPosition = new(PlaceOf(part with { Y = 1 - part.Y }), 0);
        marker.index = index;
        marker.OnFoundAnswer += Clicked;
        marker.touched += (_, pointer) => Touch(pointer);
        mClickLists.Add(marker);
    }

    public void Clicked(AnswerButton button) => OnFoundAnswer.Raise(button.index, this);

    public void HandleClicked(PointerData pointer)
    {
        Touch(pointer);
        incorrectDifferenceSelected.Raise();
    }

    void Touch(PointerData pointer)
    {
        var shown = image.PictureBox;
        var place = image.Transform.ToLocal(pointer.World);
        touched.Raise((new Vector2(place.X, place.Y) - shown.Min) / shown.Size);
    }

    /// <summary>Lets something appear at a place given in parts of the picture.</summary>
    public void Show(Blueprint thing, Vector2 part) => thing.CopyTo(image.Object).Transform.LocalPosition = new(PlaceOf(part), 0);

    Vector2 PlaceOf(Vector2 part)
    {
        var shown = image.PictureBox;
        return shown.Min + shown.Size * part;
    }
}
