/*
 * Plays the sounds of a celebration by listening to the static signals of CongratulationsScreen
 * from the moment it is created. In a sequence the character's laugh comes first, the intro 0.2
 * seconds later and the outro when the character leaves; a source that is not set stays silent.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>The sounds of a celebration. It lives as long as the overlay that it belongs to.</summary>
public sealed class CongratulationsSoundBank : Component
{
    public AudioSource? CongratsIntro;
    public AudioSource? CongratsOutro;
    public AudioSource? ZorlaCele;
    public AudioSource? KeltoCele;
    public AudioSource? MrGribbleCele;

    protected override void OnCreate() => StartListening();

    public void StartListening()
    {
        CongratulationsScreen.CongratulationIntro += CongratsScreenIntro;
        CongratulationsScreen.CongratulationOutro += CongratsScreenOutro;
        CongratulationsScreen.CharacterLaugh += PlayCharacterCelebration;
    }

    public void CongratsScreenIntro() => CongratsIntro.OrNone()?.Play();

    public void CongratsScreenOutro() => CongratsOutro.OrNone()?.Play();

    /// <summary>
    /// The name is that of the character's blueprint, which Place copies onto the object, so these
    /// cases must match CelebrationDisplay exactly: "MrGribble" without its dot would only log the
    /// warning.
    /// </summary>
    public void PlayCharacterCelebration(string characterName)
    {
        switch (characterName)
        {
            case "Zorla":
                ZorlaCele.OrNone()?.Play();
                break;
            case "Kelto":
                KeltoCele.OrNone()?.Play();
                break;
            case "Mr.Gribble":
                MrGribbleCele.OrNone()?.Play();
                break;
            default:
                Log.Warning("Character used in congrats screen is not named correctly");
                break;
        }
    }
}
