using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>The cat in the tree. Who taps it lets it jump down.</summary>
public sealed class FiretruckPellam : FiretruckCollectible
{
    /// <summary>Up from its branch, and down into the grass, seen from the tree.</summary>
    public Vector3 pellamJump1 = new(-1.5f, 2.9f, -0.1f);

    public Vector3 pellamJump2 = new(-2.2f, 0, -0.4f);

    /// <summary>Shows once it has landed.</summary>
    public required SceneObject Shadow;

    public override void Init()
    {
        base.Init();
        Shadow.SetActive(false);
    }

    public override void Play()
    {
        base.Play();
        PellamInteract();
    }

    public void PellamInteract()
    {
        Log.Note("jumping down!");
        OnPellamInteract.Raise();
        Tween.MoveLocal(Object, pellamJump1, 0.2f).Ease(Ease.OutQuart).OnComplete(() =>
            Tween.MoveLocal(Object, pellamJump2, 0.4f).Ease(Ease.InQuart).OnComplete(Land));
    }

    void Land()
    {
        Shadow.SetActive(true);
        anim!.AnimationState?.PlayOnce("cheer", "Wave");
    }
}
