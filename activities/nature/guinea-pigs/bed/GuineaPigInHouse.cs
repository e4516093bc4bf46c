namespace QUIB.Activities.GuineaPigs;

/// <summary>A place in the straw. Whoever gets it comes in from the side, lies down there and sleeps.</summary>
public sealed class GuineaPigInHouse : GuineaPigAnimated
{
    const float OutOfSight = 140;
    const float WalkSeconds = 1.2f;

    float bed;

    protected override void OnCreate()
    {
        base.OnCreate();
        // Nobody is in bed yet.
        bed = Transform.LocalPosition.X;
        Transform.LocalX = OutOfSight;
    }

    public void HideAndChangeColor(ColorType newColorType)
    {
        SetColorType(newColorType);
        var place = Object.Parent!.Transform.ToWorld(Transform.LocalPosition with { X = bed });
        WalkTo(place, WalkSeconds).OnComplete(() => PlayAnimationOnce("lie-down", then: "sleep"));
    }
}
