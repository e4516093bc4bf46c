/*
 * Plays the voices and splashes of the puddle jump when the figures' animations call for them.
 * StartListening subscribes to a static event, so names sent by other figures arrive here as well;
 * HandleSkeletalSound picks out two of them and lets the rest pass in silence.
 */
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

public sealed class WelcomeBackSoundbank : SoundController
{
    public SFXAsset ZorlaPuddleSFX = new("welcome-back/ZorlaPuddleSFX");
    public SFXAsset ZorlaPuddle2SFX = new("welcome-back/ZorlaPuddle2SFX");
    public VoiceOverAsset ZorlaJumpVO = new("welcome-back/ZorlaJumpVO");
    public VoiceOverAsset KeltoGaspVO = new("welcome-back/KeltoGaspVO");

    protected override void StartListening()
    {
        base.StartListening();
        SkeletalAnimationEvent.OnPlaySkeletalEvent += HandleSkeletalSound;
    }

    void HandleSkeletalSound(string soundEvent)
    {
        switch (soundEvent)
        {
            case "Zorla_Jump":
                ZorlaJumpVO.Play(1);
                ZorlaPuddleSFX.Play(1);
                ZorlaPuddle2SFX.Play(1);
                break;
            case "Kelto_Jump":
                KeltoGaspVO.Play(1);
                break;
        }
    }
}
