namespace Engine;

// A component with one of these hears of fingers on its object, and on what lies below it and does not handle them itself.

public interface IPointerDown
{
    void OnPointerDown(PointerData pointer);
}

public interface IPointerUp
{
    void OnPointerUp(PointerData pointer);
}

/// <summary>Press and release met the same object, and no other object took the drag.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerData pointer);
}

public interface IPointerEnter
{
    void OnPointerEnter(PointerData pointer);
}

public interface IPointerExit
{
    void OnPointerExit(PointerData pointer);
}

public interface IBeginDrag
{
    void OnBeginDrag(PointerData pointer);
}

/// <summary>At most once per finger and step, and only when the finger has moved.</summary>
public interface IDrag
{
    void OnDrag(PointerData pointer);
}

public interface IEndDrag
{
    void OnEndDrag(PointerData pointer);
}

/// <summary>Something was let go over this object.</summary>
public interface IDrop
{
    void OnDrop(PointerData pointer);
}
