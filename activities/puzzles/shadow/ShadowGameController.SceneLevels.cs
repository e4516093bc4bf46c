using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shadow;

/// <summary>
/// The game without an activity: three pictures of the scene's own, and rounds that grow harder with each game.
/// </summary>
public sealed partial class ShadowGameController
{
    static readonly PerRun<int> currentLevel = new();

    /// <summary>The three places for pictures.</summary>
    public required List<ShadowAnswer> answerObjects;

    public List<ShadowGameLevel> levels = [];

    /// <summary>The scene's own pictures; those of a pool look alike.</summary>
    public List<ShadowItemPool>? itemPools = [];

    /// <summary>The pictures of the round.</summary>
    public List<Sprite> itemList = [];

    bool CanPlaySceneRounds =>
        levels.Count > 0 && itemPools?.Count >= answerObjects.Count
        && itemPools.TrueForAll(pool => pool.itemList.Count >= answerObjects.Count);

    void ShowSceneRound()
    {
        itemList = ShuffleList(GetLevelSprites(currentLevel.Value));
        if (levels[currentLevel.Value].numberOfRounds > 0)
            answerLimit = levels[currentLevel.Value].numberOfRounds;
        for (var i = 0; i < answerObjects.Count; i++)
        {
            answerObjects[i].Reveal(2);
            answerObjects[i].SetItemSprite(itemList[i]);
        }
        answersGrow.Raise();

        CorrectAnswerIndex = Game.Chance.Next(answerObjects.Count);
        var answer = itemList[CorrectAnswerIndex];
        if (itemPools!.Find(pool => pool.itemList.Contains(answer)) is { } home
            && home.itemList.IndexOf(answer) is var place && place < home.itemAudio.Count)
        {
            soundBank.CMSAudioSource.Clip = home.itemAudio[place];
        }
        shadowObject.SetSprite(answer);
        shadowObject.Reveal(0);
        DisableTransitioning();
        if (!tutorialFinished.Value)
            Delay(2.5f, Tutorial.ShowMove);
    }

    /// <summary>At first three that differ much, then two that look alike, then three.</summary>
    public List<Sprite> GetLevelSprites(int level)
    {
        var pools = ShuffleList(itemPools!.ToList());
        return level switch
        {
            0 => [.. itemPools!.Select(pool => Draw(pool, 1)[0])],
            1 => [.. Draw(pools[0], 1), .. Draw(pools[1], 2)],
            _ => [.. pools[0].itemList],
        };

        static List<Sprite> Draw(ShadowItemPool pool, int count) => ShuffleList(pool.itemList.ToList())[..count];
    }

    public void LevelUp() => currentLevel.Value = Math.Clamp(currentLevel.Value + 1, 0, Math.Max(0, levels.Count - 1));
}
