/*
 * Plays a scene three times and compares the pictures byte by byte: equal game seeds must give
 * equal pictures, another seed a different one.
 */
using Engine;

namespace App.Tests;

public class ChanceTests : AppTest
{
    [Theory]
    [InlineData("BirthdayCake")]
    [InlineData("SmoothieMaker")]
    public void TheSameTouchesMakeTheSameGame(string scene)
    {
        var picture = Path.GetTempFileName();
        var first = Play(seed: 4);
        Assert.Equal(first, Play(seed: 4));
        Assert.NotEqual(first, Play(seed: 7));
        File.Delete(picture);

        byte[] Play(int seed)
        {
            Restart(seed);
            Enter(scene);
            TakeMenuAway();
            // The hands keep seed 2, so only the game's seed differs between plays.
            new Toddler(2).Play(20);
            Player.TakePicture(picture, width: 400);
            return File.ReadAllBytes(picture);
        }
    }
}
