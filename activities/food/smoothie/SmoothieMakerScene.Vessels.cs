/*
 * Builds the blender, the pitcher and the glass as trees of pictures, each with its own component.
 * The contents go into a child that Inside cuts to the vessel's shape, and AddDrink puts juice and
 * foam there; children added later lie over earlier ones, so juice covers food and the shine
 * covers both. AddBlender and AddGlass also hand out a record of inner parts, through which the
 * phases reach them without a search.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

// What is filled, poured from and drunk from.
public static partial class SmoothieMakerScene
{
    static SmoothieMakerBlender AddBlender(SceneObject counter, out Jar parts)
    {
        const float JarFoot = 196;
        // Begins 1500 above the lower edge; the ingredient phase is given CounterHeight, 350, as
        // the place where its entrance ends.
        var it = counter.Child("Blender").At(Anchor.Bottom, 0, 1500).Sized(460, 760).Scaled(BlenderScale).Touchable();
        it.Child("Base").At(Anchor.Bottom).Picture("smoothie/blender-base").With<ContactShadow>();
        var button = it.Child("Button").At(0, -272).Picture("smoothie/blender-button");
        var light = button.Child("Light").Picture("smoothie/blender-button-on").Off();
        var jar = it.Child("Jar").At(Anchor.Bottom, 0, JarFoot).Picture("smoothie/jar");
        var inside = Inside(jar, "smoothie/jar-mask");
        inside.Child("Blades").At(0, -222).Picture("smoothie/blades")
            .With(out RotateForever blades, turn => (turn.RotateAmount, turn.Enabled) = (900, false));
        var food = inside.Child("Food");
        var drink = AddDrink(inside);
        inside.Child("Bubbles").At(0, -200).Sized(240, 40)
            .With(out Particles bubbles, it => (it.Look, it.StartsAtOnce) = (Froth, false));
        // A child of the jar and not of the masked inside, so food dropping in from above the rim
        // is not cut off.
        var falling = jar.Child("Falling");
        jar.Child("Stream").At(0, 360).Picture("smoothie/pour", out var stream, SetUpStream);
        jar.Child("Shine").Picture("smoothie/jar-shine");
        parts = new(drink, food, falling, stream, button,
            Mouth: jar.Child("Mouth").At(0, 360),
            LidPlace: it.Child("Lid Place").At(Anchor.Bottom, 0, JarFoot + 562),
            DropZone: it.Child("Drop Zone").At(0, 60).Sized(820, 1100));

        var blender = new SmoothieMakerBlender
        {
            pouredLiquid = drink,
            blenderBladeAnimator = blades,
            bubbles = bubbles,
            light = light,
            leftHandSideOfBlend = new(-115, -180),
            rightHandSideOfBlend = new(115, 60),
        };
        it.With(blender);
        return blender;
    }

    static SmoothieMakerPitcher AddPitcher(SceneObject glassware)
    {
        var it = glassware.Child("Pitcher").At(230, -56).Picture("smoothie/jar").With<ContactShadow>().Touchable();
        var drink = AddDrink(Inside(it, "smoothie/jar-mask"));
        (drink.Level, drink.Foam) = (0.8f, 1);
        it.Child("Shine").Picture("smoothie/jar-shine");
        it.Child("Stars").Sized(460, 560)
            .With(out Particles stars, twinkles => (twinkles.Look, twinkles.StartsAtOnce) = (ParticleLook.Twinkle, false));
        var pitcher = new SmoothieMakerPitcher { drink = drink, hintingStars = stars };
        it.With(pitcher);
        return pitcher;
    }

    static SmoothieMakerGlass AddGlass(SceneObject place, out GlassParts parts)
    {
        // The parent is scaled, so the place is divided by that scale: -150 / 0.8 = -187.5 and -72
        // / 0.8 = -90, which the parent brings back to -150 and -72 on the counter.
        var (x, y) = (GlassPlace.X / GlassScale, GlassPlace.Y / GlassScale);
        var it = place.Child("Glass").At(x, y).Picture("smoothie/glass").With<ContactShadow>().Touchable();
        // It bends to the side from which the customer drinks.
        var straw = it.Child("Straw").At(-36, 96).Picture("smoothie/decor/straw").Off();
        straw.Transform.LocalScale = new(-1.5f, 1.5f, 1);
        var drink = AddDrink(Inside(it, "smoothie/glass-mask"));
        drink.Foam = 0.8f;
        it.Child("Shine").Picture("smoothie/glass-shine");
        it.Child("Decoration").At(104, 172).Plain(Colour.White, out var decoration).Off();
        parts = new(decoration, straw, it.Child("Drop Zone").Sized(620, 640));
        // The whole glass is what gets dragged. It starts locked and at scale 0, so it is out of
        // sight until a phase brings it in.
        var glass = new SmoothieMakerGlass { dragTransform = it, drink = drink, IsLocked = true };
        it.With(glass).Scaled(0);
        return glass;
    }

    /// <summary>What is cut off by the shape of a vessel.</summary>
    static SceneObject Inside(SceneObject vessel, string shape)
    {
        // The child takes the sprite's own size, so the shape is not stretched. The sprite must
        // exist, as its size is read at once.
        var sprite = Resources.Sprite(shape)!;
        return vessel.Child("Inside").Sized(sprite.Size.X, sprite.Size.Y).With<Mask>(mask => mask.Shape = sprite);
    }

    static SmoothieMakerDrink AddDrink(SceneObject inside)
    {
        var juice = inside.Child("Juice").Plain(Colour.White, out var image).With(out LevelLiquid surface);
        var head = juice.Child("Foam").At(Anchor.Top).Picture("smoothie/foam", out var foam);
        // It grows from the surface, some of it downwards.
        head.Transform.Pivot = new(0.5f, 0.6f);
        var drink = new SmoothieMakerDrink { juice = image, surface = surface, foam = foam };
        inside.With(drink);
        return drink;
    }

    static void SetUpStream(Image stream)
    {
        // With the pivot at the top edge, added height extends downwards from the spout; at height
        // 0 nothing shows yet.
        stream.Transform.Pivot = new(0.5f, 1);
        stream.Transform.Size = new(44, 0);
        stream.Fill = FillWay.Vertical;
    }

    /// <summary>
    /// DropZone belongs to the blender and, at 820 by 1100, is larger than its 460 by 760 box, so a
    /// near miss can count. The ingredient and blending phases both use it.
    /// </summary>
    readonly record struct Jar(SmoothieMakerDrink Drink, SceneObject Food, SceneObject Falling, Image Stream, SceneObject Button,
        SceneObject Mouth, SceneObject LidPlace, SceneObject DropZone);

    readonly record struct GlassParts(Image Decoration, SceneObject Straw, SceneObject DropZone);
}
