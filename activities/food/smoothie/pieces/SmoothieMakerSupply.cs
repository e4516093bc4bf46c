using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>Something of which the shelf never runs out: what a child drags is one more of it.</summary>
public abstract class SmoothieMakerSupply : SmoothieMakerIngredient
{
    /// <summary>Canvas units for each unit that a picture has in the world: it is shown at three quarters of its size.</summary>
    const float TABLE_SCALE = 75;

    const float GrowSeconds = 0.1f;
    const float ShrinkSeconds = 0.15f;
    const float Pulse = 1.15f;

    /// <summary>What stands on the shelf.</summary>
    public required Image baseImage;

    /// <summary>What is dragged; hidden at home.</summary>
    public required Image dragAndDropImage;

    public void SetValues(Sprite baseSprite, Sprite dragAndDropSprite)
    {
        Show(baseImage, baseSprite);
        Show(dragAndDropImage, dragAndDropSprite);
        dragTransform.SetActive(false);
    }

    protected override void TakeOutItem()
    {
        base.TakeOutItem();
        Tween.CancelAll(dragTransform);
        dragTransform.Scaled(0).SetActive(true);
        Tween.Scale(dragTransform, 1, GrowSeconds);
        PulseBaseItem();
    }

    protected override void PutBackItem()
    {
        base.PutBackItem();
        Tween.Scale(dragTransform, 0, ShrinkSeconds).After(GrowSeconds * 2);
        PulseBaseItem();
    }

    protected override void ComeHome()
    {
        base.ComeHome();
        Tween.CancelAll(dragTransform);
        dragTransform.Scaled(1).SetActive(false);
    }

    protected override void Answer() => PulseBaseItem();

    void PulseBaseItem()
    {
        Tween.CancelAll(baseImage.Object);
        baseImage.Object.Scaled(1);
        Tween.Scale(baseImage.Object, Pulse, GrowSeconds).PingPong(1);
    }

    static void Show(Image image, Sprite sprite)
    {
        image.Sprite = sprite;
        image.Transform.Size = sprite.Bounds * TABLE_SCALE;
    }
}
