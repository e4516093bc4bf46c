using App.Tests;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

public class FiretruckTests : AppTest
{
    static FiretruckGameController Truck => FiretruckGameController.Instance;

    static void GetIn()
    {
        Enter("Firetruck", "firetruck-1");
        Player.WaitUntil(() => Truck.IntroScene.tappable, within: 12);
        Player.Tap("Zorla/Touch");
        Player.WaitUntil(() => Truck.IsDriving, within: 15);
        Player.Wait(1);
    }

    [Fact]
    public void Pictures()
    {
        var n = 0;
        void Shot() => Player.TakePicture($"/tmp/fire/p{n++:00}.png", 1280);
        Enter("Firetruck");
        Player.WaitUntil(() => Truck.IntroScene.tappable, within: 12);
        Player.Wait(4);
        Shot();
        Player.Tap("Zorla/Touch");
        Player.Wait(3.2f);
        Shot();
        Player.Wait(4);
        Shot();
        Player.WaitUntil(() => Truck.IsDriving, within: 15);
        Player.Wait(4);
        Shot();
        Player.Tap("Gear Lever");
        Player.Wait(5);
        Shot();
        for (var i = 0; i < 14; i++)
        {
            Player.Wait(8);
            Shot();
        }
        Assert.Empty(Errors);
    }
}
