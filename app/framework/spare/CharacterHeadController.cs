using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Gives a drawn character one of several heads, and lets it blink.</summary>
public sealed class CharacterHeadController : Component
{
    const float HalfClosedSeconds = 0.12f;
    const float ClosedSeconds = 0.04f;

    public Graphic[] _headSprites = [];

    /// <summary>The eyes half closed, and closed.</summary>
    public SceneObject[] _blinkSprites = [];

    /// <summary>Fewest and most seconds between two blinks.</summary>
    public Vector2 _eyeMinMaxBlinkTime;

    protected override void OnEnable() => Run(Blink());

    protected override void OnDisable() => StopRoutines();

    /// <summary>Shows one head; the first for a number that is too high, none for one below 0.</summary>
    public void SetHeadSpriteActive(int index)
    {
        var shown = index < _headSprites.Length ? index : 0;
        for (var i = 0; i < _headSprites.Length; i++)
            _headSprites[i].Enabled = i == shown;
    }

    IEnumerator<Wait> Blink()
    {
        while (true)
        {
            _blinkSprites[0].SetActive(true);
            yield return Wait.Seconds(HalfClosedSeconds);
            _blinkSprites[1].SetActive(true);
            yield return Wait.Seconds(ClosedSeconds);
            foreach (var eyes in _blinkSprites)
                eyes.SetActive(false);
            yield return Wait.Seconds(MinMax.Between(_eyeMinMaxBlinkTime.X, _eyeMinMaxBlinkTime.Y));
        }
    }
}
