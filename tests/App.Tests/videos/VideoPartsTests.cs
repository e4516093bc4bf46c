/*
 * Checks parts of the video screens without playing a film: the scale of the surface, the fit of
 * the picture and the text for a length. The pretended screen size is set before a scene is
 * entered.
 */
using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace App.Tests.Videos;

public class VideoPartsTests : AppTest
{
    /// <summary>
    /// The surface starts at 2 by 1. A 4:3 screen shrinks both sides by a third, to 4/3 and 2/3,
    /// while 16:9 and 2:1 leave them as they are.
    /// </summary>
    [Theory]
    [InlineData(4, 3, 4f / 3, 2f / 3)]
    [InlineData(16, 9, 2, 1)]
    [InlineData(2, 1, 2, 1)]
    public void ASurfaceTakesTheScreensShape(int width, int height, float x, float z)
    {
        Screen.Pretend(width * 100, height * 100);
        Scenes.Register("Surface", root =>
        {
            var it = root.Child("Surface").With<VideoScreenScaler>();
            it.Transform.LocalScale = new(2, 1, 1);
        });
        Player.Enter("Surface");
        Player.Wait(0.1f);
        var scale = Player.Find("Surface/Surface").Transform.LocalScale;
        Assert.True(Vector3.Distance(new(x, 1, z), scale) < 0.001f, $"{scale}");
    }

    [Fact]
    public void OnlyOnAWiderScreenTheSidesOfAFilmAreCutOff()
    {
        Enter(DownloadVideoPlayerScene.Name);
        Assert.Equal(VideoFit.Inside, Player.Find<VideoPlayer>("Film").Fit);
        // The reset clears the first scene, so that the second is built for the 2:1 screen.
        Game.Reset();
        Screen.Pretend(2000, 1000);
        Enter(DownloadVideoPlayerScene.Name);
        Assert.Equal(VideoFit.Vertically, Player.Find<VideoPlayer>("Film").Fit);
    }

    [Theory]
    [InlineData(0, "0:00")]
    [InlineData(59.9f, "0:59")]
    [InlineData(65, "1:05")]
    [InlineData(600, "10:00")]
    public void LengthsAreWrittenInMinutesAndSeconds(float seconds, string text) =>
        Assert.Equal(text, VideoNeighbours.Duration(seconds));
}
