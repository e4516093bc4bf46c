using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>Leads from a stop back to the map of the trip; every stop has one: <c>MapButton.AddTo(root)</c>.</summary>
public sealed class MapButton : MinigameSceneSelector
{
    const int Order = 600;
    const float Margin = 36;

    public static SceneObject AddTo(SceneObject scene) =>
        Corner(scene.Child("Way Back").With<Canvas>(canvas => canvas.Order = Order))
            .With(new MapButton { targetScene = MotorhomeGameScene.Name });

    /// <summary>The same button for who leads back in another way.</summary>
    public static SceneObject Corner(SceneObject view) =>
        view.Child("Map Button").At(Anchor.TopLeft, Margin, -Margin).Picture("trip/to-map").OnTap(() => { }, "app/sfxUIConfirm1");

    /// <summary>A stop that was opened by itself leads to the beginning of the trip.</summary>
    public override void OnClick()
    {
        if (ActivitySceneController.Instance.Exists())
            base.OnClick();
        else
            AppController.Instance.OrNone()?.NavigateTo(targetScene);
    }
}
