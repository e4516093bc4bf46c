using System.Numerics;
using Engine;

namespace QUIB.Activities.Shadow;

/// <summary>What stands in the tent: a picture, seen as its shadow until it is found.</summary>
public sealed class ShadowShape : Component
{
    const float FadeSeconds = 0.5f;
    const float ConcealAfter = 0.5f;

    static readonly Colour Unseen = new(0, 0, 0, 0);
    static readonly Colour Dark = new(0, 0, 0, 0.5f);

    ShadowState currentState;
    Vector2? room;

    public required Image image;

    protected override void OnStart()
    {
        Object.SetActive(false);
        image.Colour = Unseen;
    }

    /// <summary>As large as the room in the tent allows. So low things stand on its floor as well.</summary>
    public void SetSprite(Sprite sprite)
    {
        room ??= Transform.Size;
        image.Sprite = sprite;
        Transform.Size = sprite.Size * MathF.Min(room.Value.X / sprite.Size.X, room.Value.Y / sprite.Size.Y);
    }

    public void Reveal(float delay)
    {
        if (currentState == ShadowState.Revealed)
            return;
        currentState = ShadowState.Revealed;
        Object.SetActive(true);
        Tween.Colour(image, Dark, FadeSeconds).After(delay);
    }

    /// <summary>The shadow turns into the thing.</summary>
    public void RevealColor(float delay) => Tween.Colour(image, Colour.White, FadeSeconds).After(delay);

    public void Conceal(float delay)
    {
        if (currentState == ShadowState.Concealed)
            return;
        currentState = ShadowState.Concealed;
        Object.SetActive(true);
        Tween.Colour(image, Unseen, FadeSeconds).After(delay + ConcealAfter);
    }
}
