using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>Food lies heaped in its jar, floats once there is something to drink, and is whirled into a smoothie.</summary>
public sealed class SmoothieMakerBlender : Component, IPointerClick
{
    const float BlendSeconds = 1.75f;

    /// <summary>The motor runs down after the smoothie is done.</summary>
    const float MotorSeconds = 3.2f;

    const float ReadySeconds = 0.3f;

    const float FullLevel = 0.8f;
    const float HopHeight = 46;
    const float HopSeconds = 0.16f;

    // Rows of the heap, from below; the jar is narrower there.
    const float RowHeight = 92;
    const float LowestRow = -168;
    const float Disorder = 8;
    const int Rows = 5;

    static readonly float[] TwoInARow = [-62, 62];
    static readonly float[] ThreeInARow = [-86, 2, 88];

    bool isBlending;

    /// <summary>All that was dropped in, in this order.</summary>
    public readonly List<SmoothieMakerFoodIngredient> foodIngredients = [];

    /// <summary>The likenesses that lie in the jar, in the same order.</summary>
    public readonly List<SceneObject> foodInBlender = [];

    public required SmoothieMakerDrink pouredLiquid;

    /// <summary>Turns the blades while it is on.</summary>
    public required RotateForever blenderBladeAnimator;

    /// <summary>Rise in the drink while the motor runs.</summary>
    public required Particles bubbles;

    /// <summary>The lit button; until it is needed, the blender looks switched off.</summary>
    public required SceneObject light;

    // Between these the food whirls, in the jar.
    public required Vector2 leftHandSideOfBlend;
    public required Vector2 rightHandSideOfBlend;

    public event Action? BlendComplete;

    /// <summary>Somebody knocks on the jar.</summary>
    public static Signal Poked = new();

    /// <summary>Where the next food comes to lie in the jar.</summary>
    public Vector2 NextPlace
    {
        get
        {
            var (row, number) = (0, foodInBlender.Count);
            for (; number >= InRow(row).Length; row++)
                number -= InRow(row).Length;
            // A jar that is full to the brim takes more all the same.
            var place = new Vector2(InRow(row)[number], LowestRow + row % Rows * RowHeight);
            return place + new Vector2(MinMax.Between(-Disorder, Disorder), MinMax.Between(-Disorder, Disorder));
        }
    }

    public void AddFood(SmoothieMakerFoodIngredient ingredient, SceneObject food)
    {
        foodIngredients.Add(ingredient);
        foodInBlender.Add(food);
    }

    /// <summary>The colour that the smoothie will have.</summary>
    public Colour GetFinalColor() => GetFinalColor([.. foodIngredients.Select(food => food.FoodColor)]);

    /// <summary>
    /// What most of the food has, and among equals the one whose first food came last. If that is white, the last food decides.
    /// </summary>
    public static Colour GetFinalColor(IReadOnlyList<Colour> foods)
    {
        var (best, most) = (Colour.White, 0);
        foreach (var colour in foods.GroupBy(food => food))
        {
            if (colour.Count() >= most)
                (best, most) = (colour.Key, colour.Count());
        }
        return best == Colour.White && foods.Count > 0 ? foods[^1] : best;
    }

    public void OnPointerClick(PointerData pointer)
    {
        if (isBlending)
            return;
        Poked.Raise();
        PressAnimation.SquashAndStretch(Object);
        foreach (var food in foodInBlender.Where(food => !Tween.IsTweening(food)))
        {
            var top = food.Transform.LocalY + MinMax.Between(HopHeight / 2, HopHeight);
            Tween.LocalY(food, top, MinMax.Between(HopSeconds, HopSeconds * 1.4f)).Ease(Ease.OutQuad).PingPong(1);
        }
    }

    /// <summary>All is in and the lid is on: the button lights up.</summary>
    public void GetReady()
    {
        Burst.At(light);
        light.SetActive(true);
        light.Scaled(0);
        Tween.Scale(light, 1, ReadySeconds).Ease(Ease.OutBack);
    }

