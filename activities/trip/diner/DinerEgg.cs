using Engine;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>How a fried egg looks: on the griddle, on a plate, and in somebody's thoughts.</summary>
public sealed class DinerEgg : Component
{
    const float RawWhite = 100 / 255f;

    /// <summary>The yolk shines through the white that lies over it.</summary>
    const float CoveredYolk = 100 / 255f;

    const float FlipSeconds = 1;
    const float FlipHeight = 260;

    public required Image eggWhite;
    public required Image eggYolk;

    /// <summary>Seconds until one side is done.</summary>
    public float cookingTime = 3;

    public void Raw() => Look(RawWhite, 1, isTurned: false);

    public void SunnySideUp() => Look(1, 1, isTurned: false);

    public void OverEasy() => Look(1, CoveredYolk, isTurned: true);

    public void Burnt()
    {
        eggWhite.Colour = "#6b4a3a";
        eggYolk.Colour = "#5a4038";
    }

    /// <summary>Out of the shell it is clear, and turns white.</summary>
    public Tween Cook()
    {
        Raw();
        return Tween.Alpha(eggWhite, 1, cookingTime);
    }

    /// <summary>Leaps up, turns over, and comes down on its other side.</summary>
    public Tween Flip()
    {
        Tween.LocalY(Object, FlipHeight, FlipSeconds / 2).Ease(Ease.OutQuad).PingPong(1);
        return Tween.Value(Object, 0, 180, FlipSeconds, angle =>
        {
            if (angle > 90)
                eggYolk.Alpha = CoveredYolk;
            Transform.LocalEuler = new(angle, 0, 0);
        });
    }

    void Look(float white, float yolk, bool isTurned)
    {
        eggWhite.Colour = eggYolk.Colour = Colour.White;
        (eggWhite.Alpha, eggYolk.Alpha) = (white, yolk);
        Transform.LocalEuler = new(isTurned ? 180 : 0, 0, 0);
    }
}
