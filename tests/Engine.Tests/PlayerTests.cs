/*
 * Lets Player act on a small board as a test of a game would, by names and paths, and checks what
 * the touched objects noted or where they ended up. Board builds the scene: a slot, three trays
 * with a piece each, a button in the middle and a hidden square on the same spot. The components
 * only count or follow the finger.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>The driver that plays in all games' tests.</summary>
public class PlayerTests : GameTest
{
    sealed class Button : Component, IPointerClick
    {
        public int Clicks;
        public void OnPointerClick(PointerData pointer) => Clicks++;
    }

    /// <summary>
    /// Stops catching touches once it is dragged; otherwise it would lie under the finger itself
    /// and the slot would get no drop.
    /// </summary>
    sealed class Piece : Component, IBeginDrag, IDrag, IEndDrag
    {
        public int Ends;
        public void OnBeginDrag(PointerData pointer) => Object.Get<Graphic>()!.CatchesTouch = false;
        public void OnDrag(PointerData pointer) => Transform.Position = pointer.World;
        public void OnEndDrag(PointerData pointer) => Ends++;
    }

    sealed class Slot : Component, IDrop
    {
        public SceneObject? Got;
        public void OnDrop(PointerData pointer) => Got = pointer.Dragged;
    }

    static void Board(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Slot").At(500, 200).Sized(200, 200).Touchable().With<Slot>();
        // The pieces share one name, so a path through the tray has to tell them apart. The tests
        // leave out "(Clone)".
        for (var i = 0; i < 3; i++)
            board.Child($"Tray {i}").At(-600 + 200 * i, -300).Child("Piece(Clone)").Sized(100, 100).Touchable().With<Piece>();
        board.Child("Play").Sized(160, 160).Touchable().With<Button>();
        board.Child("Hidden").Sized(160, 160).Touchable().Off();
    }

    [Fact]
    public void APieceIsDraggedOntoItsSlotAndAButtonIsTapped()
    {
        Load(Board);
        Player.Drag("Tray 1/Piece", "Slot");
        // A drop does not move the piece to another parent, so the tray still tells which one
        // came.
        Assert.Equal("Tray 1", Player.Find<Slot>("Slot").Got!.Parent!.Name);
        Assert.Equal(1, Player.Find<Piece>("Tray 1").Ends);
        Assert.True(Vector2.Distance(Player.PlaceOf("Slot"), Player.PlaceOf("Tray 1/Piece")) < 1);

        Player.DoubleTap("Play");
        Assert.Equal(2, Player.Find<Button>("Play").Clicks);
    }

    [Fact]
    public void ASceneIsNotTakenForAnObjectOfItsName()
    {
        // The scene bears the button's name here. A path may begin with the scene, but "Play"
        // alone must find the button.
        Load(Board, name: "Play");
        Player.Tap("Play");
        Assert.Equal(1, Player.Find<Button>("Play").Clicks);
        Assert.Equal("Board", Player.Find("Play/Board").Name);
    }

    [Fact]
    public void ATapWaitsForAButtonThatHasJustAppeared()
    {
        var clicks = 0;
        var screen = new CanvasGroup { IsInteractable = false };
        Load(root => root.Child("Screen").With<Canvas>().With(screen).Child("Start").Sized(160, 160).OnClick(() => clicks++));
        // Tap has to let the game run until the group answers after 0.4 s; a tap at once would
        // count no click.
        Tween.Delay(screen.Object, 0.4f, () => screen.IsInteractable = true);
        Player.Tap("Start");
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void TwoFingersHoldTwoThings()
    {
        Load(Board);
        var middle = Player.PlaceOf("Play");
        // Each list is one finger's way, and the two may have different numbers of points.
        Player.DragTogether(0.3f, [Player.PlaceOf("Tray 0/Piece"), middle + new Vector2(-300, 0)],
            [Player.PlaceOf("Tray 2/Piece"), middle, middle + new Vector2(300, 0)]);
        Assert.True(Vector2.Distance(Player.PlaceOf("Tray 0/Piece"), middle + new Vector2(-300, 0)) < 1);
        Assert.True(Vector2.Distance(Player.PlaceOf("Tray 2/Piece"), middle + new Vector2(300, 0)) < 1);
    }

    [Fact]
    public void FailuresSayWhatWasOnTheScreen()
    {
        Player.PictureFolder = null;
        Load(root =>
        {
            Board(root);
            // Added last, the large square lies above the button and catches its taps.
            root.FindChild("Board")!.Child("Fade").At(0, 0).Sized(400, 400).Touchable();
            root.FindChild("Board")!.Child("Bare").At(600, -300).Sized(100, 100).Plain(Colour.White).With<Piece>();
            root.FindChild("Board")!.Child("Far").At(5000, 0).Sized(100, 100).Touchable();
        });

        var missing = Assert.Throws<PlayException>(() => Player.Tap("Hidden")).Message;
        Assert.Contains("There is no visible \"Hidden\"", missing);
        // Places are given in screen pixels: the slot's 500, 200 counted from the middle at 1024,
        // 576.
        Assert.Contains("Slot at 1524, 776 (200 x 200)", missing);
        Assert.DoesNotContain("Hidden at", missing);

        Assert.Contains("\"Test/Board/Fade\" covers it", Assert.Throws<PlayException>(() => Player.Tap("Play")).Message);
        Assert.Contains("lacks .Touchable()", Assert.Throws<PlayException>(() => Player.Drag("Bare", "Slot")).Message);
        Assert.Contains("outside the screen", Assert.Throws<PlayException>(() => Player.Tap("Far")).Message);
        // Time is never negative, so the wait must run out, and the message quotes the condition
        // as it is written.
        var late = Assert.Throws<PlayException>(() => Player.WaitUntil(() => Game.Time < 0, within: 0.5f)).Message;
        Assert.StartsWith("0.5 s went by, but not yet: Game.Time < 0.", late);
    }
}
