namespace Engine;

/// <summary>A component whose settings decide places or sizes in the interface.</summary>
public abstract class LayoutPart : Component
{
    /// <summary>Changes a setting; places and sizes that follow from it count at once.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        if (Object != null!)
            Object.Transform.ArrangeAgain();
    }
}
