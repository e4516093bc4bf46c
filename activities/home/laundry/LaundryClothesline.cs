using System.Numerics;
using Engine;

namespace QUIB.Activities.Laundry;

/// <summary>The line on which the clean clothes hang, one at a time.</summary>
public sealed class LaundryClothesline : LaundrySource
{
    /// <summary>Swings with the line when a piece is pulled off.</summary>
    public required SceneObject Line;

    /// <summary>Swings in the wind, with the pegs and what hangs on them.</summary>
    public required SceneObject Hanger;

    public required SceneObject peg1;
    public required SceneObject peg2;

    /// <summary>The last piece is off the line.</summary>
    public event Action? OnSortComplete;

    protected override void OnStart()
    {
        const float Wind = 1.6f;
        Hanger.Transform.LocalAngle = -Wind;
        Tween.RotateTo(Hanger, Wind, 1.7f).Ease(Ease.InOutSine).PingPong();
    }

    public override void Pop()
    {
        base.Pop();
        if (Count == 0)
            OnSortComplete.Raise();
    }

    protected override void Present(LaundryItem item)
    {
        item.Body.Transform.UniformScale = 0;
        Tween.Scale(item.Body, 1, 0.3f).Ease(Ease.OutBack);
        ShowPegs(item.Filter.Type);
    }

    /// <summary>Most clothes hang on two pegs, the first and third kind on one.</summary>
    public void ShowPegs(string type)
    {
        switch (type)
        {
            case "type1" or "type3":
                peg1.Transform.AnchoredX = 40;
                peg2.SetActive(false);
                break;
            case "type2" or "none":
                peg1.Transform.AnchoredX = -106;
                peg2.Transform.AnchoredX = 116;
                peg2.SetActive(true);
                break;
        }
    }

    public void AnimatePull()
    {
        const float SwingSeconds = 0.1f;
        Tween.CancelAll(Line);
        Line.Transform.LocalEuler = Vector3.Zero;
        float[] swings = [10, -8, 8, -6, 0];
        for (var i = 0; i < swings.Length; i++)
            Tween.RotateTo(Line, new Vector3(swings[i], 0, 0), SwingSeconds).After(i * SwingSeconds).Ease(Ease.InOutSine);
    }
}
