using Engine;

namespace QUIB.Activities.GuineaPigs;

/// <summary>A badge that says how many are in bed, for a while after each of them.</summary>
public sealed class GuineaPigCounter : Component
{
    const float PopSeconds = 0.3f;

    float size;

    public required GuineaPigGameSoundBank soundBank;

    /// <summary>For one, for two, and so on.</summary>
    public required Sprite?[] numbers;

    public float timerToHide = 2;

    protected override void OnCreate() => size = Transform.UniformScale;

    public void UpdateCounter(int number)
    {
        Object.SetActive(true);
        soundBank.PlayCount(number);
        Get<Image>()!.Sprite = numbers[number - 1];
        Transform.UniformScale = size / 2;
        Tween.Scale(Object, size, PopSeconds).Ease(Ease.OutBack);
        CancelDelay(nameof(HideCounter));
        Delay(timerToHide, HideCounter);
    }

    void HideCounter() => Object.SetActive(false);
}
