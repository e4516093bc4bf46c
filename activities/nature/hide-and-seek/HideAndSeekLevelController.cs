using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.HideAndSeek;

/// <summary>
/// Makes a landscape of an activity's record: three pictures side by side, each with what one can hide behind as a second picture
/// in front. Then it hides friends, and surprises in the places that are left.
/// </summary>
public sealed class HideAndSeekLevelController : Component
{
    /// <summary>Places in a record are counted on a square of this size, laid over the picture.</summary>
    const float RecordSize = 2048;

    /// <summary>So near the ends nobody hides.</summary>
    const float FreeEnd = 120;

    /// <summary>Who comes to rest at this height of the record is as large as can be; further up they are smaller.</summary>
    const float NearestGround = 1960;
    const float SizeLostOnTheWay = 0.00052f;

    /// <summary>How many surprises each landscape has shown in this run, so that all of them come in turn.</summary>
    static readonly PerRun<Dictionary<string, int>> Shown = new(() => []);

    readonly List<Sprite> randomObjectSprites = [];
    string landscape = "";

    /// <summary>Who has come out, and at which height they stand.</summary>
    readonly Dictionary<SceneObject, float> found = [];

    CharacterClothingTheme clothingTheme;

    /// <summary>After <see cref="SetupHidingSpots"/> those that a level has, in the order in which they fill.</summary>
    HidingSpotController[] hidingSpots = [];

    public required Image backgroundCenter;
    public required Image backgroundLeft;
    public required Image backgroundRight;
    public required Image foregroundCenter;
    public required Image foregroundLeft;
    public required Image foregroundRight;

    /// <summary>Close the landscape on both sides.</summary>
    public required Image bookendLeft;
    public required Image bookendRight;

    /// <summary>Lies between the pictures behind and those in front.</summary>
    public required SceneObject hidingSpotsGroup;

    /// <summary>A <see cref="HidingSpotController"/>.</summary>
    public required Blueprint hidingSpotBlueprint;

    /// <summary>A <see cref="HidingSpotObjectController"/>.</summary>
    public required Blueprint randomHiddenObjectBlueprint;

    /// <summary>One for each difficulty.</summary>
    public required HideAndSeekLevel[] levels;

    /// <summary>Everybody who hides in this game, also after they were found.</summary>
    public List<HidingSpotCharacterController> Hiders { get; } = [];

    public void LoadCMSAssets(GameTemplateHideAndSeekObject record)
    {
        landscape = record.BackgroundCenter;
        Show(record.BackgroundCenter, backgroundCenter, record.BackgroundLeft, backgroundLeft, record.BackgroundRight,
            backgroundRight);
        Show(record.ForegroundCenter, foregroundCenter, record.ForegroundLeft, foregroundLeft, record.ForegroundRight,
            foregroundRight);
        ShowBookend(record.BookendLeft, bookendLeft);
        ShowBookend(record.BookendRight, bookendRight);
        clothingTheme = record.CharacterClothesTheme;

        var center = record.CenterHidingRevealingSpots ?? [];
        hidingSpots =
        [
            .. CalculateHidingRevealingSpots(center, backgroundCenter),
            .. CalculateHidingRevealingSpots(record.LeftHidingRevealingSpots is { Count: > 0 } left ? left : center,
                backgroundLeft),
            .. CalculateHidingRevealingSpots(record.RightHidingRevealingSpots is { Count: > 0 } right ? right : center,
                backgroundRight),
        ];
        randomObjectSprites.AddRange(record.RandomObjects.Select(ContentPictures.FetchSprite).OfType<Sprite>());
    }

    /// <summary>Keeps the places that lie in the level's part of the landscape, and shuffles them.</summary>
    public void SetupHidingSpots(HideAndSeekLevel level)
    {
        hidingSpots = Array.FindAll(hidingSpots, spot => HidingSpotInRange(level, spot));
        ShuffleUtility.Shuffle(hidingSpots);
    }

