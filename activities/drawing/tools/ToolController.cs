using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>A tool on the table. The chosen one lies farther out than the others, toward the paper.</summary>
public class ToolController : Component
{
    const float SecondsUntilFirst = 0.3f;
    const float SlideSeconds = 0.2f;

    float _DefaultX;

    /// <summary>What it draws with; none for tools that draw no lines.</summary>
    public PaintBrush? Brush;

    public LineConfig? LineConfig;

    /// <summary>The child begins with it.</summary>
    public bool defaultSelected;

    /// <summary>The stamp to take up again when the tool is chosen.</summary>
    public StampController? currentStamp;

    /// <summary>What slides out while the tool is chosen, and how far.</summary>
    public SceneObject _TransitionTransform = null!;
    public float _ActiveXOffset = -48;

    /// <summary>Shows only while the tool is chosen.</summary>
    public SceneObject _DisplayOn = null!;

    /// <summary>The tool in the child's hand.</summary>
    public static ToolController? _CurrentTool { get; private set; }

    public static Signal<ToolController> toolSelected = new();

    protected override void OnCreate()
    {
        _DefaultX = _TransitionTransform.Transform.AnchoredX;
        _DisplayOn.SetActive(false);
        StartListening();
    }

    protected override void OnStart()
    {
        Object.GetOrAdd<Button>().Clicked += OnSelected;
        if (defaultSelected)
            Delay(SecondsUntilFirst, TakeFirst);
    }

    protected override void OnDestroy()
    {
        if (_CurrentTool == this)
            _CurrentTool = null;
    }

    protected virtual void StartListening()
    {
        toolSelected += ToolSelectedEvent;
        StampController.stampSelected += RememberStamp;
    }

    public void OnSelected()
    {
        Activate();
        toolSelected.Raise(this);
        PressAnimation.SquashAndStretch(Object);
    }

    // A quick child has chosen already.
    void TakeFirst()
    {
        if (_CurrentTool == null)
            OnSelected();
    }

    void Activate()
    {
        _CurrentTool = this;
        if (Brush != null)
            LineConfig!.Brush = Brush;
    }

    void ToolSelectedEvent(ToolController tool)
    {
        var isChosen = tool == this;
        _DisplayOn.SetActive(isChosen);
        Tween.AnchoredX(_TransitionTransform, isChosen ? _DefaultX + _ActiveXOffset : _DefaultX, SlideSeconds).Ease(Ease.OutBack);
        if (isChosen)
            currentStamp.OrNone()?.SelectMe();
    }

    void RememberStamp(StampController stamp)
    {
        if (Object.Name.Contains(stamp is FreeDrawFXTool ? "FX" : "Stamp"))
            currentStamp = stamp;
    }
}
