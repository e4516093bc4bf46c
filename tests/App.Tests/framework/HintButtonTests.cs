/*
 * Taps a hint button three times and counts the hints it announces, once with a rest after each
 * press and once without. The count comes through a static event, while pressedCount is checked
 * separately.
 */
using Engine;
using QUIB.Framework;

namespace App.Tests.Framework;

public class HintButtonTests : AppTest
{
    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 2)]
    public void TheButtonCanRestAfterEachPress(bool rests, int hints)
    {
        Scenes.Register("Board", root =>
        {
            var button = root.Child("Board").With<Canvas>().Child("Hint").Picture("ui/button/hint");
            var resting = button.Child("Resting").Stretched().Plain("#80808080");
            button.With<HintButtonController>(hint => (hint.delayAfter, hint.inactiveState) = (rests, resting.Get<Image>()));
        });
        Player.Enter("Board");
        Player.Wait(0.2f);
        var heard = 0;
        void Count() => heard++;
        HintButtonController.hintClicked.FollowAlways(Count);
        try
        {
            // With a rest, the tap after one second falls into it and the one three seconds later
            // does not, which makes two hints. pressedCount reaches 3 in both cases.
            Player.Tap("Hint");
            Player.Wait(1);
            Assert.Equal(rests, Player.Sees("Resting"));
            Player.Tap("Hint");
            Player.Wait(3);
            Player.Tap("Hint");
        }
        finally
        {
            // The event is static and would outlive this test, so the handler is taken off even
            // when an assertion fails.
            HintButtonController.hintClicked -= Count;
        }
        Assert.Equal(hints, heard);
        Assert.Equal(3, HintButtonController.pressedCount);
    }
}
