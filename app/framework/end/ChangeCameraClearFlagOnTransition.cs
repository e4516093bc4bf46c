using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Keeps the last picture of an activity on the screen while its objects are switched off.</summary>
public sealed class ChangeCameraClearFlagOnTransition : Component
{
    public Camera? cam;

    protected override void OnStart()
    {
        cam ??= Get<Camera>();
        GameController.gameCompleted += ChangeClearFlag;
        ReadalongBookEvents.bookCompleted += ChangeClearFlag;
        GameController.gameStarted += ClearAgain;
        ReadalongBookEvents.bookStarted += ClearAgain;
    }

    public void ChangeClearFlag() => cam!.KeepsPicture = true;

    void ClearAgain() => cam!.KeepsPicture = false;
}
