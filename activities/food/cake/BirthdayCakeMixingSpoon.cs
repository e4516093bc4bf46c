using System.Numerics;
using Engine;

namespace QUIB.Activities.Cake;

/// <summary>Lets the spoon dip in and out of the batter as the child stirs.</summary>
public sealed class BirthdayCakeMixingSpoon : Component
{
    const float DipsPerIngredient = 10;
    const float Depth = 100;
    const float BackSeconds = 0.1f;

    float sinTimer;
    Vector3 spoonLocal;

    /// <summary>The picture, which moves within the spoon's mask.</summary>
    public required SceneObject spoonImage;

    protected override void OnStart() => spoonLocal = spoonImage.Transform.LocalPosition;

    /// <param name="amount">The part of an ingredient that was stirred in.</param>
    public void AdvanceStep(float amount)
    {
        sinTimer += amount * DipsPerIngredient;
        spoonImage.Transform.LocalPosition = spoonLocal - new Vector3(0, Depth * MathF.Abs(MathF.Sin(sinTimer)), 0);
    }

    public void PutSpoonImageBack()
    {
        Tween.MoveLocal(spoonImage, spoonLocal, BackSeconds);
        sinTimer = 0;
    }
}
