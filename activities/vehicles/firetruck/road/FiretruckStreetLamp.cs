using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>A touch switches it on or off.</summary>
public sealed class FiretruckStreetLamp : FiretruckProp
{
    /// <summary>So many of the lamps that come again are dark, for somebody to switch them on.</summary>
    const float DarkShare = 0.2f;

    bool on = true;

    public required Image rend;
    public required Sprite? onSprite;
    public required Sprite? offSprite;

    public static Signal OnLampToggle = new();

    public override void Respawn(float z)
    {
        base.Respawn(z);
        on = Game.Chance.NextSingle() > DarkShare;
        RefreshSprite();
    }

    protected override void Interact()
    {
        if (!Controller.IsDriving)
            return;
        on = !on;
        OnLampToggle.Raise();
        RefreshSprite();
    }

    public void RefreshSprite() => rend.Sprite = on ? onSprite : offSprite;
}
