using Engine;

namespace QUIB.Framework;

public static class AppButtons
{
    /// <summary>
    /// Makes a button of the app, with the sound that belongs to its name:
    /// <c>bar.Child("Home").Picture("ui/button/home").OnTap(GoHome)</c>.
    /// </summary>
    public static SceneObject OnTap(this SceneObject it, Action call) => it.OnTap<ButtonController>(call);

    /// <summary>The same for a button whose name has no sound: it brings its own, as in "app/sfxSwipe".</summary>
    public static SceneObject OnTap(this SceneObject it, Action call, string sound)
    {
        var effect = new SFXAsset(sound);
        return it.OnTap(() => effect.Play(1)).OnTap(call);
    }

    public static SceneObject OnTap<T>(this SceneObject it, Action call) where T : ButtonController, new()
    {
        it.GetOrAdd<T>();
        return it.OnClick(call);
    }

    /// <summary>Answers a tap on the veil beside a question. The veil stands still under the finger, unlike a button.</summary>
    public static SceneObject OnTapBeside(this SceneObject veil, Action call)
    {
        veil.GetOrAdd<Button>().Squashes = false;
        return veil.OnClick(call);
    }
}
