using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TeaParty;

public enum TeaPartyMood { Crying, Sad, Happy, Cheer }

/// <summary>One guest: shows a mood, wears a hat, eats and drinks, dreams of something, and walks home with a balloon.</summary>
public sealed partial class TeaPartyCharacter : Component
{
    const string happy = "Idle Happy";
    const string sad = "Idle Sad";
    const string crying = "Idle Crying";
    const string cheer = "Cheer";
    const string eat = "Eat Food";
    const string drink = "Sip Drink";

    // Above what the body does.
    const int CheerTrack = 1;
    const int SpeechTrack = 2;

    const float BiteSeconds = 0.22f;
    const float SipSeconds = 1.5f;
    const float CheerSeconds = 1;
    const float SulkSeconds = 2.5f;

    /// <summary>Gives itself to all its pieces.</summary>
    public TeaPartyGameController controller = null!;

    public required string Name;
    public required SkeletonGraphic skeletonAnimation;
    public required Walker walker;
    public required Wobble wobble;
    public required Button button;

    // What is worn, held, or at the mouth.
    public required Image HatImage;
    public required Image BalloonImage;
    public required Image FoodImage;
    public required Image DrinksImage;

    // On the table.
    public required SceneObject Plate;
    public required Image PlateItemImage;
    public required Image DrinkItemImage;

    /// <summary>Where things are dropped for this guest.</summary>
    public required SceneObject Hitbox;

    public required SceneObject OnboardingTarget;
    public required TeaPartyRequestBubble requestBubble;

    public Sprite? requestedItem;

    /// <summary>Has been given something in this phase.</summary>
    public bool HasItem;

    /// <summary>The number of what was given last.</summary>
    public int ItemID = -1;

    public static Signal<TeaPartyCharacter> OnWalkComplete = new();
    public static Signal<TeaPartyCharacter> OnTapped = new();

    public TeaPartyMood Mood { get; private set; } = TeaPartyMood.Happy;

    public bool IsRequesting => requestedItem != null;

    protected override void OnCreate() => button.Clicked += Tickle;

    /// <summary>
    /// Takes all clothes from a skin, but for the hat: each guest is given one. Who has no such clothes keeps their own.
    /// </summary>
    public void DressFor(string skin)
    {
        var body = skeletonAnimation.Skeleton!;
        if (!body.HasSkin(skin))
        {
            Log.Warning($"{Name} has nothing to wear for \"{skin}\".");
            return;
        }
        body.SetSkin(skin);
        foreach (var slot in (string[])["hat", "fringe", "bow"])
            body.Wear(slot, "Normal");
    }

    // Moods

    public void SetMood(TeaPartyMood mood)
    {
        Mood = mood;
        UpdateMood();
    }

    public void DecrementMood() => SetMood((TeaPartyMood)Math.Max(0, (int)Mood - 1));

    public void UpdateMood() => PlayAnimation(Mood switch
    {
        TeaPartyMood.Crying => crying,
        TeaPartyMood.Sad => sad,
        TeaPartyMood.Happy => happy,
        _ => cheer,
    }, loop: true);

    /// <summary>Has got something else than what the dream was about.</summary>
    public void Wonder()
    {
        skeletonAnimation.AnimationState!.SetAnimation(CheerTrack, "surprise", false);
        skeletonAnimation.AnimationState.SetAnimation(0, happy, true);
    }

    public void CheerWithoutMood() => PlayAnimation(cheer, loop: false);

    public void PlayAnimation(string animation, bool loop)
    {
        var state = skeletonAnimation.AnimationState!;
        if (animation == cheer)
        {
            state.SetAnimation(0, happy, true);
            state.SetAnimation(CheerTrack, cheer, false);
            return;
        }
        state.ClearTrack(CheerTrack);
        state.SetAnimation(0, animation, loop);
    }

    public void Talk(float seconds) =>
        skeletonAnimation.AnimationState!.SetAnimation(SpeechTrack, "talk", true).EndTime = seconds;

    public void Hush() => skeletonAnimation.AnimationState!.ClearTrack(SpeechTrack);

    /// <summary>Something hovers in front of the guest, who can't wait for it.</summary>
    public void LookForward(bool to) => wobble.IsHovered = to;

    void Tickle()
    {
        Burst.At(skeletonAnimation.Object, Burst.Touch);
        if (IsRequesting)
            PressAnimation.SquashAndStretch(requestBubble.itemImage.Object);
        else if (!FoodImage.Object.ActiveSelf && !DrinksImage.Object.ActiveSelf)
            skeletonAnimation.AnimationState!.SetAnimation(CheerTrack, "giggle", false);
        OnTapped.Raise(this);
    }

    // Presents

