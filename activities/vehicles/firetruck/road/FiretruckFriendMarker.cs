using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// Lies on the windscreen over the next friend who waits. It shows only to a child that has let a friend pass, and points the
/// tutorial the way.
/// </summary>
public sealed class FiretruckFriendMarker : Component
{
    /// <summary>Higher than the friend's feet.</summary>
    const float Chest = 1.2f;

    /// <summary>Nearer friends are hidden by the dashboard.</summary>
    const float LeastDepth = -3;

    const float FadeSeconds = 0.3f;

    public required FiretruckGameController Controller;
    public required CanvasGroup Look;

    public FiretruckCharacter? Friend =>
        Controller.Spawner.Characters.Find(child => child.IsWaving && child.Depth > LeastDepth);

    protected override void OnLateFrame()
    {
        var friend = Friend;
        var isNeeded = friend != null && Controller.Spawner.HasMissedFriend;
        Look.Alpha = Math.Clamp(Look.Alpha + (isNeeded ? 1 : -1) * Game.StepSeconds / FadeSeconds, 0, 1);
        if (friend == null)
            return;
        var eyes = Controller.EnvironmentCamera;
        var place = Camera.Main.ToWorld(eyes.ToScreen(friend.Transform.Position + new Vector3(0, Chest, 0)));
        Transform.Position = place with { Z = Transform.Position.Z };
    }
}
