using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>Leads from a stop back to the map of the trip; every stop has one: <c>MapButton.AddTo(root)</c>.</summary>
public sealed class MapButton : MinigameSceneSelector
{
    const string TripScene = "MotorhomeGame";
    const int Order = 600;
    const float Margin = 36;

    public static SceneObject AddTo(SceneObject scene)
    {
        var corner = scene.Child("Way Back").With<Canvas>(canvas => canvas.Order = Order);
        return corner.Child("Map Button").At(Anchor.TopLeft, Margin, -Margin).Picture("trip/to-map")
            .With(new MapButton { targetScene = TripScene })
            .OnTap(() => { }, "app/sfxUIConfirm1");
    }

    /// <summary>A stop that was opened by itself leads to the beginning of the trip.</summary>
    public override void OnClick()
    {
        if (ActivitySceneController.Instance.Exists())
            base.OnClick();
        else
            AppController.Instance.OrNone()?.NavigateTo(targetScene);
    }
}
