/*
 * Builds the whole dress-up scene in code below one root object. Build makes the sound bank first,
 * because the figure's Talker asks it whether somebody is speaking. Canvas, wardrobe, basket and
 * figure follow, and the game controller comes after them, since it is handed the finished parts.
 * Compartments and the figure's positions both get their draggable picture from Clothing, so a
 * garment is dragged in the same way from either place.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DressUp;

/// <summary>Somebody who wants to dress up, between a wardrobe and a laundry basket.</summary>
public static class DressUpScene
{
    public const string Name = "DressUp";

    /// <summary>Height of the floor on which all stand.</summary>
    const float Ground = 146;

    /// <summary>Canvas units for one unit of the cast's drawings. The pictures of the clothes are as large.</summary>
    const float Unit = 2.3f;

    /// <summary>A hat that lands on the tummy is meant for the head.</summary>
    const float Generous = 150;

    /// <summary>
    /// 414 by 690 on the canvas. Somebody gives its positions in the same drawing units, and
    /// Position multiplies them by Unit.
    /// </summary>
    static readonly Vector2 Figure = new(180 * Unit, 300 * Unit);

    /// <summary>From the middle of the wardrobe to the middle of a compartment.</summary>
    const float Column = 164;

    /// <summary>
    /// Y is the middle of a row, seen from the middle of the wardrobe. The rows span 201 to 453,
    /// -193 to 185 and -461 to -209, which leaves 16 between neighbours; whoever changes one height
    /// has to move the others.
    /// </summary>
    static readonly (DressUpClothesType Type, float Y, float Height)[] Rows =
        [(DressUpClothesType.hat, 327, 252), (DressUpClothesType.torso, -4, 378), (DressUpClothesType.shoe, -335, 252)];

    public static void Build(SceneObject root)
    {
        var sounds = root.Child("Sounds");
        var bank = new DressUpGameSoundBank(sounds);
        sounds.With(bank);
        var screen = root.Child("Dressing Room").With<Canvas>();
        screen.Child("Background").Stretched().Plain(Colour.White, out var background)
            .AnswersWhereTapped("games/pop", Burst.Touch);

        var wardrobe = screen.Child("Wardrobe").At(Anchor.BottomRight, -20, 30).Picture("dressup/wardrobe");
        // Goes row by row and left before right, so the array holds two hats, two tops and two
        // pairs of shoes in this order.
        var compartments = (
            from row in Rows
            from x in new[] { -Column, Column }
            select Compartment(wardrobe, row.Type, x, row.Y, row.Height)).ToArray();
        var basket = Basket(screen);
        var character = Somebody(screen, bank);

        root.Child("Game").With(out IdleClock idle).With(new DressUpGameController
        {
            mainCanvas = screen,
            backgroundImage = background,
            InventoryItems = compartments,
            Character = character,
            LaundryBasket = basket,
            Idle = idle,
            Hand = GestureHand.AddTo(root),
        });
        root.Child("Scene").With<DressUpGameSceneController>();
    }

    static DressUpGameInventoryItem Compartment(SceneObject wardrobe, DressUpClothesType type, float x, float y, float height)
    {
        const float Width = 312;
        const float Margin = 14;
        var it = wardrobe.Child(type + " Compartment").At(x, y).Sized(Width, height).Touchable();
        // The margin is taken off on both sides: a compartment of 312 by 252 leaves a room of 284
        // by 224.
        var room = new Vector2(Width, height) - new Vector2(2 * Margin);
        SceneObject? hanger = null;
        DressUpGameDraggedClothing clothing;
        if (type == DressUpClothesType.torso)
        {
            hanger = it.Child("Hanger").At(0, 133).Scaled(0.84f).Picture("dressup/hanger");
            hanger.Transform.Pivot = new(0.5f, 0.95f);
            // The room for tops is 280 high around a point 30 below the middle, so its upper edge
            // lies at 110, beneath the hanger's place at 133. Side 1 lets short and long tops
            // alike begin at that edge.
            clothing = Clothing(it.Child("Place").At(0, -30), room with { Y = 280 }, side: 1);
        }
        else
        {
            // Hats and shoes stand on the lower edge: a picture 100 high in a room of 224 is moved
            // by -(224 - 100) / 2 = -62.
            clothing = Clothing(it.Child("Place"), room, side: -1);
        }
        var item = new DressUpGameInventoryItem { clothesType = type, Clothing = clothing, Hanger = hanger };
        it.With(item);
        return item;
    }

    static DressUpGameDraggedClothing Clothing(SceneObject place, Vector2 room, float side)
    {
        // Switched off until Show is given a garment. The drag component has to exist first,
        // because OnCreate of the clothing subscribes to its events.
        var it = place.Child("Clothing").Off().Plain(Colour.White, out var image)
            .With(out DragOnto drag, drag => (drag.LiftedScale, drag.FlightSeconds) = (1.05f, 0.25f));
        var clothing = new DressUpGameDraggedClothing { inventoryClothingImage = image, Drag = drag, Room = room, Side = side };
        it.With(clothing);
        return clothing;
    }

    static DressUpGameLaundryBasket Basket(SceneObject screen)
    {
        var it = screen.Child("Laundry Basket").At(Anchor.BottomLeft, 64, Ground - 40).Sized(400, 300).Touchable();
        var shirt = Thrown(it, "Shirt", 0, 130, 6, 0.62f);
        var hat = Thrown(it, "Hat", -92, 150, 16, 0.52f);
        var shoes = Thrown(it, "Shoes", 84, 138, -24, 0.6f);
        it.Child("Front").At(Anchor.Bottom).Picture("dressup/basket", out var front).With<ContactShadow>();
        it.AnswersTap("dressup/laundryBasket", front.Object);
        var stars = it.Child("Stars").At(0, 60).Emits(ParticleLook.Twinkle).Off();
        var basket = new DressUpGameLaundryBasket
        {
            Target = it.Add<DropTarget>(),
            dirtyHat = hat,
            dirtyShirt = shirt,
            dirtyShoes = shoes,
            hintParticles = stars,
        };
        it.With(basket);
        return basket;
    }

    /// <summary>
    /// Place, angle and size belong to an outer object, and only the picture inside is returned.
    /// ThrowIn can therefore let the picture fall to a local height of 0 and it comes to rest just
    /// here.
    /// </summary>
    static Image Thrown(SceneObject basket, string name, float x, float y, float angle, float size)
    {
        basket.Child(name).At(x, y).Turned(angle).Scaled(size).Child("Picture").Plain(Colour.White, out var image).Off();
        return image;
    }

    static DressUpGameCharacter Somebody(SceneObject screen, DressUpGameSoundBank bank)
    {
        // Talker gets a function instead of a value, so that it can ask the bank again as speech
        // starts and stops.
        var it = screen.Child("Somebody").At(Anchor.Bottom, -230, Ground).Sized(Figure.X, Figure.Y)
            .With(out SkeletonGraphic figure).With(new Talker { IsSpeaking = () => bank.IsSpeaking });
        // The areas meet without overlapping: shoes from -14 to 36, torso from 36 to 135, hat from
        // 135 to 390. The last one reaches 90 units above the figure, which leaves room for tall
        // hats.
        var character = new DressUpGameCharacter
        {
            Figure = figure,
            hatClothesPosition = Position(it, figure, DressUpClothesType.hat, "hat", 135, 390, 200),
            torsoClothesPosition = Position(it, figure, DressUpClothesType.torso, "chest", 36, 135, 170),
            shoeClothesPosition = Position(it, figure, DressUpClothesType.shoe, "root", -14, 36, 170),
        };
        it.With(character);
        return character;
    }

    /// <param name="low">In units of the cast's drawings, like the others.</param>
    static DressUpGameClothesPosition Position(
        SceneObject somebody, SkeletonGraphic figure, DressUpClothesType type, string bone, float low, float high, float width)
    {
        // The picture of what is worn hangs on a bone and moves with the figure, while the area
        // for touching and dropping below is placed on the figure's own rectangle.
        somebody.Child(type + " Picture").With<OnBone>(on => on.Bone = bone)
            .Child("Picture").Plain(Colour.White, out var picture).Off();
        // For the torso, 36 and 135 give an area that begins 82.8 above the figure's lower edge
        // and is 227.7 high.
        var it = somebody.Child(type + " Position").At(Anchor.Bottom, 0, low * Unit)
            .Sized(width * Unit, (high - low) * Unit).Touchable();
        // An infinite room makes Show cap the scale at 1, so a garment taken from the figure has
        // its full size. Side has to be 0 with it, because PutBack then skips the room's height;
        // any other side would give an infinite offset.
        var position = new DressUpGameClothesPosition
        {
            clothesType = type,
            Clothing = Clothing(it, new(float.PositiveInfinity), 0),
            Figure = figure,
            DragArea = it.Add<DropTarget>(target => (target.Wobbles, target.Reach) = (false, Generous)),
            clothingImage = picture,
        };
        it.With(position);
        return position;
    }
}
