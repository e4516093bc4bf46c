using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>How a celebration looks. The end screen brings it into every activity.</summary>
public static class CelebrationDisplay
{
    const float Seconds = 2.4f;

    // Leaps are counted in units of the character's parent; in these, two of them lead from below the screen out at its top.
    const float StageScale = 1.5f;

    // The card swings over its place on the way in, and shall not touch the edge of the screen.
    const float CardScale = 0.92f;

    static readonly string[] Fruit = ["apple", "orange", "strawberry", "pear", "plum", "peach"];
    static readonly string[] Toys = ["dinosaur", "car", "teddy", "rocket", "train", "ball"];
    static readonly string[] Vegetables = ["tomato", "pumpkin", "pepper", "aubergine", "beetroot", "onion"];

    // Left of the card and right of it, so that nobody's face is hidden.
    static readonly float[] BalloonPlaces = [-900, 820, -640, 950, -780, 660, -520, 740, -960, 560, -700, 890];

    public static readonly Blueprint Blueprint = new("Celebration", Build);

    static void Build(SceneObject it)
    {
        it.With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.Celebration));
        var dim = it.Child("Dim").Stretched().Plain("#3a2b3380").Touchable()
            .With<CanvasGroup>(group => (group.Alpha, group.BlocksTouch) = (0, false));
        var balloons = it.Child("Balloons").With<BirthdayBalloonGroup>(group =>
            (group.balloonMoveTime, group.minDelay, group.maxDelay) = (1.9f, 0, 1));
        var card = it.Child("Card").With<CardTransition>(slide =>
            (slide.transitionTime, slide.easing, slide.concealPositionOffset) = (Seconds, Ease.OutBack, new(0, -1150, 0)));
        var stage = card.Child("Character").Scaled(StageScale);
        var front = it.Child("Front");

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
            bank.CongratsIntro = Sound(it, "CongratsIntro");
            bank.ZorlaCele = Sound(it, "ZorlaCele", ways: 3);
            bank.KeltoCele = Sound(it, "KeltoCele", ways: 3);
            bank.MrGribbleCele = Sound(it, "MrGribbleCele", ways: 3);
        });
    }

    static Blueprint OnCard(string name, string card) => new(name, it =>
        it.Child("Card").Picture("celebration/card-" + card).Scaled(CardScale / StageScale)
            .Child(name).At(Anchor.Bottom, 0, 100).Sized(620, 640).Figure(name));

    static Blueprint Jumping() => new("Mr.Gribble", it =>
        it.Child("Leap").At(0, 160).Scaled(1 / StageScale).Child("MrGribble").Sized(700, 660)
            .Figure("MrGribble", setUp: figure => figure.Skeleton?.Wear("shadow", "none")));

    static Blueprint Balloons(string name, string[] kinds) => new(name, it =>
    {
        for (var i = 0; i < BalloonPlaces.Length; i++)
            it.Child(kinds[i % kinds.Length]).At(BalloonPlaces[i], -840)
                .Picture("celebration/balloon/" + kinds[i % kinds.Length]);
    });

    static AudioSource Sound(SceneObject it, string name, int ways = 1) =>
        it.Child(name).Add<AudioSource>(source => source.Clip = SceneSounds.AnyWay("celebration/" + name, ways));
}
