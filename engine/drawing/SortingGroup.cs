namespace Engine;

/// <summary>
/// Gives everything below it one place in the drawing order; inside, its content is sorted by itself. What fingers hit follows
/// the same order.
/// </summary>
public sealed class SortingGroup : Component
{
    int order;
    bool byDepth;

    public int Order
    {
        get => order;
        set
        {
            order = value;
            Redraw.RequestOrder();
        }
    }

    /// <summary>Draws what lies farther away (greater z) first, before tree order counts.</summary>
    public bool ByDepth
    {
        get => byDepth;
        set
        {
            byDepth = value;
            Redraw.RequestOrder();
        }
    }
}
