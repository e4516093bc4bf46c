namespace Engine;

/// <summary>Another shape has come to share an area with one on this object.</summary>
public interface IContactEnter
{
    void OnContactEnter(Shape other);
}

/// <summary>Comes in each step in which the contact lasts, from the one after the first.</summary>
public interface IContactStay
{
    void OnContactStay(Shape other);
}

/// <summary>The two have parted, or the other was switched off.</summary>
public interface IContactExit
{
    void OnContactExit(Shape other);
}

/// <summary>Finds out once in each step which shapes touch where they stand now, and tells the components on both.</summary>
static class Contacts
{
    static readonly List<(Shape One, Shape Other)> Before = [];
    static readonly List<(Shape One, Shape Other)> Now = [];
    static readonly List<Shape> Shapes = [];

    internal static void Advance()
    {
        if (Shape.All.Count == 0 && Before.Count == 0)
            return;
        Shapes.AddRange(Shape.All);
        for (var i = 0; i < Shapes.Count; i++)
        {
            var listens = Listens(Shapes[i]);
            for (var j = i + 1; j < Shapes.Count; j++)
            {
                if ((listens || Listens(Shapes[j])) && Shapes[i].Object != Shapes[j].Object && Shapes[i].Overlaps(Shapes[j]))
                    Now.Add((Shapes[i], Shapes[j]));
            }
        }

        foreach (var pair in Before)
        {
            if (!Now.Contains(pair))
                Tell(pair, Exit);
        }
        foreach (var pair in Now)
            Tell(pair, Before.Contains(pair) ? Stay : Enter);
        Before.Clear();
        Before.AddRange(Now);
        // Nothing of a scene that ends before the next step may be held on to.
        Now.Clear();
        Shapes.Clear();
    }

    internal static void Reset()
    {
        Before.Clear();
        Shape.Reset();
    }

    static readonly Action<Component, Shape> Enter = (it, other) => (it as IContactEnter)?.OnContactEnter(other);
    static readonly Action<Component, Shape> Stay = (it, other) => (it as IContactStay)?.OnContactStay(other);
    static readonly Action<Component, Shape> Exit = (it, other) => (it as IContactExit)?.OnContactExit(other);

    static bool Listens(Shape shape)
    {
        foreach (var component in shape.Object.Components)
        {
            if (component is IContactEnter or IContactStay or IContactExit)
                return true;
        }
        return false;
    }

    static void Tell((Shape One, Shape Other) pair, Action<Component, Shape> what)
    {
        Tell(pair.One, pair.Other, what);
        Tell(pair.Other, pair.One, what);
    }

    static void Tell(Shape shape, Shape other, Action<Component, Shape> what)
    {
        var components = shape.Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.IsRunning || component.IsDestroyed)
                continue;
            try
            {
                what(component, other);
            }
            catch (Exception error)
            {
                Log.Error($"{component}: a contact failed", error);
            }
        }
    }
}
