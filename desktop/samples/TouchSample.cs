/*
 * Builds a canvas under the given root; afterwards the components attached here act only when
 * pointer events reach them.
 */
using Engine;

namespace Zorla.Desktop;

/// <summary>Fruit to drag about with the mouse or several fingers, and a button that chimes.</summary>
static class TouchSample
{
    static readonly string[] Fruit = ["apple", "pear", "banana", "orange", "strawberry"];

    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Sky").Stretched().Plain("#7cc9f0");
        board.Child("Grass").At(Anchor.Bottom).Sized(2048, 380).Plain("#a5da7b");
        // Centres five pictures, 320 apart: i = 0 gives -640, i = 2 gives 0, i = 4 gives 640.
        // Another count needs another start.
        for (var i = 0; i < Fruit.Length; i++)
            board.Child(Fruit[i]).At(-640 + 320 * i, 0).Picture($"library/fruit/{Fruit[i]}").Touchable().With<Dragged>();
        // The click handler of Chime needs the AudioSource on this same object.
        board.Child("Chime").At(Anchor.TopRight, -60, -60).Picture("ui/button/music").Touchable().With<AudioSource>()
            .With<Chime>();
    }

    sealed class Dragged : Component, IPointerDown, IDrag
    {
        public void OnPointerDown(PointerData pointer) => Object.MoveToFront();

        public void OnDrag(PointerData pointer) => Transform.Position = pointer.World;
    }

    sealed class Chime : Component, IPointerClick
    {
        const int Rate = 44100;

        /// <summary>
        /// One second of mono sound, computed once and shared by all clicks.
        /// </summary>
        static readonly SoundClip Bell = new("bell", Rate, 1, [.. Enumerable.Range(0, Rate).Select(Wave)]);

        public void OnPointerClick(PointerData pointer) => Get<AudioSource>()!.PlayOneShot(Bell);

        /// <summary>
        /// An 880 Hz sine whose peak of 8000 fits a short; it fades to e^-5, about 54, by the last
        /// sample.
        /// </summary>
        static short Wave(int i) => (short)(8000 * MathF.Sin(i * MathF.Tau * 880 / Rate) * MathF.Exp(-5f * i / Rate));
    }
}
