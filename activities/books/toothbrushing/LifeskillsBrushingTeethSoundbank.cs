/*
 * Gives the toothbrushing book its music and sounds and ties them to the static signals of its
 * pages. Most sounds get their signal where they are created. StartListening connects what needs
 * more than that: the brushing loop, the end of the music and the laughs, which arrive as named
 * events from skeletal animations.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Activities.Readalong;
using QUIB.Framework;

namespace QUIB.Activities.ToothBrushing;

public sealed class LifeskillsBrushingTeethSoundbank(SceneObject it) : SoundController
{
    public readonly AudioSource music = it.Music("teeth/music");
    public readonly AudioSource buttonReveal = it.Sound("teeth/buttonReveal", LifeskillsReadalongPage.buttonRevealBegins);
    public readonly AudioSource brushSelection = it.Sound("teeth/brushSelection", BrushingTeethSelectABrushPage.brushSelected);
    public readonly AudioSource brushSelected =
        it.Sound("teeth/brushSelected", BrushingTeethSelectABrushPage.brushMovementCompletes);
    public readonly AudioSource toothpasteSquirts =
        it.Sound("teeth/toothpasteSquirts", BrushingTeethToothpastePage.toothpasteSquirts);
    public readonly AudioSource brushTaken = it.Sound("games/pick-up", BrushingTeethBrushingPage.brushMovesToTeeth);
    /// <summary>
    /// Has no signal here because it loops: one signal must start it and others must halt it, which
    /// StartListening sets up.
    /// </summary>
    public readonly AudioSource brushingTeeth = it.Sound("teeth/brushingTeeth", loops: true);
    public readonly AudioSource toothyGrin = it.Sound("teeth/toothyGrin", BrushingTeethBrushingPage.sparkleRevealed);
    public readonly AudioSource goodSnack = it.Sound("teeth/goodSnack", BrushingTeethFoodPage.goodSnackSelected);
    public readonly AudioSource otherSnack = it.Sound("teeth/otherSnack", BrushingTeethFoodPage.badSnackSelected);
    public readonly AudioSource pageTransition = it.Sound("teeth/pageTransition", ReadalongPageController.transitioning);
    /// <summary>
    /// The two laughs have no signal either; HandleSkeletalSound picks them by name.
    /// </summary>
    public readonly AudioSource Zorla_Laugh = it.Sound("books/Zorla_Laugh");
    public readonly AudioSource Kelto_Laugh = it.Sound("books/Kelto_Laugh");

    public override bool IsSpeaking => ReadalongPageController.IsVoiceHeard;

    protected override void StartListening()
    {
        base.StartListening();
        music.PlayOnEnable = true;
        // Sounds only while a drag goes on: the brushing page raises one signal when the drag
        // begins, the other when it ends or the teeth are done.
        BrushingTeethBrushingPage.brushingStarts += brushingTeeth.Play;
        BrushingTeethBrushingPage.brushingEnds += brushingTeeth.Pause;
        // One hand may turn the page while the other still brushes.
        ReadalongPageController.transitioning += brushingTeeth.Pause;
        SkeletalAnimationEvent.OnPlaySkeletalEvent += HandleSkeletalSound;
        // The music has no other stop here, so it plays on across the pages until the completion
        // screen is revealed.
        ActivityCompleteController.revealed += music.Stop;
    }

    /// <summary>
    /// Receives the name of each skeletal event. The match is exact, including capitals; a name
    /// other than these two is logged and plays nothing.
    /// </summary>
    void HandleSkeletalSound(string soundEvent)
    {
        Log.Note("LifeskillsBrushingTeethSoundbank.HandleSkeletalSound " + soundEvent);
        if (soundEvent == "Zorla_Laugh")
            Zorla_Laugh.Play();
        else if (soundEvent == "Kelto_Laugh")
            Kelto_Laugh.Play();
    }
}
