using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

public static partial class GuineaPigsScene
{
    static GuineaPigGameWashHandPhase Bathroom(SceneObject it, Day day)
    {
        it.Child("Wall").Picture("guineapigs/bathroom").Scaled(PictureScale).AnswersWhereTapped("games/pop", Burst.Touch);
        var zorla = Washes(it, day, "Zorla", 300, new(40, -205), 260);
        var kelto = Washes(it, day, "Kelto", 235, new(-300, -172), 400);
        var tap = it.Child("Tap").At(-130, -40).Sized(190, 230).Touchable();
        var water = tap.Child("Water").At(-38, -70).Picture("guineapigs/water").Scaled(0.6f).Off();
        tap.Child("Pipe").Picture("guineapigs/tap").Scaled(PictureScale);
        var handle = tap.Child("Handle").At(34, 76).Picture("guineapigs/tap-handle").Scaled(PictureScale);
        var faucet = tap.Add(new FaucetSwitch { Handle = handle });
        it.Child("Sink").At(-130, -200).Picture("guineapigs/sink").Scaled(PictureScale);

        var soap = it.Child("Soap").At(116, -124).Picture("guineapigs/soap").Scaled(PictureScale).Touchable()
            .With<DragOnto>(drag => drag.StaysWhereDropped = true);
        var stars = soap.Child("Stars").Emits(ParticleLook.Twinkle);
        return it.Add(new GuineaPigGameWashHandPhase
        {
            Day = day,
            faucetSwitch = faucet,
            zorla = zorla,
            kelto = kelto,
            soap = soap.Off().Add(new Soap { Washers = [zorla, kelto], hintStars = stars, RoomOnSink = 490 }),
            water = water,
        });
    }

    static WashHandCharacter Washes(SceneObject place, Day day, string who, float height, Vector2 at, float from)
    {
        var it = Person(place, day, who, height, from, at.Y);
        var hands = it.Child("Hands").At(Anchor.Bottom, 0, height * 0.24f).Sized(90, 50);
        var stars = hands.Child("Stars").Emits(ParticleLook.Twinkle).Off();
        return it.Add(new WashHandCharacter
        {
            dirtyHands = hands.Add(new DirtyHand { soundBank = day.Bank, targetHintStars = stars }),
            washHandPlace = at,
        });
    }
}
