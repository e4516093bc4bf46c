/*
 * Holds the music, noises and spoken lines of the city street and plays them when the game's
 * static signals are raised. Music and ambience start with the scene; the rest waits for the
 * controller, the billboards or the windows. Spoken lines go through PlayVO, other noises through
 * Play.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.City;

/// <summary>What is heard in the city at night.</summary>
public sealed class TripCitySoundBank(SceneObject it) : AudioWrapper
{
    public readonly AudioSource music = it.Music("trip-city/music");
    public readonly AudioSource ambience = it.Sound("trip-city/ambience", loops: true);
    public readonly AudioSource motorhome = it.Sound("trip-city/motorhome", BillboardMinigameController.OnMotorhomeComes);
    public readonly AudioSource window = it.Sound("games/click", BillboardWindow.Toggled);

    readonly Variety<AudioSource> board = new(it.Sounds("trip-city/board", 3));
    readonly Variety<AudioSource> introVO = Mouth(it, "Zorla").Ways("trip-city/introVO0", 2);
    /// <summary>
    /// The keys are the names that the controller gives its ideas. A new idea needs an entry here,
    /// as Help looks it up without a check and an unknown key throws.
    /// </summary>
    readonly Dictionary<string, Variety<AudioSource>> ideas = new()
    {
        ["board"] = Mouth(it, "Zorla").Ways("trip-city/boardVO0", 3),
        ["window"] = Mouth(it, "Zorla").Ways("trip-city/windowVO0", 3),
        ["on"] = Mouth(it, "Zorla").Ways("trip-city/onVO0", 2),
    };

    /// <summary>
    /// These signals choose among several recordings, so they need handlers of their own instead of
    /// being tied to a single source above.
    /// </summary>
    protected override void StartListening()
    {
        base.StartListening();
        BillboardMinigameController.OnOpened += PlayIntro;
        BillboardMinigameController.Waiting += Help;
        Billboard.Changed += PlayBoard;
    }

    protected override void OnStart()
    {
        base.OnStart();
        music.Play();
        ambience.Play();
    }

    void PlayIntro() => PlayVO(introVO.Next());

    void Help(string idea) => PlayVO(ideas[idea].Next());

    void PlayBoard() => Play(board.Next());
}
