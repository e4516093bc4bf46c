/*
 * Builds the celebration overlay as a blueprint, which CongratulationsScreen then runs and
 * CongratulationsSoundBank gives its sounds. Build stacks a dim layer, the rising balloons, the
 * card and a front layer, and hands them to the screen component. Characters and their balloons
 * are passed on only as blueprints, which the screen copies in for a celebration and destroys at
 * its end.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>How a celebration looks. The end screen brings it into every activity.</summary>
public static class CelebrationDisplay
{
    const float CardScale = 0.62f;

    static readonly string[] Fruit = ["apple", "orange", "strawberry", "pear", "plum", "peach"];
    static readonly string[] Toys = ["dinosaur", "car", "teddy", "rocket", "train", "ball"];
    static readonly string[] Vegetables = ["tomato", "pumpkin", "pepper", "aubergine", "beetroot", "onion"];

    static readonly float[] BalloonPlaces = [-920, 300, -380, 860, 40, 580, -200, 940, 440, -640, 160, 720];

    public static readonly Blueprint Blueprint = new("Celebration", Build);

    static void Build(SceneObject it)
    {
        it.With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.Celebration));
        // Starts clear and lets touches through, so the game below stays playable until
        // PlaySequence blocks touches and later fades this in.
        var dim = it.Child("Dim").Stretched().Plain("#3a2b3312").AnswersWhereTapped("games/pop2", Burst.Touch)
            .With<CanvasGroup>(group => (group.Alpha, group.BlocksTouch) = (0, false));
        var balloons = it.Child("Balloons").With<BirthdayBalloonGroup>(group =>
            group.pop = it.Sound("games/pop"));
        var card = it.Child("Card").With<CardTransition>(slide =>
            (slide.transitionTime, slide.easing, slide.concealPositionOffset) = (0.7f, Ease.OutBack, new(0, -1000, 0)));
        var stage = card.Child("Character");
        var front = it.Child("Front");

        // One index reads characters, props and CharacterAnimationNames, in the order of
        // CharacterType: 1 gives Kelto, the toys and "laugh". Reordering one list alone would mix
        // them up.
        it.With(new CongratulationsScreen
        {
            characters = [OnCard("Zorla", "zorla"), OnCard("Kelto", "kelto"), Jumping()],
            props = [Balloons("FruitBalloons", Fruit), Balloons("KeltoToyBalloons", Toys),
                Balloons("VeggieBalloons", Vegetables)],
            CharacterAnimationNames = ["laugh", "laugh", "jump-laugh"],
            bgFade = dim.Get<CanvasGroup>(),
            balloonGroups = [balloons.Get<BirthdayBalloonGroup>()!],
            characterTransition = card.Get<CardTransition>()!,
            characterParent = stage,
            propsBackParent = balloons,
            propsFrontParent = front,
        });
        it.With<CongratulationsSoundBank>(bank =>
        {
            bank.CongratsIntro = it.Music("celebration/CongratsIntro", loops: false);
            bank.CongratsOutro = Sound(it, "CongratsOutro");
            bank.ZorlaCele = Sound(it, "ZorlaCele", ways: 3);
            bank.KeltoCele = Sound(it, "KeltoCele", ways: 3);
            bank.MrGribbleCele = Sound(it, "MrGribbleCele", ways: 3);
        });
    }

    /// <summary>
    /// The figure hangs below the card's picture, so it shrinks and tilts with it: 760 units become
    /// about 471.
    /// </summary>
    static Blueprint OnCard(string name, string card) => new(name, it =>
        it.Child("Card").At(0, -262).Picture("celebration/card-" + card).Scaled(CardScale).Turned(4)
            .Child(name).At(Anchor.Bottom, 0, 90).Sized(760, 760).Figure(name));

    /// <summary>
    /// The dot matters: CongratulationsScreen compares this name to decide who jumps, and the sound
    /// bank to pick the voice.
    /// </summary>
    static Blueprint Jumping() => new("Mr.Gribble", it =>
        it.Child("Leap").Child("MrGribble").Sized(700, 660)
            .Figure("MrGribble", setUp: figure => figure.Skeleton?.Wear("shadow", "none")));

    static Blueprint Balloons(string name, string[] kinds) => new(name, it =>
    {
        // Twelve places share six kinds, so each comes twice: place 7, at 940, gets kind 1 again.
        // From -840 the group's rise of 1680 ends at 840, with Screen.Beyond added at both ends.
        for (var i = 0; i < BalloonPlaces.Length; i++)
            it.Child(kinds[i % kinds.Length]).At(BalloonPlaces[i], -840 - Screen.Beyond)
                .Picture("celebration/balloon/" + kinds[i % kinds.Length]);
    });

    /// <summary>
    /// The name serves both the child object and the path of its clip.
    /// </summary>
    static AudioSource Sound(SceneObject it, string name, int ways = 1) =>
        it.Child(name).Add<AudioSource>(source => source.Clip = SceneSounds.AnyWay("celebration/" + name, ways));
}
