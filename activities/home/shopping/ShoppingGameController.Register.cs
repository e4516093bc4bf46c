using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>The register: the goods ride in, one kind after the other, and the child says how many there are.</summary>
public sealed partial class ShoppingGameController
{
    const float SecondsToAccept = 1;

    /// <summary>Those that the child has touched in this row, to count them.</summary>
    readonly List<ShoppingItemController> countedAloud = [];

    bool checkoutAcceptingAnswers;

    /// <summary>The line whose goods are on the belt.</summary>
    int checkoutChallengeIndex;

    public required ShoppingCheckout checkoutMachine;
    public required ShoppingCheckoutTable checkoutTable;

    /// <summary>Where rows wait to be counted.</summary>
    public required SceneObject CheckoutgoToPos;

    /// <summary>Where they are gone.</summary>
    public required SceneObject CheckoutgoToEndPos;

    /// <summary>The goods of each line, for packing.</summary>
    public List<List<SceneObject>> ItemGroups { get; } = [];

    public static Signal OnCorrectRegisterEntry = new();
    public static Signal OnIncorrectRegisterEntry = new();

    /// <summary>Asks how many there are; carries the spoken name of the goods.</summary>
    public static Signal<SoundClip> OnRegisterChallengeAudioRequest = new();

    /// <summary>Asks for a number and a name, as in "three apples".</summary>
    public static Signal<int, SoundClip> OnItemAudioRequest = new();

    /// <summary>
    /// A number to be said aloud: how far the child has counted, by filling the cart or touching what lies on the belt, or which
    /// wrong key it has pressed.
    /// </summary>
    public static Signal<int> OnNumberVO = new();

    void StartCheckout()
    {
        StartNextPhase(0);
        ShowCheckout();
    }

    void ShowCheckout()
    {
        background.Sprite = registerBackground ?? background.Sprite;
        onboardingCanvas.SetActive(false);
        mCheckoutCanvas.SetActive(true);
        checkoutMachine.OnButtonClick += ValidadeCheckOut;
        CheckOutNextChallenge();
        Guide(PressNumber, AskHowMany);
    }

    void CheckOutNextChallenge()
    {
        mistakes = 0;
        checkoutTable.OnFinished -= CheckOutNextChallenge;
        if (checkoutChallengeIndex >= CurrentLevel.challenges.Count)
        {
            const float SecondsToPack = 3;
            StartNextPhase(SecondsToPack);
            return;
        }
        checkoutTable.SetGoToAndEndPositionsX(CheckoutgoToPos.Transform.X, CheckoutgoToEndPos.Transform.X);
        var line = CurrentLevel.challenges[checkoutChallengeIndex];
        List<SceneObject> row = [.. Enumerable.Range(0, line.amount)
            .Select(_ => CreateItem(checkoutTable.Object, line.item.id, line.item.Item).Object)];
        ItemGroups.Add(row);
        countedAloud.Clear();
        checkoutTable.PlaceItems(row);
        if (checkoutChallengeIndex > 0)
            AskHowMany(line);
        Delay(SecondsToAccept, AllowCheckoutAnswers);
    }

    void AskHowMany(ShoppingGameChallenge line)
    {
        if (NameOf(line, amount: 2) is { } name)
            OnRegisterChallengeAudioRequest.Raise(name);
    }

    void AskHowMany()
    {
        if (checkoutAcceptingAnswers)
            AskHowMany(CurrentLevel.challenges[checkoutChallengeIndex]);
    }

    void AllowCheckoutAnswers() => checkoutAcceptingAnswers = true;

    Way? PressNumber() => checkoutAcceptingAnswers
        ? new Way.Tap(checkoutMachine.GetKey(CurrentLevel.challenges[checkoutChallengeIndex].amount))
        : null;

    void ValidadeCheckOut(int number)
    {
        if (!checkoutAcceptingAnswers)
            return;
        var line = CurrentLevel.challenges[checkoutChallengeIndex];
        if (number != line.amount)
        {
            Wobble.Shake(checkoutMachine.recieptText.Object);
            OnNumberVO.Raise(number);
            OnIncorrectRegisterEntry.Raise();
            CountMistake();
            return;
        }
        PlayNumberAndItemAudio(line);
        checkoutChallengeIndex++;
        checkoutTable.OnFinished += CheckOutNextChallenge;
        checkoutTable.Correct();
        checkoutAcceptingAnswers = false;
        Burst.At(checkoutMachine.recieptText.Object);
        OnCorrectRegisterEntry.Raise();
    }

    public void PlayNumberAndItemAudio(ShoppingGameChallenge challenge)
    {
        if (NameOf(challenge, challenge.amount) is { } name)
            OnItemAudioRequest.Raise(challenge.amount, name);
    }

    /// <summary>Each thing that the child touches on the belt gets the next number, and keeps it.</summary>
    void CountAloud(ShoppingItemController item)
    {
        if (activePhase is not { Type: ShoppingPhaseType.CashRegister } || !checkoutAcceptingAnswers)
            return;
        if (!countedAloud.Contains(item))
            countedAloud.Add(item);
        OnNumberVO.Raise(countedAloud.IndexOf(item) + 1);
    }
}
