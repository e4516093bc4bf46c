using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Shadow;

/// <summary>The pictures and sounds of an activity, and which of them a round takes.</summary>
public sealed partial class ShadowGameController
{
    /// <summary>What is heard of each picture, as far as it has come.</summary>
    readonly Dictionary<Sprite, SoundClip> spriteAudios = [];

    /// <summary>The pictures that have not been the answer yet, by their place in <see cref="MasterPool"/>.</summary>
    List<int> unusedAnswerIndices = [];

    /// <summary>All pictures of the activity.</summary>
    public ShadowItemPool MasterPool = new();

    bool HasPictures => IsCMS ? MasterPool.itemList.Count > 0 : CanPlaySceneRounds;

    public void GenerateGame()
    {
        itemPools = null;
        MasterPool.poolLabel = "MasterCMS";
        MasterPool.Merge(GenerateItemPool("CMS 1", data!.poolImages1, data.poolSounds1, useAltImages: true));
        MasterPool.Merge(GenerateItemPool("CMS 2", data.poolImages2, data.poolSounds2, useAltImages: false));
        MasterPool.Merge(GenerateItemPool("CMS 3", data.poolImages3, data.poolSounds3, useAltImages: false));
        unusedAnswerIndices = [.. Enumerable.Range(0, MasterPool.itemList.Count)];
        // No picture is the answer twice.
        answerLimit = Math.Min(answerLimit, unusedAnswerIndices.Count);

        LoadBackground();
        LoadShadow();
        LoadCharacter();
        LoadOptionsBackground();
        LoadShadowContainer();
    }

    /// <summary>A picture that cannot be had is left out, with its sound.</summary>
    public ShadowItemPool GenerateItemPool(string name, List<string>? poolImages, List<string> poolAudio, bool useAltImages)
    {
        var pool = new ShadowItemPool { poolLabel = name };
        for (var i = 0; i < poolImages?.Count; i++)
        {
            var alternative = useAltImages ? data!.altImages.ElementAtOrDefault(i) : null;
            var takesIt = !string.IsNullOrWhiteSpace(alternative) && Game.Chance.NextSingle() > 0.5f;
            if (ContentPictures.Fetch(takesIt ? alternative : poolImages[i]) is not { } picture)
                continue;
            var sprite = picture.ToSprite();
            pool.itemList.Add(sprite);
            if (string.IsNullOrEmpty(poolAudio[i]))
            {
                pool.itemAudio.Add(null);
                continue;
            }
            ContentSounds.Fetch(poolAudio[i], clip =>
            {
                OnAudioLoad(sprite, clip);
                pool.itemAudio.Add(clip);
            });
        }
        return pool;
    }

    public void OnAudioLoad(Sprite sprite, SoundClip clip) => spriteAudios[sprite] = clip;

    /// <summary>Draws a picture that has not been the answer yet; none when all have.</summary>
    public Sprite? GetAnswerSprite(out int index)
    {
        index = -1;
        if (unusedAnswerIndices.Count == 0)
            return null;
        var drawn = Game.Chance.Next(unusedAnswerIndices.Count);
        index = unusedAnswerIndices[drawn];
        unusedAnswerIndices.RemoveAt(drawn);
        return MasterPool.itemList[index];
    }

    /// <summary>What else there is to choose from. Earlier answers may come again here.</summary>
    public List<Sprite> GetNonAnswerSprites(int answerIndex)
    {
        var others = MasterPool.itemList.Where((_, i) => i != answerIndex).ToList();
        return [.. ShuffleList(others).Take(OptionCount - 1)];
    }

    public static List<T> ShuffleList<T>(List<T> list) => ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(list);
}
