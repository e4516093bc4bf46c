/*
 * Builds the sink scene and wires it to its phase. Children are made from back to front, so the
 * two who wash stand behind the sink, and water and soap come before it. Water and soap start
 * switched off, and GuineaPigGameWashHandPhase shows them once the tap has been turned. The soap
 * gets both figures too, as it looks for their hands.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

public static partial class GuineaPigsScene
{
    const float FloorY = -258;

    static GuineaPigGameWashHandPhase Bathroom(SceneObject it, Day day)
    {
        it.Child("Wall").Picture("guineapigs/bathroom").Scaled(PictureScale).AnswersWhereTapped("games/pop", Burst.Touch);
        // Above them hangs the mirror, in the middle.
        var tap = it.Child("Tap").At(5, -42).Sized(190, 200).Touchable().AnswersTap("games/pop");
        tap.Child("Pipe").At(0, -30).Picture("guineapigs/tap").Scaled(PictureScale);
        var handle = tap.Child("Handle").At(0, 46).Picture("guineapigs/tap-handle").Scaled(0.42f);
        var faucet = tap.Add(new FaucetSwitch { Handle = handle });

        it.Child("Step").At(-136, -214).Picture("guineapigs/step").Scaled(PictureScale).With<ContactShadow>();
        it.Child("Step").At(154, -222).Picture("guineapigs/step").Scaled(PictureScale).With<ContactShadow>();
        var kelto = Washes(it, day, "Kelto", 225, new(-126, -170), -330);
        var zorla = Washes(it, day, "Zorla", 272, new(146, -180), 350);
        // Both have the default of 1000, which leads to the right; turned to -1000, it takes Kelto
        // out to the left, where the walk in began.
        kelto.exitOffset = -kelto.exitOffset;
        it.Child("Sink").At(5, -186).Picture("guineapigs/sink").Scaled(PictureScale).With<ContactShadow>();
        var water = it.Child("Water").At(5, -92).Picture("guineapigs/water").Scaled(PictureScale).With<EyeCatcher>().Off();

        var soap = it.Child("Soap").At(62, -146).Picture("guineapigs/soap").Scaled(0.36f).Touchable().AnswersTap("games/pop")
            .With<DragOnto>(drag => drag.StaysWhereDropped = true);
        var stars = soap.Child("Stars").Emits(ParticleLook.Twinkle);
        return it.Add(new GuineaPigGameWashHandPhase
        {
            Day = day,
            faucetSwitch = faucet,
            zorla = zorla,
            kelto = kelto,
            soap = soap.Off().Add(new Soap { Washers = [zorla, kelto], hintStars = stars, RoomOnSink = 124 }),
            water = water,
        });
    }

    /// <summary>
    /// The sign of from also sets which way the figure faces: -330 gives a scale of 1, 350 gives
    /// -1. It must not be 0, since that would squash the width to nothing.
    /// </summary>
    static WashHandCharacter Washes(SceneObject place, Day day, string who, float height, Vector2 at, float from)
    {
        var it = Person(place, day, who, height, from, FloorY);
        // Those at the right side turn round.
        it.Transform.LocalScale = new(-MathF.Sign(from), 1, 1);
        // In proportion to the height: for 272, about 73 and 79 units.
        var hands = it.Child("Hands").At(Anchor.Bottom, height * 0.27f, height * 0.29f).Sized(90, 60);
        var stars = hands.Child("Stars").Emits(ParticleLook.Twinkle).Off();
        return it.Add(new WashHandCharacter
        {
            dirtyHands = hands.Add(new DirtyHand { soundBank = day.Bank, targetHintStars = stars }),
            washHandPlace = at,
        });
    }
}
