/*
 * Visits a hundred scenes, leaves each with its work unfinished, and then checks that nothing
 * holds on to them. Visit builds a scene with two Busy components, plays a few steps of input and
 * returns a weak reference to the scene's root; the next Load replaces that scene. In OnStart,
 * Busy begins routines, timers, tweens, sound and drawing that outlast the visit. The test finally
 * counts the roots still alive and compares managed memory with an early measurement.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>A long evening of play: scene after scene, each left in the middle of everything.</summary>
public class SoakTests : GameTest
{
    const int Changes = 100;

    /// <summary>Does at once all that a game might do when it is left.</summary>
    sealed class Busy : Component, IPointerDown, IDrag, IContactEnter
    {
        readonly SKCanvas screen;
        /// <summary>
        /// Each component makes its own clip, 16,000 bytes of samples, so that scenes left behind
        /// add up in the memory check.
        /// </summary>
        readonly SoundClip sound = new("tone", 8000, 1, new short[8000]);

        public Busy(SKCanvas screen) => this.screen = screen;

        public int Drags { get; private set; }

        public void OnPointerDown(PointerData pointer) { }

        public void OnDrag(PointerData pointer) => Drags++;

        public void OnContactEnter(Shape other) { }

        protected override void OnStart()
        {
            Run(Work());
            Run(Wait());
            Repeat(0.05f, Nod);
            // Sixty seconds is far longer than the few steps of a visit, so the delayed call and
            // the tweens are still pending when the scene goes.
            Delay(60, Nod);
            Tween.RotateBy(Object, 360, 60).PingPong();
            Tween.Delay(Object, 60, Nod);
            Object.Add<AudioSource>(source => (source.Clip, source.Loop) = (sound, true)).Play();
            Drawing.Render(Camera.Main, Texture.Create(64, 64));
            Camera.Main.KeepsPicture = true;
            // Only the object called Name has a text input; on Piece this does nothing.
            Get<TextInput>()?.Focus();
            Game.Draw(screen, 160, 90);
        }

        void Nod() => Object.At(Object.Transform.AnchoredX + 1, 0);

        /// <summary>
        /// Engine.Wait is written out because the method Wait below hides the type in expressions.
        /// </summary>
        IEnumerator<Wait> Work()
        {
            while (true)
                yield return Engine.Wait.Frame;
        }

        /// <summary>
        /// Waits for a routine without an end, so that the scene is left with one routine hanging
        /// on another.
        /// </summary>
        IEnumerator<Wait> Wait()
        {
            yield return Run(Work());
        }
    }

    [Fact]
    public void NothingOfASceneOutlivesIt()
    {
        using var surface = SKSurface.Create(new SKImageInfo(160, 90));
        var left = new List<WeakReference>();
        var memory = 0L;
        for (var i = 0; i < Changes; i++)
        {
            left.Add(Visit(surface.Canvas));
            // Measured after 21 visits, so that what is loaded once and kept does not count as
            // growth. If the clips of the other 79 stayed, their samples alone would take 79 x 2 x
            // 16,000 bytes, about 2.5 million, well over the limit of 1,048,576.
            if (i == Changes / 5)
                memory = GC.GetTotalMemory(forceFullCollection: true);
        }
        // The last one still lives.
        Load(_ => { }, "Rest");
        Game.Draw(surface.Canvas, 160, 90);
        Game.Step();

        Assert.True(GC.GetTotalMemory(forceFullCollection: true) < memory + (1 << 20));
        Assert.Equal(0, left.Count(scene => scene.IsAlive));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Not inlined, so that the strong references to the scene end with this method's frame. Inside
    /// the caller they might keep the last scene alive and spoil the count.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Visit(SKCanvas screen)
    {
        var scene = Load(root =>
        {
            var board = root.Child("Board").With<Canvas>();
            var picture = Texture.Create(256, 256);
            picture.Paint(canvas => canvas.Clear(SKColors.Teal));
            var piece = board.Child("Piece").Sized(400, 400).Touchable();
            piece.Get<Image>()!.Sprite = new(picture);
            piece.With<BoxShape>().With<Body>().With(new Busy(screen));
            board.Child("Other").Sized(300, 300).Touchable().With<BoxShape>();
            board.Child("Name").At(0, 400).Sized(400, 80).With<TextInput>().With(new Busy(screen));
        });
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        Input.Press(0, middle);
        Game.Step();
        // The finger moves on and is not lifted here, so the scene is left in the middle of a
        // drag.
        Input.Move(0, middle + new Vector2(60, 0));
        Steps(5);
        Game.Draw(screen, 160, 90);
        return new(scene.Root);
    }
}
