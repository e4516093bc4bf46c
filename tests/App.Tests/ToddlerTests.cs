using Engine;
using QUIB.Activities;

namespace App.Tests;

/// <summary>Lets somebody very small play every scene.</summary>
public class ToddlerTests : AppTest
{
    const float PlaySeconds = 30;

    public static TheoryData<string, int> Plays
    {
        get
        {
            Game.Reset();
            AllScenes.Register();
            var plays = new TheoryData<string, int>();
            foreach (var scene in Scenes.Names)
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
        Assert.True(Errors.Count == 0, $"{Errors.FirstOrDefault()}\n  after:\n  {string.Join("\n  ", toddler.Acts.TakeLast(12))}");
    }
}
