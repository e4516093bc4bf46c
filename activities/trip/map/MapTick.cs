using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>Ticks a place of the map off. A new tick comes once the family is back and everybody looks.</summary>
public sealed class MapTick : Component
{
    const float SecondsToLook = 0.5f;
    const float Seconds = 0.3f;
    const float From = 4;

    AudioSource sound = null!;

    public required SceneObject Mark;

    protected override void OnCreate() => sound = Object.Sound("games/ding");

    public void Appear(bool isNew)
    {
        if (isNew)
            Delay(SecondsToLook, Stamp);
        else
            Mark.SetActive(true);
    }

    void Stamp()
    {
        Mark.SetActive(true);
        Mark.Scaled(From);
        Tween.Scale(Mark, 1, Seconds).Ease(Ease.OutBack).OnComplete(() => Burst.At(Mark));
        sound.Play();
    }
}
