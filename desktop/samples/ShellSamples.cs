/*
 * Gives each dialog a scene of its own, with the start picture behind it. Show builds the
 * background and an Opener, which holds the action that brings up the dialog and runs it once,
 * when no change of scenes is going on any more.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace Zorla.Desktop;

/// <summary>The app's dialogs and the gate, each by itself.</summary>
static class ShellSamples
{
    public static void Register()
    {
        Scenes.Register("Dialog quit", root => Show(root, () => AppDialogs.Quit.CopyTo<ModalController>(null).Reveal()));
        Scenes.Register("Dialog no content",
            root => Show(root, () => AppDialogs.NoContent.CopyTo<ModalController>(null).Reveal()));
        Scenes.Register("Dialog old content",
            root => Show(root, () => AppDialogs.OldContent.CopyTo<ModalController>(null).Reveal()));
        // The inner function runs only when the Opener calls it, so the controller's instance is
        // looked up then and not at registration, when there may be none yet.
        Scenes.Register("Dialog message",
            root => Show(root, () => AppController.Instance!.DisplayMessageModal("Hello", "The garden is open again.",
                inlineMessage: new("Who wants may", "look", "at it first.", "Nothing has been lost."))));
        Scenes.Register("Dialog offline", root => Show(root, () => AppController.Instance!.DisplayOfflineModal()));
        Scenes.Register("Gate", root => Show(root, () => AppController.Instance!.ParentalAgeGate!.Reveal()));
    }

    static void Show(SceneObject root, Action open)
    {
        root.Child("Background").With<Canvas>().Child("Picture").Stretched().Picture("start/cover");
        root.Child("Opener").With(new Opener(open));
    }

    sealed class Opener(Action open) : Component
    {
        protected override void OnStart() => Run(OpenOnceHere());

        /// <summary>A question that belongs to a screen does not come while that is still changing.</summary>
        IEnumerator<Wait> OpenOnceHere()
        {
            // The condition is asked again until it holds; opening earlier would fall into the
            // change of scenes.
            yield return Wait.Until(() => !AppController.sceneTransitionInProgress);
            open();
        }
    }
}