    /// <summary>The level then counts on as many friends as have found a place.</summary>
    public void GenerateHidingCharacters(HideAndSeekLevel level, IReadOnlyList<Blueprint> characters)
    {
        if (characters.Count < level.charactersToCollect)
            Log.Warning("Ran out of characters to hide");
        foreach (var unlucky in characters.Take(level.charactersToCollect).Skip(hidingSpots.Length))
            Log.Warning("Ran out of hiding spots to place: " + unlucky.Name);
        level.charactersToCollect = Math.Min(level.charactersToCollect, Math.Min(characters.Count, hidingSpots.Length));

        for (var i = 0; i < level.charactersToCollect; i++)
            GenerateHidingCharacter(characters[i], hidingSpots[i], i);
        var shown = Shown.Value.GetValueOrDefault(landscape);
        foreach (var spot in hidingSpots.Skip(level.charactersToCollect).Take(randomObjectSprites.Count))
            GenerateHidingObject(randomObjectSprites[shown++ % randomObjectSprites.Count], spot);
        Shown.Value[landscape] = shown;
    }

    /// <summary>Lifts whoever was found out of their place. Who comes to rest nearer stands in front.</summary>
    public void BringForward(SceneObject it, SceneObject target)
    {
        it.SetParent(Object);
        found[it] = target.Transform.Y;
        foreach (var (other, _) in found.OrderByDescending(place => place.Value))
            other.MoveToFront();
    }

    static void Show(string center, Image centerImage, string left, Image leftImage, string right, Image rightImage)
    {
        centerImage.Sprite = ContentPictures.FetchSprite(center);
        leftImage.Sprite = ContentPictures.FetchSprite(left) ?? centerImage.Sprite;
        rightImage.Sprite = ContentPictures.FetchSprite(right) ?? centerImage.Sprite;
    }

    static void ShowBookend(string address, Image image)
    {
        ContentPictures.Fetch(address, image);
        image.Object.SetActive(image.Sprite != null);
    }

    List<HidingSpotController> CalculateHidingRevealingSpots(List<string> places, Image picture)
    {
        var spots = new List<HidingSpotController>();
        foreach (var place in places)
        {
            var numbers = place.Split(['[', ',', ']'], StringSplitOptions.RemoveEmptyEntries)
                .Select(part => float.TryParse(part, out var number) ? number : (float?)null).ToArray();
            if (numbers is not [{ } x, { } y, ..])
                continue;
            var hidden = new Vector2(x, y);
            var revealed = new Vector2(numbers.ElementAtOrDefault(2) ?? x, numbers.ElementAtOrDefault(3) ?? y);
            var spot = hidingSpotBlueprint.CopyTo<HidingSpotController>(hidingSpotsGroup);
            var from = ConvertTextureCoordToRectCoord(picture, hidden);
            spot.Transform.Position = picture.Transform.ToWorld(from);
            spot.OffsetRevealTarget(ConvertTextureCoordToRectCoord(picture, revealed) - from);
            spot.Size = 1 - (NearestGround - revealed.Y) * SizeLostOnTheWay;
            spots.Add(spot);
        }
        return spots;
    }

    static Vector2 ConvertTextureCoordToRectCoord(Image picture, Vector2 place) =>
        picture.Transform.Rect.Min + picture.Transform.Size * new Vector2(place.X, RecordSize - place.Y) / RecordSize;

    bool HidingSpotInRange(HideAndSeekLevel level, HidingSpotController spot) =>
        MathF.Abs(Transform.ToLocal(spot.Transform.Position).X) < level.levelWidth / 2 - FreeEnd;

    void GenerateHidingCharacter(Blueprint template, HidingSpotController spot, int index)
    {
        var character = template.CopyTo<HidingSpotCharacterController>(spot.Object);
        character.Object.Name = template.Name;
        spot.PlaceObject(character.Object);
        character.UpdateCharacterClothesSet(clothingTheme);
        character.Generate(index);
        character.Get<HidingSpotHintController>()!.Register();
        spot.Get<HidingCharacterTransition>()!.Generate();
        Hiders.Add(character);
    }

    void GenerateHidingObject(Sprite sprite, HidingSpotController spot)
    {
        var surprise = randomHiddenObjectBlueprint.CopyTo<HidingSpotObjectController>(spot.Object);
        surprise.Object.Name = randomHiddenObjectBlueprint.Name;
        surprise.Get<Image>()!.Sprite = sprite;
        spot.PlaceObject(surprise.Object);
    }
}
