using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Builds dialogs that a child understands without reading: somebody who says it, a sign that shows it, and a large way on. Words
/// are for grown-ups and may be left out.
/// </summary>
/// <remarks>
/// The first answer is the one that a child should find. It is large, does no harm, and belongs to the back key, too.
/// </remarks>
/// <param name="Sign">A picture about as large as a button, such as "ui/button/no-network".</param>
/// <param name="Voice">The spoken line, as in "dialogs/offline"; empty for none.</param>
public sealed record Dialog(
    string Name, string Sign, string Voice, string Speaker = "Zorla", string Pose = "talk", string Title = "", string Words = "")
{
    /// <summary>For words that are written only when the dialog shows: it keeps their place.</summary>
    public const string Later = " ";

    const float FadeSeconds = 0.3f;
    const float BodySeconds = 0.5f;
    const float LargeAnswer = 1.5f;

    /// <summary>A dialog that is made each time it comes, with its answers, each with its picture.</summary>
    public Blueprint Make<T>(params (string Name, string Picture, Func<T, Action> Does)[] answers)
        where T : ModalController, new() => new(Name, it => Build(it, new T { destroyOnComplete = true }, answers));

    /// <summary>The same for a dialog that stands in a scene and is shown again and again.</summary>
    public void Build<T>(SceneObject it, T modal, params (string Name, string Picture, Func<T, Action> Does)[] answers)
        where T : ModalController
    {
        it.With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.Dialog)).With<CanvasGroup>();
        var veil = it.Child("Veil").Stretched().Plain("#3a2b3399", 0).Touchable().With<CanvasGroup>()
            .With<FadeTransition>(fade => fade.transitionTime = FadeSeconds);
        // It begins unseen, as its transition cannot hide it at once.
        var body = it.Child("Body").Sized(1180, 760)
            .With<CanvasGroup>(group => (group.Alpha, group.BlocksTouch) = (0, false))
            .With<AccountModalTransition>(way => (way.startConcealed, way.transitionTime) = (false, BodySeconds));
        body.Child("Panel").At(0, -6).Picture("dialogs/panel").AnswersWhereTapped("games/pop", Burst.Touch);

        var speaker = body.Child(Speaker).At(-370, -60).Sized(320, 520).Figure(Speaker, Pose);
        var (height, size) = (Title, Words) switch
        {
            ("", "") => (130, 2.1f),
            ("", _) => (170, 1.7f),
            _ => (215, 1.2f),
        };
        var sign = body.Child("Sign").At(170, height).Picture(Sign).Scaled(size);
        body.Child("Title").At(170, 60).Sized(660, 70).Label(Title, 52, Palette.Ink, text => text.Weight = FontWeight.SemiBold);
        body.Child("Words").At(170, -30).Sized(660, 110).Label(Words, 36, Palette.SoftInk, text => text.ShrinksToFit = true);

        var row = body.Child("Answers").At(170, -210).With<Row>(row => (row.Spacing, row.Alignment) = (70, Anchor.Center))
            .Sized(700, 240);
        foreach (var (name, picture, does) in answers)
        {
            var large = row.Children.Count == 0;
            var answer = row.Child(name).Sized(160 * (large ? LargeAnswer : 1), 160 * (large ? LargeAnswer : 1));
            answer.Picture(picture).OnTap(does(modal));
            if (large)
                answer.With<AndroidBackButtonDelegate>();
        }
        it.With(modal);
        var voice = Voice == "" ? null : new DialogVoice(new(Voice), veil.Get<Transition>()!);
        if (voice != null)
            it.With(voice);
        foreach (var asked in (SceneObject[])[speaker, sign])
            asked.Touchable().AnswersTap("games/pop").Get<EventTrigger>()!.On(PointerKind.Click, _ => voice?.Repeat());
    }
}