    public void GiveHat(Sprite hat) => PutOn(HatImage, hat);

    public void GiveBalloon(Sprite balloon)
    {
        HasItem = true;
        PutOn(BalloonImage, balloon);
    }

    static void PutOn(Image image, Sprite sprite)
    {
        image.Sprite = sprite;
        image.Object.SetActive(true);
        Pop(image.Object);
    }

    static void Pop(SceneObject it)
    {
        it.Transform.UniformScale = 0;
        Tween.Scale(it, 1.05f, 0.15f).Ease(Ease.InOutSine);
        Tween.Scale(it, 1, 0.05f).After(0.15f).Ease(Ease.InOutSine);
    }

    // On the table

    /// <summary>A plate takes the place of the drink.</summary>
    public void SetPlateVisibility(bool visible)
    {
        Plate.SetActive(visible);
        if (!visible)
            return;
        Pop(Plate);
        SetDrinkVisibility(false);
    }

    /// <summary>The plate is empty until <see cref="SetPlateItem"/>.</summary>
    public void SetPlateItemVisibility(bool visible) => PlateItemImage.Object.SetActive(visible);

    public void SetPlateItem(Sprite item) => PutOn(PlateItemImage, item);

    public void SetDrinkVisibility(bool visible) => DrinkItemImage.Object.SetActive(visible);

    /// <summary>It takes the place of a plate.</summary>
    public void SetDrinkItem(Sprite item)
    {
        Plate.SetActive(false);
        PutOn(DrinkItemImage, item);
    }

    public void ConsumePlateDelayed(float delay) => Delay(delay, ConsumePlate);

    public void ConsumeDrinkDelayed(float delay) => Delay(delay, ConsumeDrink);

    /// <summary>Takes the food from the plate to the mouth and eats it up, bite by bite.</summary>
    public void ConsumePlate()
    {
        if (!PlateItemImage.Object.ActiveSelf)
            return;
        Take(PlateItemImage, FoodImage);
        PlayAnimation(eat, loop: false);
        Run(Bite(controller.ItemSprites[ItemID]));
    }

    public void ConsumeDrink()
    {
        if (!DrinkItemImage.Object.ActiveSelf)
            return;
        Take(DrinkItemImage, DrinksImage);
        PlayAnimation(drink, loop: false);
        Delay(SipSeconds, EmptyCup);
    }

    static void Take(Image from, Image to)
    {
        from.Object.SetActive(false);
        to.Sprite = from.Sprite;
        to.Object.SetActive(true);
    }

    IEnumerator<Wait> Bite(List<Sprite> frames)
    {
        foreach (var frame in frames)
        {
            FoodImage.Sprite = frame;
            yield return Wait.Seconds(BiteSeconds);
        }
        Vanish(FoodImage.Object, BiteSeconds);
    }

    void EmptyCup() => Vanish(DrinksImage.Object, 0.15f);

    static void Vanish(SceneObject it, float seconds) => Tween.Scale(it, 0, seconds).Ease(Ease.InBack).OnComplete(() =>
    {
        it.SetActive(false);
        it.Transform.UniformScale = 1;
    });

    // On foot

    public void WalkTo(Vector2 position, float time) =>
        walker.To(new(position.X, Transform.AnchoredY), time).OnComplete(() => OnWalkComplete.Raise(this));

    public IEnumerator<Wait> CheerAndWalkOff(Vector2 position, float time)
    {
        CheerWithoutMood();
        yield return Wait.Seconds(CheerSeconds);
        skeletonAnimation.AnimationState!.ClearTrack(CheerTrack);
        WalkTo(position, time);
    }

    // Dreams

    public void RequestItem(Sprite sprite)
    {
        requestedItem = sprite;
        requestBubble.SetSprite(sprite);
        requestBubble.Show();
    }

    /// <summary>Something was given, perhaps even what the guest dreamed of.</summary>
    public bool EndRequest(Sprite? given = null)
    {
        var isGranted = given == requestedItem;
        requestedItem = null;
        requestBubble.Hide();
        return isGranted;
    }

    /// <summary>Answers a request for dessert. Another one makes the guest sad for a while, and is taken all the same.</summary>
    public void GiveRequestedItem(Sprite given)
    {
        if (!IsRequesting)
            return;
        StopRoutines();
        if (given == requestedItem)
        {
            CheerWithoutMood();
            CompleteRequest();
            return;
        }
        PlayAnimation(sad, loop: true);
        Delay(SulkSeconds, GiveIn);
    }

    void GiveIn()
    {
        PlayAnimation(happy, loop: true);
        CompleteRequest();
    }

    void CompleteRequest()
    {
        EndRequest();
        controller.DessertRequestCompleted(this);
    }
}
