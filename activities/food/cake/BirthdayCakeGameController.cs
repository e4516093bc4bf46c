using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>
/// A birthday cake from the first egg to the last candle: Zorla comes, everything is stirred in the bowl, poured into the tin,
/// baked, and decorated for as long as the child likes. Who leaves before that finds the cake as it was. Each stage has a group
/// of objects that is on only then; a stage begins when its group is first shown.
/// </summary>
public sealed class BirthdayCakeGameController : TemplateGame
{
    /// <summary>For the cake to rise, behind an oven without a timer.</summary>
    const float SecondsToBake = 3;

    bool isCelebrating;

    public SceneObject? introGroupSceneObject;
    public SceneObject? mixingGroupSceneObject;
    public SceneObject? pouringGroupSceneObject;
    public SceneObject? timerGroupSceneObject;
    public SceneObject? decoratingGroupSceneObject;

    /// <summary>Holds the drawers with everything to decorate with.</summary>
    public SceneObject? decoratingToolDrawer;

    protected override void StartListening()
    {
        base.StartListening();
        BirthdayCakeIntroStage.StageComplete += ContinueFromIntroStage;
        BirthdayCakeMixingStage.StageComplete += ContinueFromMixingStage;
        BrithdayCakePouringStage.StageComplete += ContinueFromPouringStage;
        BirthdayCakeTimerStage.StageComplete += ContinueFromTimerStage;
        BirthdayCakeOvenStage.StageComplete += ContinueFromOvenStage;
        BirthdayCakeDecorationStage.StageComplete += ContinueFromDecorationStage;
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (KeptCake.Reached == KeptCake.Stage.Decorating)
            Decorate();
        else
            Show(introGroupSceneObject, withHint: false);
        if (hintButton.Exists())
            EnableHintButton();
    }

    public void ContinueFromIntroStage()
    {
        switch (KeptCake.Reached)
        {
            case KeptCake.Stage.Pouring:
                ContinueFromMixingStage();
                break;
            case KeptCake.Stage.Baking:
                ContinueFromPouringStage();
                break;
            default:
                Show(mixingGroupSceneObject, withHint: true);
                break;
        }
    }

    public void ContinueFromMixingStage()
    {
        KeptCake.Reached = KeptCake.Stage.Pouring;
        Show(pouringGroupSceneObject, withHint: true);
    }

    public void ContinueFromPouringStage()
    {
        KeptCake.Reached = KeptCake.Stage.Baking;
        Show(timerGroupSceneObject, withHint: true);
    }

    public void ContinueFromTimerStage() => Decorate();

    public void ContinueFromOvenStage() => Delay(SecondsToBake, Decorate);

    public void ContinueFromDecorationStage()
    {
        if (isCelebrating)
            return;
        isCelebrating = true;
        KeptCake.Forget();
        CelebrateAndEnd((int)CongratulationsScreen.CharacterType.Kelto);
    }

    public static void SetActiveSafe(SceneObject? it, bool active)
    {
        if (it.Exists())
            it.SetActive(active);
    }

    void Decorate()
    {
        KeptCake.Reached = KeptCake.Stage.Decorating;
        Show(decoratingGroupSceneObject, withHint: false);
        SetActiveSafe(decoratingToolDrawer, true);
    }

    void Show(SceneObject? stage, bool withHint)
    {
        SetActiveSafe(hintButton?.Object, withHint);
        SetActiveSafe(decoratingToolDrawer, false);
        foreach (var group in new[]
        {
            introGroupSceneObject, mixingGroupSceneObject, pouringGroupSceneObject, timerGroupSceneObject,
            decoratingGroupSceneObject,
        })
        {
            if (group != stage)
                SetActiveSafe(group, false);
        }
        SetActiveSafe(stage, true);
    }
}
