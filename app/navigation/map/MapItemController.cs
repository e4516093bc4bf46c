using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>A location on the map. It grows in the middle, shrinks at the side, and says its id when it is entered.</summary>
public class MapItemController : Component
{
    const float BUTTON_INTRO_SPEED = 0.5f;
    const float BUTTON_OUTRO_SPEED = 0.5f;
    const float SELECT_ACTIVATION_DELAY = 0.4f;

    /// <summary>A location larger than this shrinks from its plain size.</summary>
    const float LargestToShrink = 1.25f;

    /// <summary>Leads to the location's gallery; the name of the object when empty.</summary>
    public string id = "";

    public SceneObject? hint;

    /// <summary>What grows and shrinks.</summary>
    public SceneObject? animatedTransform;

    public float _InactiveScale = 1;
    public float _ActiveScale = 1;

    /// <summary>The ground that Zorla leans with; on only while she is here.</summary>
    public Shape? _HillCollider;

    /// <summary>Zorla's ways in, from the right and from the left; both end where she stands.</summary>
    public Polyline[] _ZorlaBikeLinePath = [];

    public string _ZorlaLayerName = SortingLayers.Default;
    public int _ZorlaLayerIndex;
    public float _ZorlaScale = 1;

    public static Signal<string> mapItemSelected = new();

    public Polyline[] ZorlaBikeLinePath => _ZorlaBikeLinePath;

    public string ZorlaLayerName => _ZorlaLayerName;

    public int ZorlaLayerIndex => _ZorlaLayerIndex;

    public float ZorlaScale => _ZorlaScale;

    protected override void OnStart()
    {
        SetupProps();
        if (animatedTransform != null)
            animatedTransform.Transform.UniformScale = _InactiveScale;
        HillColliderToggle(false);
        hint ??= Object.FindChild("Hint");
        hint?.SetActive(false);
    }

    public virtual void SetupProps()
    {
        if (id == "")
            id = Object.Name;
    }

    /// <summary>The location gives way under the finger, then opens.</summary>
    public void OnSelected()
    {
        if (animatedTransform is { } it)
        {
            Tween.CancelAll(it);
            PressAnimation.SquashAndStretch(it);
        }
        Delay(SELECT_ACTIVATION_DELAY, Select);
    }

    void Select() => mapItemSelected.Raise(id);

    public void PlayIntro()
    {
        if (animatedTransform != null)
            Tween.Scale(animatedTransform, _ActiveScale, BUTTON_INTRO_SPEED).Ease(Ease.OutBack);
    }

    public void PlayOutro()
    {
        if (animatedTransform == null)
            return;
        if (animatedTransform.Transform.UniformScale > LargestToShrink)
            animatedTransform.Transform.UniformScale = 1;
        Tween.Scale(animatedTransform, _InactiveScale, BUTTON_OUTRO_SPEED);
    }

    public void OnWorldSelected() => PlayIntro();

    public void OnWorldDeselected() => PlayOutro();

    public void HillColliderToggle(bool on) => _HillCollider?.Object.SetActive(on);

    /// <summary>The marker shows until the location has been visited in this run.</summary>
    public void HideHintIfVisited() =>
        hint?.SetActive(AppController.Instance.OrNone()?.session.ContainsKey("visited_" + id) != true);
}
