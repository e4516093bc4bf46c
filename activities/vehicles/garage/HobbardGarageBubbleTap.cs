/*
 * Keeps a particle system under the pressing finger: a press stores the pointer, OnFrame moves the
 * emitter after it, and release or disabling forgets the pointer and stops the bubbles.
 */
using Engine;

namespace QUIB.Activities.Garage;

/// <summary>Soap bubbles come out of every finger on the wall.</summary>
public sealed class HobbardGarageBubbleTap : Component, IPointerDown, IPointerUp
{
    PointerData? finger;

    public required HobbardGarageSoundBank Sounds;
    public required Particles bubbleSystem;

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        finger = pointer;
        // Moves the emitter before it plays, or the first bubbles would come out where the last
        // finger was.
        Follow();
        bubbleSystem.Play();
        Sounds.PlayTapped();
    }

    void IPointerUp.OnPointerUp(PointerData pointer) => LetGo();

    protected override void OnDisable() => LetGo();

    protected override void OnFrame()
    {
        if (finger != null)
            Follow();
    }

    void LetGo()
    {
        finger = null;
        bubbleSystem.Stop();
    }

    void Follow() => bubbleSystem.Transform.Position = Camera.Showing(Object).ToWorld(finger!.Position, Transform.Position.Z);
}
