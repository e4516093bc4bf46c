/*
 * Plays the city street through the simulated player: one test taps all billboards and a window
 * and checks what they show, the other follows the hand until the trip goes on to "Arrival".
 */
using App.Tests;
using Engine;

namespace QUIB.Activities.Motorhome.City;

public class TripCityTests : AppTest
{
    static List<Billboard> Boards => Scenes.FindAll<Billboard>();

    [Fact]
    public void BillboardsShowSomethingElseAtEachTapAndWindowsLightUp()
    {
        Enter(TripCityScene.Name);
        Player.WaitUntil(() => Scenes.Find<BillboardMinigameController>()!.State == BillboardGameState.Playing);
        // The street still draws back while everything answers already.
        Player.Wait(4);
        foreach (var board in Boards)
        {
            var advert = board.Data!;
            Player.Tap(board.Object);
            // Another advert, but of the same shape: this holds because each shape has more
            // adverts than boards.
            Assert.NotSame(advert, board.Data);
            Assert.Equal(advert.Type, board.Data!.Type);
            var picture = board.Picture.Sprite;
            // A little longer than one picture lasts, so the next must be there. It differs
            // because each advert has at least two pictures.
            Player.Wait(board.Data.Interval + 0.1f);
            Assert.NotSame(picture, board.Picture.Sprite);
        }
        // The first window of the first house starts dark, so the first tap must light it and the
        // second put it out.
        var window = Scenes.FindAll<BillboardWindow>()[0];
        foreach (var alpha in new[] { 1f, 0f })
        {
            Player.Tap(window.Object);
            Player.Wait(0.3f);
            Assert.Equal(alpha, window.Light.Alpha);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhoFollowsTheHandPlaysAWhileAndGoesOn()
    {
        Enter(TripCityScene.Name);
        FollowTheHand("Arrival", within: 60);
        Assert.Empty(Errors);
    }
}
