using System.Numerics;
using Engine;

namespace QUIB.Activities.Readalong;

/// <summary>Lets a picture hop at one of the words, so that a child sees what it means. The text stays as it is.</summary>
public class ReadalongTextColourerImageBounce : ReadalongTextColourer
{
    public Vector3 scale = new(1.3f, 1.3f, 1);
    public float scaleTime = 0.2f;

    /// <summary>The word at which it hops.</summary>
    public int myIndex;

    public Image? myImage;

    protected override void SetupProps()
    {
        base.SetupProps();
        myImage ??= Object.Find<Image>(inactive: true);
    }

    public override void UpdateTextDisplay(int index)
    {
        if (index == myIndex && myImage.Exists())
            ReadalongTextColourerWithBounce.Bounce(myImage.Object, scale, scaleTime);
    }
}