    /// <summary>There is something to drink now, and the food begins to swim.</summary>
    public void Float()
    {
        foreach (var food in foodInBlender)
            Tween.LocalY(food, food.Transform.LocalY + MinMax.Between(8, 26), MinMax.Between(0.5f, 0.9f))
                .Ease(Ease.InOutSine).PingPong();
    }

    public void BlendFood()
    {
        blenderBladeAnimator.Enabled = true;
        if (foodInBlender.Count == 0)
            return;
        isBlending = true;
        // Every second one begins on the other side.
        var (near, far) = (leftHandSideOfBlend.X, rightHandSideOfBlend.X);
        foreach (var food in foodInBlender)
        {
            Whirl(food, near, far);
            (near, far) = (far, near);
        }
        Mix();
        bubbles.Play();
        Delay(MotorSeconds, SwitchOff);
        Delay(BlendSeconds, FinishBlend);
    }

    public void FinishBlend() => BlendComplete.Raise();

    void SwitchOff()
    {
        bubbles.Stop();
        light.SetActive(false);
    }

    void Whirl(SceneObject food, float near, float far)
    {
        Tween.CancelAll(food);
        Tween.LocalX(food, near, MinMax.Between(0.1f, 0.2f))
            .OnComplete(() => Swing(Tween.LocalX(food, far, MinMax.Between(0.3f, 0.4f))));
        Tween.LocalY(food, leftHandSideOfBlend.Y, MinMax.Between(0.1f, 0.2f))
            .OnComplete(() => Swing(Tween.LocalY(food, rightHandSideOfBlend.Y, MinMax.Between(0.3f, 0.4f))));
        Tween.Delay(food, MinMax.Between(0.3f, 0.6f), () => food.SiblingIndex = Game.Chance.Next(food.Parent!.Children.Count));
        Tween.Value(food, 0, 360, MinMax.Between(0.3f, 0.6f), angle => food.Transform.LocalAngle = angle).PingPong();

        var size = food.Transform.UniformScale;
        Tween.Scale(food, size * MinMax.Between(0.6f, 0.8f), 0.2f);
        Tween.Scale(food, size * MinMax.Between(0.3f, 0.5f), 0.6f).After(0.3f);
        Tween.Alpha(food.Get<Image>()!, 0, 0.3f).After(MinMax.Between(0.8f, 1.7f)).OnComplete(() =>
        {
            Tween.CancelAll(food);
            food.SetActive(false);
        });
    }

    /// <summary>Each begins at a moment of its own, or all would meet in the middle.</summary>
    static void Swing(Tween way) => way.After(MinMax.Between(0, 0.25f)).Ease(Ease.InOutSine).PingPong();

    /// <summary>The drink takes its colour, and rises with the foam on it. All shakes until the motor stands still.</summary>
    void Mix()
    {
        var (raw, smoothie, level) = (pouredLiquid.Colour, GetFinalColor(), pouredLiquid.Level);
        Tween.Value(Object, 0, 1, 1, Stain).After(0.8f).Ease(Ease.InOutQuart);
        Tween.Value(Object, raw.A, 1, 1.5f, alpha => pouredLiquid.Colour = pouredLiquid.Colour with { A = alpha }).After(0.45f);
        Tween.Value(Object, level, FullLevel, 1.6f, height => pouredLiquid.Level = height).After(0.3f).Ease(Ease.InOutSine);
        Tween.Value(Object, 0, 1, 2, height => pouredLiquid.Foam = height).After(0.6f).Ease(Ease.OutBack);
        var foam = pouredLiquid.foam.Transform;
        Tween.Value(Object, 0, 1, MotorSeconds, time =>
        {
            var strength = MathF.Min(1, 5 * MathF.Min(time, 1 - time));
            Transform.Sway = strength * 0.9f * MathF.Sin(time * MathF.Tau * 40);
            foam.AnchoredX = strength * 60 * MathF.Sin(time * MathF.Tau * 8);
        });

        void Stain(float part) => pouredLiquid.Colour = Colour.Mix(raw, smoothie, part) with { A = pouredLiquid.Colour.A };
    }

    static float[] InRow(int row) => row % 2 == 0 ? TwoInARow : ThreeInARow;
}
