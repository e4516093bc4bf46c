using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// Touches whatever stands at the road under each finger that comes down, for a road that gets no pointer events.
/// </summary>
public sealed class FiretruckInputController : Component
{
    protected override void OnFrame()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
                Input.ObjectAt(touch.Position)?.FindAbove<FiretruckCollider>()?.OnTouched();
        }
    }
}
