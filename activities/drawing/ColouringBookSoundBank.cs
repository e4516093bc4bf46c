/*
 * Holds the sounds and voices of the drawing games and decides when they are heard. A source that
 * is declared with a signal is played by it; where a choice, a count or a pause is needed,
 * StartListening ties the signal to a method below. The sounds of strokes share two fields:
 * BrushMoving sets stroke and lastMove, and OnFrame pauses the sound when no move has come for a
 * while. Tools, stickers and moments of animations are found by name, so a name changed elsewhere
 * must change here too.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>What is heard at the drawing table.</summary>
public sealed class ColouringBookSoundBank(SceneObject it) : GameSoundBank<ColouringBookSceneController>(it, "drawing")
{
    const int StrokesUntilPraise = 20;
    const float SecondsUntilWelcome = 0.8f;

    /// <summary>However quickly one strews.</summary>
    const double SecondsBetweenWandSounds = 0.2;

    /// <summary>A hand that rests makes no sound.</summary>
    const double SecondsOfSilence = 0.12;

    // Tools
    public readonly AudioSource brushing = it.Sound("drawing/brushing", loops: true);
    public readonly AudioSource marker = it.Sound("drawing/marker", loops: true);
    public readonly AudioSource crayon = it.Sound("drawing/crayon", loops: true);
    public readonly AudioSource eraser = it.Sound("drawing/eraser", loops: true);
    public readonly AudioSource brushButton = it.Sound("drawing/brushButton");
    public readonly AudioSource colourButton = it.Sound("drawing/colourButton");

    public readonly AudioSource Bucket_Select = it.Sound("drawing/Bucket_Select", ColouringBookBucketFill.BucketSelect);

    public readonly AudioSource Splat_Bucket = it.Sound("drawing/Splat_Bucket", ColouringBookBucketFill.StartOfBucketFill);

    public readonly AudioSource Bucket_Empty = it.Sound("drawing/Bucket_Empty", ColouringBookBucketFill.NothingToFill);

    public readonly AudioSource undo = it.Sound("drawing/undo", ColouringBookUndoController.undone);

    public readonly AudioSource trash = it.Sound("drawing/trash", ZorlaCanvasController.clearCanvas);

    public readonly AudioSource paper = it.Sound("games/paper", ColouringSheetsPanel.opened);

    /// <summary>
    /// The same sound as above in a second source, as each is tied to one signal: opening the
    /// sheets and choosing one.
    /// </summary>
    public readonly AudioSource sheet = it.Sound("games/paper", ColouringSheetItem.OnSheetSelected);

    // Stickers
    public readonly AudioSource defaultStampSound = it.Sound("drawing/defaultStampSound");

    public readonly AudioSource stampTaken = it.Sound("games/pick-up", StampController.taken);

    public readonly AudioSource stampPullout = it.Sound("drawing/stampPullout", StampController.StampPlacedBack);

    public readonly AudioSource magicWand = it.Sound("drawing/magicWand", DrawGameController.magicWandApplied);

    /// <summary>By the audio names of stickers and wands.</summary>
    readonly Dictionary<string, Variety<AudioSource>> stampSpecificSounds = new()
    {
        ["Wand"] = new(it.Sounds("drawing/wand", 5)),
        ["flower"] = new(it.Sound("drawing/flower")),
        ["butterfly"] = new(it.Sound("drawing/butterfly")),
        ["cupcake"] = new(it.Sound("drawing/cupcake")),
        ["heart"] = new(it.Sound("drawing/heart")),
        ["star"] = new(it.Sound("drawing/star")),
    };

    /// <summary>By the moments of their animations.</summary>
    readonly Dictionary<string, AudioSource[]> cues = new()
    {
        ["Sticker_Ball"] = [it.Sound("drawing/Ball")],
        ["Sun_Animation"] = [it.Sound("drawing/Sun_Animation")],
        ["StickerSandcastle"] = [it.Sound("drawing/Sandcastle")],
        ["StickerDragon"] = [it.Sound("drawing/Dragon")],
        ["StickerPlane"] = [it.Sound("drawing/Plane")],
        ["StickerCar"] = [it.Sound("drawing/Car")],
        ["Rainbow"] = [it.Sound("drawing/Rainbow")],
        ["Quack"] = [it.Sound("drawing/Quack")],
        ["Zorla_Laugh"] = [it.Sound("drawing/ZorlaLaugh")],
        ["Zorla_Jump"] = [it.Sound("drawing/ZorlaJump"), it.Sound("drawing/ZorlaPuddle")],
        ["Zorla_Painting"] = [it.Sound("drawing/ZorlaPainting")],
        ["ZorlaMagic"] = [it.Sound("drawing/ZorlaMagic")],
        ["Kelto_Laugh"] = [it.Sound("drawing/KeltoLaugh")],
        ["Kelto_Jump"] = [it.Sound("drawing/KeltoJump")],
        ["KeltoDino"] = [it.Sound("drawing/KeltoDino")],
        ["KeltoPresent"] = [it.Sound("drawing/KeltoPresent")],
    };

    public readonly AudioSource Oink = it.Sound("drawing/Oink", EncouragementController.PlayOinkSound);

    // Voices
    readonly (Colour Colour, string Name)[] colours =
    [
        ("#78b74c", "names/green"), ("#5fc3e3", "names/blue"), ("#f3a8c7", "names/pink"), ("#fff061", "names/yellow"),
        ("#e8534c", "names/red"), ("#f7953a", "names/orange"), ("#9b7fd4", "names/purple"), ("#a9713f", "names/brown"),
        ("#3a2b33", "names/black"),
    ];

    /// <summary>
    /// Starts without a sound: ColorPicked hands it the name of the colour that was just chosen, so
    /// one source serves for all of them.
    /// </summary>
    readonly AudioSource colourName = Mouth(it, "Zorla").Child("Colour").Add<AudioSource>();

    /// <summary>
    /// Each line belongs to the mouth of the one who says it. DrawingTable asks Speaks for the same
    /// two names to learn whether a figure is talking, so they must agree.
    /// </summary>
    readonly Variety<AudioSource> encouragement = new(
        Mouth(it, "Zorla").Sound("drawing/VOencouragement01"), Mouth(it, "Kelto").Sound("drawing/VOencouragement02"),
        Mouth(it, "Zorla").Sound("drawing/VOencouragement03"), Mouth(it, "Kelto").Sound("drawing/VOencouragement04"));

    /// <summary>
    /// The signal also reaches PraisePage, so music and praise answer the same page.
    /// </summary>
    public readonly AudioSource tada = it.Music("games/tada", loops: false).PlaysOn(ColouringBookGameController.PageColoured);

    readonly Variety<AudioSource> VOcoloured = Mouth(it, "Zorla").Ways("drawing/VOcoloured0", 2);

    readonly Variety<AudioSource> VOchoose = Mouth(it, "Zorla").Ways("drawing/VOchoose0", 2);
    readonly AudioSource VOdraw = Mouth(it, "Zorla").Sound("drawing/VOdraw");

    readonly Variety<AudioSource> VOhint = Mouth(it, "Zorla").Ways("drawing/VOhint0", 2);

    /// <summary>Explained when they are first taken up, once in a visit.</summary>
    readonly Dictionary<string, AudioSource> explanations = new()
    {
        ["Bucket"] = Mouth(it, "Zorla").Sound("drawing/VObucket"),
        ["Stamp Tool"] = Mouth(it, "Zorla").Sound("drawing/VOstickers"),
        ["FX Tool"] = Mouth(it, "Zorla").Sound("drawing/VOwand"),
    };

    /// <summary>
    /// The loop that is heard now, or null while none is.
    /// </summary>
    AudioSource? stroke;
    /// <summary>
    /// Game time of the last start or move of a stroke, from which OnFrame measures the rest.
    /// </summary>
    double lastMove;
    double lastWandSound;
    int timesBrushed;

    protected override void StartListening()
    {
        base.StartListening();
        ColouringSheetsPanel.waited += AskAgain;
        DrawingHelp.drawingShown += ExplainDrawing;
        // Start and move lead to the same method, so that a dot is heard too, although the hand
        // never moves.
        ZorlaScreenCameraController.brushStarted += BrushMoving;
        ZorlaScreenCameraController.brushMoving += BrushMoving;
        ZorlaScreenCameraController.brushEnded += BrushEnded;
        ToolController.toolSelected += ToolSelected;
        ColouringBookColourController.ColorPicked += ColorPicked;
        ColouringBookGameController.PageColoured += PraisePage;
        StampSheetController.stampingStampAudio += StampStamped;
        FreeDrawFXTool.PerformFXStamping += PlayFXStampSound;
        SkeletalAnimationEvent.OnPlaySkeletalEvent += PlayCue;
        CaptureCamera.OnCaptureStart += StopVoiceOver;
    }

    protected override void GameStarted() => Delay(SecondsUntilWelcome, Welcome);

    /// <summary>
    /// If a panel of sheets is found, there is a picture to choose; otherwise the child is asked to
    /// draw. It is looked for only when the delay is over.
    /// </summary>
    void Welcome() => PlayVoiceOver(Scenes.Find<ColouringSheetsPanel>() != null ? VOchoose.Next() : VOdraw);

    void AskAgain() => PlayVoiceOver(VOchoose.Next());

    /// <summary>
    /// Stays silent without a current tool as well, since the pattern fails for null just as for a
    /// tool that has no Brush.
    /// </summary>
    void ExplainDrawing()
    {
        // The others have explained themselves when they were taken up.
        if (ToolController._CurrentTool is { Brush: not null })
            PlayVoiceOver(VOhint.Next());
    }

    // Strokes

    void BrushMoving(LineConfig line)
    {
        // Noted before the return below; otherwise a long stroke would be paused after 0.12
        // seconds though the hand still moves.
        lastMove = Game.Time;
        if (stroke != null)
            return;
        // Chosen once for a stroke and kept until StopStroke clears the field. Any name that is
        // not listed gets the sound of the brush.
        stroke = line.Brush.Name switch
        {
            "Crayon Tool" => crayon,
            "Ink Tool" => marker,
            "Eraser Tool" => eraser,
            _ => brushing,
        };
        // It goes on where it stopped, so that short strokes do not all sound alike.
        stroke.Play();
    }

    protected override void OnFrame()
    {
        // After a last move at 10.00 the sound is still heard at 10.10 and is paused by a frame at
        // 10.15. While nothing sounds, the call does nothing.
        if (Game.Time - lastMove > SecondsOfSilence)
            StopStroke();
    }

    void StopStroke()
    {
        // Pause and not Stop, because BrushMoving relies on the place being kept. The cleared
        // field lets the next move choose a sound anew.
        stroke?.Pause();
        stroke = null;
    }

    /// <summary>The stroke is heard a moment longer: a dot is over at once.</summary>
    void BrushEnded(LineConfig line)
    {
        // Compares first and counts afterwards: strokes 1 to 20 see 0 to 19 and return, stroke 21
        // sees 20, is praised and sets the count back to 0.
        if (timesBrushed++ < StrokesUntilPraise)
            return;
        timesBrushed = 0;
        PlayVoiceOver(encouragement.Next());
    }

    void PraisePage() => PlayVoiceOver(VOcoloured.Next());

    // Choices

    void ToolSelected(ToolController tool)
    {
        brushButton.Play();
        // Remove finds the explanation and takes it out in one step, so it is there only the first
        // time. The key is the name of the tool's object; a tool without an entry, such as the
        // crayon, is heard only as a button.
        if (explanations.Remove(tool.Object.Name, out var explanation))
            PlayVoiceOver(explanation);
    }

    void ColorPicked(ColouringBookColourController colour)
    {
        colourButton.Play();
        // The rainbow is asked about first, since it is not a single colour. The others must match
        // exactly: for a colour that is not listed, FirstOrDefault gives an empty pair whose Name
        // is null, and then no name is spoken.
        var name = colour.IsMultiColor ? "drawing/VOrainbow" : colours.FirstOrDefault(it => it.Colour == colour.Colour).Name;
        if (name != null)
            Name(colourName, Resources.Sound(name));
    }

    // Stickers

    void StampStamped(string stampName)
    {
        // An unknown name gives null and leads to the default sound below. The name itself must
        // not be null, as a dictionary throws on such a key.
        var sound = stampSpecificSounds.GetValueOrDefault(stampName)?.Next();
        // DrawingTable gives "Default" to stickers without an audio name, so that one is expected
        // to be missing here and is not worth a warning.
        if (sound == null && stampName != "Default")
            Log.Warning($"StampName {stampName} does not exist in the ColouringBookSound Bank, will play default sound");
        (sound ?? defaultStampSound).Play();
    }

    void PlayFXStampSound(Vector2 position, FreeDrawFXTool brush, FXStamps stamp)
    {
        // A sound needs both a count that is a multiple of the brush's number and 0.2 seconds
        // since the last one. With 3 stamps to a sound, 3 and 6 can be heard; if 3 comes too soon
        // it is passed over, the time stays as it was, and 6 is the next chance.
        if (brush.StampingCount % brush.NumberOfStampsPerSound != 0 || Game.Time - lastWandSound < SecondsBetweenWandSounds)
            return;
        lastWandSound = Game.Time;
        stampSpecificSounds.GetValueOrDefault(brush.StickerAudioName)?.Next()?.Play();
    }

    void PlayCue(string name)
    {
        // A moment without an entry gives an empty array and stays silent; Zorla_Jump has two
        // sounds, which start together.
        foreach (var sound in cues.GetValueOrDefault(name, []))
            sound.Play();
    }
}
