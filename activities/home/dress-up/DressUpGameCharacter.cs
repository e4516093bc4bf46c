/*
 * Decides which clip the figure plays. A garment over a drop area makes it happy, one put on makes
 * it react, and a routine started in OnStart fills quiet times. They share the figure's animation
 * name: "idle" means that it is free. Become has to run before SkinOf, which searches the skins of
 * the current skeleton.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DressUp;

/// <summary>Whoever is dressed. It looks forward to clothes, likes all of them, and does something now and then.</summary>
public sealed class DressUpGameCharacter : Component
{
    const string Waiting = "idle";
    static readonly string[] Pastimes = ["idle2", "wave", "giggle2", "show-off"];

    public required SkeletonGraphic Figure;
    public required DressUpGameClothesPosition hatClothesPosition;
    public required DressUpGameClothesPosition torsoClothesPosition;
    public required DressUpGameClothesPosition shoeClothesPosition;

    public IReadOnlyList<DressUpGameClothesPosition> ClothesPositions =>
        [hatClothesPosition, torsoClothesPosition, shoeClothesPosition];

    /// <summary>
    /// Throws when no position has the type, so the three positions must cover all kinds.
    /// </summary>
    public DressUpGameClothesPosition PositionOf(DressUpClothesType type) =>
        ClothesPositions.First(position => position.clothesType == type);

    public void Become(DressUpCharacterType who)
    {
        // The character comes first, because skin and clip are set on its skeleton.
        Figure.Character = who + "Dressing";
        Figure.Skeleton!.SetSkin("Underwear");
        Figure.AnimationName = Waiting;
    }

    /// <summary>
    /// The garment of the cast that a picture of the content shows: "hat-crown" for ".../dressup-hat-crown-1a2b3c4d.png".
    /// </summary>
    public string? SkinOf(string address)
    {
        // Hyphens on both sides make only whole names match: "-hat-crown-" is found, "-hat-crow-"
        // is not. If several fit, the first skin wins.
        var names = address.Replace('/', '-') + '-';
        return Figure.Skeleton!.Data.Skins.FirstOrDefault(skin => names.Contains($"-{skin}-"));
    }

    protected override void OnCreate()
    {
        foreach (var position in ClothesPositions)
        {
            position.DragArea.Entered += LookForward;
            position.DragArea.Left += Calm;
        }
        DressUpGameClothesPosition.clothingAttachedToCharacter += Enjoy;
    }

    protected override void OnStart() => Run(PassTheTime());

    /// <summary>Plays a clip once, then waits again.</summary>
    public void React(string clip)
    {
        Figure.AnimationState!.PlayOnce(clip, Waiting);
    }

    /// <summary>Who does it already comes to the end first.</summary>
    public void Tickle(DressUpClothesType where)
    {
        var clip = where switch { DressUpClothesType.hat => "laugh", DressUpClothesType.torso => "giggle", _ => "jump" };
        if (Figure.AnimationName != clip)
            React(clip);
    }

    void LookForward(object thing) => Figure.AnimationName = "happy";

    void Calm(object thing) => Figure.AnimationName = Waiting;

    void Enjoy(DressUpClothingData piece)
    {
        // The position stores its garment before it raises the signal, so the last missing piece
        // already counts here.
        var isDressed = ClothesPositions.All(position => position.Data != null);
        React(isDressed ? "show-off" : piece.clothesType switch
        {
            DressUpClothesType.hat => "hat-on",
            DressUpClothesType.torso => "jump-laugh",
            _ => "jump",
        });
    }

    IEnumerator<Wait> PassTheTime()
    {
        while (true)
        {
            yield return Wait.Seconds(MinMax.Between(5, 15));
            // A busy figure skips this turn, and a new wait of 5 to 15 seconds begins.
            if (Figure.AnimationName == Waiting)
                React(Pastimes[Game.Chance.Next(Pastimes.Length)]);
        }
    }
}
