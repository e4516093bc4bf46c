/*
 * Creates the audio sources of the sorting game and plays them when the game's signals come.
 * Simple sounds are bound to a signal where they are created; those that need a choice or an end
 * are run by the handlers that StartListening subscribes. Dragging and hovering have loops, which
 * one handler starts and another halts. Spoken lines are picked by the chest's colour, may change
 * their wording, and go out through the voice methods of the base class.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.Sorting.SortingGameController;

namespace QUIB.Activities.Sorting;

/// <summary>What is heard at the chests. The crab says everything, one line at a time.</summary>
public sealed class SortingGameSoundBank(SceneObject it) : GameSoundBank<SortingGameSceneController>(it, "sorting")
{
    /// <summary>
    /// The rising chest and the appearing thing answer the same signal; this delay puts the second
    /// sound 0.75 s after the first.
    /// </summary>
    const float SpawnDelay = 0.75f;

    public readonly AudioSource boxRise = it.Sound("sorting/boxRise", GemSpawnBegins);
    public readonly AudioSource gemSpawn = it.Sound("sorting/gemSpawn", GemSpawnBegins, SpawnDelay);
    /// <summary>
    /// Bound to two signals: a thing has arrived, or the final animation begins.
    /// </summary>
    public readonly AudioSource gemSparkle = it.Sound("sorting/gemSparkle", GemSpawnComplete)
        .PlaysOn(SortingGameChest.GameOverAnimationBegins);
    public readonly AudioSource colour = it.Sound("games/sparkle", SortingGameSortingPiece.ColourReturned);
    public readonly AudioSource gemTap = it.Sound("games/pick-up", SortingGameSortingPiece.GemTapped);
    public readonly AudioSource chestTap = it.Sound("games/pop", SortingGameChest.ChestTapped);
    public readonly AudioSource snap = it.Sound("sorting/snap", SortingGameCrab.CrabTapped);
    /// <summary>
    /// This loop and the next have no signal of their own here, because the handlers below must
    /// also halt them.
    /// </summary>
    public readonly AudioSource gemDrag = it.Sound("sorting/gemDrag", loops: true);
    public readonly AudioSource chestHover = it.Sound("sorting/chestHover", loops: true);
    public readonly AudioSource correctChest = it.Sound("sorting/correctChest");
    public readonly AudioSource incorrectChest = it.Sound("sorting/incorrectChest");

    // Activities can bring their own sounds for these.
    public readonly AudioSource yellowChestSuccessVO = it.Sound("sorting/yellowChestSuccessVO");
    /// <summary>
    /// The names of these sources matter: InOtherWords builds the resource path from them, and the
    /// tests look them up by colour.
    /// </summary>
    public readonly AudioSource yellowChestFailVO = it.Sound("sorting/yellowChestFailVO");
    public readonly AudioSource yellowChestHoverSound = it.Sound("sorting/yellowChestHoverSound");
    public readonly AudioSource blueChestSuccessVO = it.Sound("sorting/blueChestSuccessVO");
    public readonly AudioSource blueChestFailVO = it.Sound("sorting/blueChestFailVO");
    public readonly AudioSource blueChestHoverSound = it.Sound("sorting/blueChestHoverSound");
    public readonly AudioSource redChestSuccessVO = it.Sound("sorting/redChestSuccessVO");
    public readonly AudioSource redChestFailVO = it.Sound("sorting/redChestFailVO");
    public readonly AudioSource redChestHoverSound = it.Sound("sorting/redChestHoverSound");
    public readonly AudioSource greenChestSuccessVO = it.Sound("sorting/greenChestSuccessVO");
    public readonly AudioSource greenChestFailVO = it.Sound("sorting/greenChestFailVO");
    public readonly AudioSource greenChestHoverSound = it.Sound("sorting/greenChestHoverSound");

    /// <summary>The activity's own greeting, if it has one.</summary>
    public readonly AudioSource VOintroOverride = it.Child("VOintroOverride").Add<AudioSource>();

    readonly Variety<AudioSource> greetings = new(it.Sounds("sorting/VOintro0", 5));
    readonly Variety<AudioSource> comments = new(it.Sounds("sorting/VOcommentary0", 6));

    /// <summary>Most times the crab names the colour; now and then it praises instead.</summary>
    readonly NowAndThen commentary = new(1, 2);

    /// <summary>
    /// Has no clip of its own at first; a tap on a chest passes it on together with the name of
    /// that colour.
    /// </summary>
    readonly AudioSource name = it.Child("Name").Add<AudioSource>();

    readonly Variety<AudioSource> help = new(it.Sounds("sorting/VOhelp0", 3));

    /// <summary>The last one.</summary>
    AudioSource? praise;

    /// <summary>
    /// The handlers are added to what the base class already listens to, so the base call has to
    /// stay.
    /// </summary>
    protected override void StartListening()
    {
        base.StartListening();
        PlayIntroVO += SceneFirstStarted;
        helpOffered += HelpOffered;
        SortingGameSortingPiece.GemDragBegins += GemDragBegins;
        SortingGameSortingPiece.GemDragEnds += GemDragEnds;
        SortingGameChest.GemDraggedToCorrectChest += GemDraggedToCorrectChest;
        SortingGameChest.GemDraggedToIncorrectChest += GemDraggedToIncorrectChest;
        SortingGameChest.ChestHoverBegins += ChestHoverBegins;
        SortingGameChest.ChestHoverEnds += ChestHoverEnds;
        SortingGameChest.ChestTapped += ChestTapped;
    }

    /// <summary>
    /// A clip in the override means that the activity greets in its own words; without one the next
    /// of the crab's greetings is taken.
    /// </summary>
    void SceneFirstStarted() => PlayVoiceOver(VOintroOverride.Clip != null ? VOintroOverride : greetings.Next());

    /// <summary>Comes at every movement, so the sound only goes on.</summary>
    void GemDragBegins()
    {
        if (!gemDrag.IsPlaying)
            gemDrag.Play();
    }

    /// <summary>
    /// A drag that ends without any movement comes here too, and then the loop may not have been
    /// running.
    /// </summary>
    void GemDragEnds() => gemDrag.Pause();

    void HelpOffered() => PlayVoiceOver(help.Next());

    void GemDraggedToCorrectChest(string colour)
    {
        correctChest.Play();
        // The thing was dropped while it hovered, so the loop ends here and does not wait for
        // ChestHoverEnds.
        chestHover.Stop();
        // Quick hands would cut every praise short.
        if (praise is { IsPlaying: true })
            return;
        // The running praise is checked first, so a skipped one does not ask commentary either and
        // leaves its rhythm alone. Any colour other than yellow, blue and red gets green's line.
        praise = commentary.Comes() ? comments.Next() : InOtherWords(colour switch
        {
            "yellow" => yellowChestSuccessVO,
            "blue" => blueChestSuccessVO,
            "red" => redChestSuccessVO,
            _ => greenChestSuccessVO,
        });
        // The chosen source stays in praise, where the next correct thing finds out whether it is
        // still playing.
        PlayAfterChime(praise!);
    }

    void GemDraggedToIncorrectChest(string colour)
    {
        incorrectChest.Play();
        chestHover.Stop();
        // Unlike praise, a refusal is handed on without asking whether an earlier line is still
        // running.
        PlayVoiceOver(InOtherWords(colour switch
        {
            "yellow" => yellowChestFailVO,
            "blue" => blueChestFailVO,
            "red" => redChestFailVO,
            _ => greenChestFailVO,
        }));
    }

    /// <summary>The line says it in other words than the last time, unless the activity has brought its own.</summary>
    static AudioSource InOtherWords(AudioSource line)
    {
        // For redChestFailVO the ways are sorting/redChestFailVO and the same name with 2 and 3 at
        // its end.
        var name = "sorting/" + line.Object.Name;
        SoundClip?[] ways = [Resources.Sound(name), Resources.Sound(name + 2), Resources.Sound(name + 3)];
        // A clip that is none of the three ways is the activity's own and stays. Otherwise one of
        // the others is drawn: after the second wording comes the first or the third. This relies
        // on Resources.Sound giving an equal clip for the same name each time.
        if (ways.Contains(line.Clip))
            line.Clip = Game.Chance.GetItems(ways.Where(way => way != line.Clip).ToArray(), 1)[0];
        return line;
    }

    void ChestHoverBegins(string colour)
    {
        chestHover.Play();
        // The colour's own note sounds on top of the common loop. ChestHoverEnds stops the loop
        // alone, so the note rings out.
        var note = colour switch
        {
            "yellow" => yellowChestHoverSound,
            "blue" => blueChestHoverSound,
            "red" => redChestHoverSound,
            _ => greenChestHoverSound,
        };
        note.Play();
    }

    void ChestHoverEnds() => chestHover.Stop();

    /// <summary>
    /// The pop of the tap is bound to the same signal in chestTap, so it is heard even when the
    /// name has to wait for the crab.
    /// </summary>
    void ChestTapped(string colour) => Name(name, Resources.Sound($"sorting/{colour}ChestName"));
}
