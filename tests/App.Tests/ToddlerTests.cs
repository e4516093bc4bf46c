using Engine;
using QUIB.Framework;

namespace App.Tests;

/// <summary>Lets somebody very small play every scene.</summary>
public class ToddlerTests : AppTest
{
    const float PlaySeconds = 30;
    const float MostSecondsToTheMap = 180;

    /// <summary>
    /// All of the app but those that come over other scenes and leave by themselves. Taken before any test adds scenes of its own.
    /// </summary>
    internal static readonly string[] OwnScenes = FindOwnScenes();

    public static TheoryData<string, int> Plays
    {
        get
        {
            var plays = new TheoryData<string, int>();
            foreach (var scene in OwnScenes)
                plays.Add(scene, scene.Length);
            return plays;
        }
    }

    [Theory]
    [MemberData(nameof(Plays))]
    public void NothingBreaksUnderSmallHands(string scene, int seed)
    {
        Enter(scene);
        var toddler = new Toddler(seed);
        toddler.Play(PlaySeconds);
        // Whatever has been opened meanwhile, the way back to the map is found in a few minutes at the most.
        for (var end = Game.Time + MostSecondsToTheMap; Scenes.Current.Name != AppObjects.MapScene && Game.Time < end;)
        {
            if (Player.Sees("Top Menu/Home") && Player.CanReach("Top Menu/Home"))
                Player.Tap("Top Menu/Home");
            toddler.Play(2);
        }
        var acts = $"  after:\n  {string.Join("\n  ", toddler.Acts.TakeLast(12))}";
        Assert.True(Errors.Count == 0, $"{Errors.FirstOrDefault()}\n{acts}");
        Assert.True(Scenes.Current.Name == AppObjects.MapScene,
            $"Stuck in {Scenes.Current.Name}.\n{Player.DescribeScreen()}\n{acts}");
    }

    static string[] FindOwnScenes()
    {
        Restart();
        return [.. Scenes.Names.Except([WelcomeBackSceneController.SceneName, ContentFeatureSceneController.SceneName])];
    }
}
