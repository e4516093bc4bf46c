/*
 * Shows one message at a time on its canvas and tells the caller how it was closed. ShowPopUp
 * keeps the callback, fits the buttons to the message and reveals the panel. A button then leads
 * to Conceal, and when the panel's movement has ended ConcealComplete switches the canvas off and
 * calls back. Successive messages share the same buttons, so SetUp gives them their words and
 * handlers anew for each message. OnCreate has to publish the instance, and OnStart has to listen
 * to the transition, before a message can run its full course.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>The screen on which messages for grown-ups come.</summary>
public sealed class PopUpController : Component
{
    /// <summary>
    /// Counted in starts of the app: InAppEventTriggerController takes one off at each Initialize
    /// and lets a message come again at 0 or below, so 10000 starts stand for never.
    /// </summary>
    const int NeverAgain = 10000;

    readonly SFXAsset buttonSound = new(ParentPage.ButtonSound);
    Action<bool>? popUpCompleteCallback;
    /// <summary>
    /// Set by Conceal and read by ConcealComplete, since the callback has to wait until the panel
    /// has gone.
    /// </summary>
    bool popUpActionTaken;

    public required Button soloAction;
    public required Button actionOne;
    public required Button actionTwo;
    public required Button textActionOne;
    public required Button textActionTwo;
    public required Image backgroundImage;
    public required AudioSource displayAudio;

    /// <summary>Brings the panel.</summary>
    public required Transition transition;

    /// <summary>Brings what lies behind it.</summary>
    public required Transition bgTransition;

    public static PopUpController? instance { get; private set; }

    static AppController App => AppController.Instance!;

    protected override void OnCreate()
    {
        // The first living controller stays in charge. A later one removes its own object and
        // returns before it can replace the instance.
        if (instance.Exists() && instance != this)
        {
            Enabled = false;
            Object.Destroy();
            return;
        }
        instance = this;
        Object.KeepAcrossScenes();
    }

    protected override void OnStart()
    {
        transition.concealCompleted += ConcealComplete;
        Get<Canvas>()!.Enabled = false;
    }

    /// <param name="onClosed">Hears whether a button led somewhere else.</param>
    public void ShowPopUp(PopUpDataObject? popUp, Action<bool> onClosed)
    {
        // A message without a picture is refused just like a missing one. The callback is not
        // called then, so DisplayPopUpList goes no further down its list.
        if (popUp?.backingImage == null)
        {
            Log.Warning("PopUpController :: Pop up data is null, won't show pop up.");
            return;
        }
        popUpCompleteCallback = onClosed;
        LayOutButtons(popUp);
        backgroundImage.Sprite = ContentPictures.FetchSprite(popUp.backingImage);
        // Without a sprite the image is switched off, and the message still comes with its
        // buttons.
        backgroundImage.Enabled = backgroundImage.Sprite != null;
        ContentSounds.Fetch(popUp.displayAudio, clip =>
        {
            displayAudio.Clip = clip;
            displayAudio.Play();
        });
        // Stands outside the sound's callback, so the panel does not depend on a clip having
        // arrived.
        Reveal();

        // Counted before the report is put together, so that the reported count includes this
        // showing.
        App.PlayerPrefsManager.IncreasePopUpSeenCount(popUp.Id);
        LogEvent("Pop Up Revealed", ("ID", popUp.Id),
            ("Seen Count", App.PlayerPrefsManager.GetPopUpSeenCount(popUp.Id).ToString()),
            ("Trigger", popUp.triggerEvent),
            ("Action Type 1", popUp.actionType1), ("Action Label 1", popUp.actionText1), ("Action Value 1", popUp.actionValue1),
            ("Action Type 2", popUp.actionType2), ("Action Label 2", popUp.actionText2), ("Action Value 2", popUp.actionValue2));
    }

    void LayOutButtons(PopUpDataObject popUp)
    {
        // The second action's type decides the layout: "hide" leaves the solo button alone,
        // whatever action2IsText says. With type "exit" and action2IsText set, the two text
        // buttons show; with type "exit" and no such wish, the two ordinary ones.
        var hasOne = popUp.actionType2 == "hide";
        var hasTexts = !hasOne && popUp.action2IsText;
        foreach (var (button, isShown) in new[]
        {
            (soloAction, hasOne), (actionOne, !hasOne && !hasTexts), (actionTwo, !hasOne && !hasTexts),
            (textActionOne, hasTexts), (textActionTwo, hasTexts),
        })
        {
            button.Object.SetActive(isShown);
        }

        var first = (Type: popUp.actionType1, Value: popUp.actionValue1, Label: popUp.actionText1,
            Kills: popUp.action1KillsPopUp);
        SetUp(popUp, hasOne ? soloAction : hasTexts ? textActionOne : actionOne, hasOne ? "SoloButton" : "LeftButton", first);
        if (hasOne)
            return;
        var second = hasTexts ? textActionTwo : actionTwo;
        SetUp(popUp, second, "RightButton", (popUp.actionType2, popUp.actionValue2, popUp.actionText2, popUp.action2KillsPopUp));
        // A colour that can't be parsed leaves the words and the line under them as they are.
        if (hasTexts && Colour.Parse(popUp.action2TextColor) is { } colour)
        {
            second.Object.Find<Text>()!.Colour = colour;
            second.Object.FindChild("Line")!.Get<Image>()!.Colour = colour;
        }
    }

    void SetUp(PopUpDataObject popUp, Button button, string place,
        (string? Type, string? Value, string? Label, bool Kills) action)
    {
        button.Object.Find<Text>()!.Content = action.Label ?? "";
        // Has to come before the handlers below, because it calls Forget on the button before
        // adding the action itself.
        SetUpButtonAction(button, action.Type, action.Value);
        // Whoever reads the reports finds the note before them for a message with one answer, and after them for the others.
        if (button == soloAction)
            button.Clicked += Note;
        button.Clicked += Report;
        if (button != soloAction)
            button.Clicked += Note;

        void Note()
        {
            if (!action.Kills)
                return;
            Log.Info($"Don't ever show Pop Up {popUp.Id} again");
            // Overwrites the triggerFrequency that DisplayPopUp stored just before the message was
            // shown.
            App.PlayerPrefsManager.SetPopUpCoolDown(popUp.Id, NeverAgain);
        }

        void Report() => LogEvent("Pop Up Concealed", ("ID", popUp.Id), ("Trigger", popUp.triggerEvent), ("Button", place),
            ("Action Type", action.Type), ("Action Label", action.Label), ("Action Value", action.Value));
    }

    /// <summary>Gives a button the one thing that it does.</summary>
    public void SetUpButtonAction(Button button, string? type, string? value)
    {
        button.Forget();
        button.Clicked += () =>
        {
            buttonSound.Play(1);
            switch (type)
            {
                case "exit":
                    // False lets DisplayPopUpList go on to its next message; the types that lead
                    // elsewhere pass true, which ends the list.
                    Conceal(false);
                    break;
                case "scene":
                    Conceal(true);
                    ZorlaAppController.Instance!.JumpToScene(value ?? "");
                    break;
                case "activity":
                    Conceal(true);
                    ZorlaAppController.Instance!.NavigateToActivityScene(
                        string.IsNullOrWhiteSpace(value) ? null : App.DataManager.GetActivityDataObject(value), false, false);
                    break;
                case "web_address":
                    // The message is concealed inside the callback, so it stays up while the age
                    // gate is asking.
                    App.ParentalAgeGate.OrNone()?.RevealForOneTimeVerification(() =>
                    {
                        Conceal(true);
                        Browser.Open(value ?? "");
                    }, null);
                    break;
            }
        };
    }

    public void ExitButtonPressed()
    {
        Conceal(false);
        LogEvent("Pop Up Concealed", ("Button", "Exit"));
    }

    public void Reveal()
    {
        Get<Canvas>()!.Enabled = true;
        transition.Reveal();
        bgTransition.Reveal();
    }

    public void Conceal(bool closedByAction)
    {
        popUpActionTaken = closedByAction;
        displayAudio.Stop();
        // This transition alone reports its end to ConcealComplete. PopUpScreen gives it 0.5
        // seconds and the veil 0.3, so the veil has its time before the canvas goes off.
        transition.Conceal();
        bgTransition.Conceal();
    }

    void ConcealComplete()
    {
        // Switched off before the callback, which may show the next message at once and switch the
        // canvas on again.
        Get<Canvas>()!.Enabled = false;
        popUpCompleteCallback?.Invoke(popUpActionTaken);
    }

    /// <summary>
    /// Names must differ within one event, or ToDictionary throws. A missing or empty value is sent
    /// as the word "null".
    /// </summary>
    static void LogEvent(string name, params (string Name, string? Value)[] values) => App.AnalyticsManager.LogEvent(name,
        values.ToDictionary(value => value.Name, value => string.IsNullOrEmpty(value.Value) ? "null" : value.Value),
        AnalyticsEventType.GameActivity);
}
