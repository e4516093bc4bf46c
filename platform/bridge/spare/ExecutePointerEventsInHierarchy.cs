/*
 * Hands each of the five pointer events that reach this object to Input.PassUp, with the matching
 * kind and the same pointer data. It keeps no state, so a handler higher up gets its events
 * independently of earlier ones.
 */
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Lets what lies above its object in the tree feel every touch too.</summary>
public sealed class ExecutePointerEventsInHierarchy : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter,
    IPointerExit
{
    public void OnPointerDown(PointerData pointer) => Input.PassUp(Object, PointerKind.Down, pointer);

    public void OnPointerUp(PointerData pointer) => Input.PassUp(Object, PointerKind.Up, pointer);

    public void OnPointerClick(PointerData pointer) => Input.PassUp(Object, PointerKind.Click, pointer);

    public void OnPointerEnter(PointerData pointer) => Input.PassUp(Object, PointerKind.Enter, pointer);

    public void OnPointerExit(PointerData pointer) => Input.PassUp(Object, PointerKind.Exit, pointer);
}
