using Engine;

namespace QUIB.Framework;

/// <summary>Lets its object pop up and vanish, each with a burst of particles.</summary>
public sealed class AppearDisappearEffect : Component
{
    public bool isActive = true;
    public bool appearOnEnable = true;
    public float duration = 0.3f;
    public Particles? fx;

    /// <summary>How much of the way that is left the size goes in each step, over the duration. Serves both ways.</summary>
    public Curve disappearCurve = new((0, 0), (1, 1));

    public float appearDelay;

    /// <summary>The particles fly on when the object is gone.</summary>
    public bool unParentFX;

    public bool shouldDestroy = true;

    protected override void OnStart()
    {
        if (!appearOnEnable)
            return;
        Transform.UniformScale = 0;
        Appear();
    }

    public void Appear()
    {
        FreeParticles();
        isActive = true;
        StopRoutines();
        Run(Resize(1));
    }

    public void Disappear()
    {
        FreeParticles();
        if (isActive)
        {
            Object.SetActive(true);
            isActive = false;
            StopRoutines();
            Run(Resize(0));
        }
        else if (shouldDestroy)
        {
            DestroyWhenComplete();
        }
    }

    public void DestroyWhenComplete()
    {
        var seconds = fx.OrNone()?.Duration ?? 0;
        if (unParentFX)
            fx.OrNone()?.Object.Destroy(seconds);
        Object.Destroy(seconds);
    }

    IEnumerator<Wait> Resize(float target)
    {
        if (target > 0)
        {
            yield return Wait.Seconds(appearDelay);
            Transform.UniformScale = 0;
        }
        fx.OrNone()?.Play();
        for (var time = 0f; time < duration; time += Game.StepSeconds)
        {
            var scale = Transform.UniformScale;
            Transform.UniformScale = scale + (target - scale) * disappearCurve.At(time / duration);
            yield return Wait.Frame;
        }
        Transform.UniformScale = target;
        if (target == 0 && shouldDestroy)
            DestroyWhenComplete();
    }

    void FreeParticles()
    {
        if (unParentFX && fx.Exists() && Scenes.Find<Canvas>() is { } canvas)
            fx.Object.SetParent(canvas.Object);
    }
}
