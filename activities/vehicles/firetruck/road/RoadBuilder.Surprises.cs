/*
 * Builds the surprises of town and countryside. A builder method makes a scene object that is
 * switched off, puts figures and pictures into it, and hands it to Add with a filled-in
 * FiretruckCollectible; Add gives it a touch area and attaches the component.
 * FiretruckSpawner.SetCollectibleSpawned later switches the object on and calls Init. Where the
 * plain FiretruckCollectible serves, the reaction is hooked to OnCollected after Add; the others
 * have a class of their own.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>The surprises, each with its place at the road.</summary>
sealed partial class RoadBuilder
{
    /// <summary>
    /// A call builds new scene objects for the whole list. Gribble is built twice because a
    /// surprise has one AreaType.
    /// </summary>
    List<FiretruckCollectible> Surprises() =>
    [
        Barbecue(), OdreyInBush(), Cat(), Flowers(), Bin(), Garden(), Party(), Restaurant(),
        Gribble(FiretruckAreaType.City), Gribble(FiretruckAreaType.Countryside),
    ];

    /// <summary>Its parts are drawn together, whatever stands around.</summary>
    SceneObject Scenery(string name, float x) => Place(name, x, 0).With<SortingGroup>().Off();

    /// <summary>
    /// Gives the surprise back in its own type, so that a caller can still hook handlers to it.
    /// </summary>
    static T Add<T>(SceneObject it, T surprise, float width = 3, float height = 3) where T : FiretruckCollectible
    {
        // Small hands on a wide screen.
        const float wideColliderScale = 1.25f;
        // The touch area is a quarter larger than asked for: the usual 3 by 3 becomes 3.75 by
        // 3.75.
        Reach(it, width * wideColliderScale, height * wideColliderScale);
        // A long ride meets most of them again.
        surprise.Respawnable = surprise is not (FiretruckMrGribble or FiretruckPellam);
        it.With(surprise);
        return surprise;
    }

    FiretruckCollectible Barbecue()
    {
        var it = Scenery("Barbecue", -6.4f);
        var cook = Person(it, "Bramwick", x: -0.9f);
        Stand(it, "firetruck/barbecue", 1.8f, x: 0.7f);
        var smoke = it.Child("Smoke").Emits(ParticleLook.DustPuff with { Rate = 9, Duration = 2, Gravity = -160 },
            startsAtOnce: false);
        // Above the grill, which stands at the same x of 0.7, and a little below its height of
        // 1.8.
        smoke.Transform.LocalPosition = new(0.7f, 1.6f, 0);
        var barbecue = Add(it, new FiretruckCollectible
        {
            Controller = truck,
            Type = FiretruckCollectibleType.BBQ, AreaType = FiretruckAreaType.Countryside, anim = cook, animName = "cheer",
            animLoop = true,
        });
        barbecue.OnCollected += barbecue.BBQInteract;
        // The smoke does not start by itself, so without this handler none would rise.
        barbecue.OnCollected += smoke.Get<Particles>()!.Play;
        return barbecue;
    }

    FiretruckCollectible OdreyInBush()
    {
        var it = Scenery("Odrey in her Bush", 6.6f);
        var odrey = Person(it, "Odrey", "peek");
        odrey.Transform.LocalPosition = new(0, 0.3f, 0);
        Stand(it, "library/plants/bush", 1.7f);
        return Add(it, new FiretruckOdreyBush
        {
            Controller = truck,
            Type = FiretruckCollectibleType.OdreyBush, AreaType = FiretruckAreaType.Countryside, anim = odrey, animName = "found",
        });
    }

    /// <summary>
    /// Place 0, 0 does not matter: IsChildOfAMovable makes the spawner wait for the next tree on
    /// the right, and PutCatInto then makes the cat its child and sets the position.
    /// </summary>
    FiretruckCollectible Cat()
    {
        var it = Place("Pellam", 0, 0).Off();
        var shadow = it.Child("Shadow").Picture("ui/shadow").Sized(150, 28).Scaled(FigureScale);
        var cat = Person(it, "Pellam");
        // The figure wears no shadow of its own, since in the tree none may show; FiretruckPellam
        // shows the separate one when the cat has landed.
        cat.Skeleton!.Wear("shadow", Skeleton.Nothing);
        return Add(it, new FiretruckPellam
        {
            Controller = truck,
            Type = FiretruckCollectibleType.Pellam, AreaType = FiretruckAreaType.Countryside, IsChildOfAMovable = true,
            Shadow = shadow, anim = cat, animName = "jump",
        }, 1.8f, 2);
    }

    FiretruckCollectible Flowers()
    {
        var it = Scenery("Flower Bed", -6.4f);
        var (stems, blossoms) = (new List<SceneObject>(), new List<SceneObject>());
        string[] colours = ["red", "yellow", "violet", "pink"];
        for (var i = 0; i < 9; i++)
        {
            // Nine flowers stand from x = -2 to 2, half a unit apart, tall and short by turns. A
            // blossom sits 0.35 below the height of its stem, at 1.15 or 0.75, and after four the
            // colours start again, so the ninth is red. Stem and blossom of one flower have the
            // same index in both lists.
            var (x, height) = ((i - 4) * 0.5f, i % 2 == 0 ? 1.5f : 1.1f);
            stems.Add(Stand(it, "firetruck/stem", height, x));
            blossoms.Add(Stand(it, "firetruck/blossom-" + colours[i % colours.Length], 0.7f, x, height - 0.35f));
        }
        // Only a point, up and to the left of the bed, given to the flowers as their target.
        var wind = it.Child("Wind");
        wind.Transform.LocalPosition = new(-2, 6, 0);
        return Add(it, new FiretruckFlowers
        {
            Controller = truck,
            Type = FiretruckCollectibleType.Flowers, AreaType = FiretruckAreaType.Countryside, flowers = blossoms, stems = stems,
            target = wind,
        }, 4.4f, 2);
    }

    /// <summary>
    /// The bin must stay at x = 0, as FiretruckGarbage moves rubbish and lid to local x = 0. Where
    /// the two stand here, 1.3 to either side, is where its Init puts them back. The lid comes to
    /// rest at 1.66, just under the bin's height of 1.7.
    /// </summary>
    FiretruckCollectible Bin()
    {
        var it = Scenery("Bin", -5.8f);
        var bin = Stand(it, "firetruck/bin", 1.7f);
        var rubbish = Stand(it, "firetruck/rubbish", 0.85f, x: 1.3f);
        var lid = Stand(it, "firetruck/bin-lid", 0.5f, x: -1.3f);
        return Add(it, new FiretruckGarbage
        {
            Controller = truck,
            Type = FiretruckCollectibleType.Garbage, AreaType = FiretruckAreaType.City, garbage = rubbish, lid = lid,
            binFront = bin,
        }, 3.4f, 2);
    }

    FiretruckCollectible Garden()
    {
        var it = Scenery("Oldrik's Garden", 6.6f);
        Stand(it, "library/things/fence", 1.2f);
        var oldrik = Person(it, "Oldrik", "water", x: 0.8f);
        Stand(it, "library/plants/tulip", 0.9f, x: -0.2f);
        Stand(it, "library/vegetables/pumpkin", 0.7f, x: -1);
        Stand(it, "library/plants/tulip", 0.9f, x: -1.8f);
        var garden = Add(it, new FiretruckCollectible
        {
            Controller = truck,
            Type = FiretruckCollectibleType.OldrikGarden, AreaType = FiretruckAreaType.Countryside, anim = oldrik,
            idleName = "water", animName = "Wave", animLoop = true,
        }, 4, 3);
        // Hooked up only after Add, because the handler is a method of the surprise itself and
        // needs the finished object.
        garden.OnCollected += garden.Greet;
        return garden;
    }

    FiretruckCollectible Party()
    {
        var it = Scenery("Party", 6.2f);
        var balloons = new List<SceneObject>();
        var children = new List<SkeletonGraphic>();
        foreach (var (who, x) in new[] { ("Corvel", -1.5f), ("Kelto", 0), ("Ulwin", 1.5f) })
        {
            // The picture is found by the child's name in small letters, so a new child needs a
            // balloon picture named after it. The balloon hangs 0.55 to the right of its child:
            // for -1.5 that is -0.95.
            balloons.Add(Stand(it, "firetruck/balloon-" + who.ToLowerInvariant(), 1.9f, x + 0.55f, 1.1f));
            children.Add(Person(it, who, "happy", x));
        }
        return Add(it, new FiretruckPartyKids
        {
            Controller = truck,
            Type = FiretruckCollectibleType.TeaPartyKids, AreaType = FiretruckAreaType.City, balloons = balloons,
            children = children,
        }, 4.6f, 3);
    }

    FiretruckCollectible Restaurant()
    {
        var it = Scenery("Restaurant Sign", -5.8f);
        var sign = Stand(it, "firetruck/restaurant-sign", 3.4f, x: 0.9f);
        var cook = Person(it, "Ysolde", "idle", x: -0.9f);
        var restaurant = Add(it, new FiretruckCollectible
        {
            Controller = truck,
            Type = FiretruckCollectibleType.RestaurantSign, AreaType = FiretruckAreaType.City, anim = cook, animName = "Wave",
            animLoop = true,
        }, 3.4f, 3.4f);
        restaurant.OnCollected += restaurant.Greet;
        // Shakes the sign alone, not the whole scenery, so the cook beside it keeps still.
        restaurant.OnCollected += () => Wobble.Shake(sign);
        return restaurant;
    }

    /// <summary>
    /// The x of 0 is only for building: Init puts him at -9 in the countryside, to cross to the
    /// right, and at 9 in town, to cross to the left. The area therefore chooses his direction too.
    /// </summary>
    FiretruckCollectible Gribble(FiretruckAreaType area)
    {
        var it = Scenery("Mr Gribble", 0);
        return Add(it, new FiretruckMrGribble
        {
            Controller = truck,
            Type = FiretruckCollectibleType.MrGribble, AreaType = area, anim = Person(it, "MrGribble", "leap"), idleName = "leap",
            animName = "jump-laugh",
        }, 2.4f, 3);
    }
}
