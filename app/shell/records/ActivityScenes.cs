/*
 * Ties an activity's type text from the catalogue to the name of the scene that plays it. The
 * table is built once, when the class is first used, and is offered as read-only. Keys are
 * compared exactly, case included, and the indexer throws for a type without an entry, so use
 * TryGetValue where a type may be missing.
 */
namespace QUIB.Framework;

/// <summary>The scene that plays each kind of activity. Books and custom games name their own in the catalogue.</summary>
public static class ActivityScenes
{
    /// <summary>
    /// The "video" entry below reads this same constant, so the two names cannot drift apart.
    /// </summary>
    public const string VideoPlayer = "VideoPlayer";

    /// <summary>By the catalogue's "__type".</summary>
    public static readonly IReadOnlyDictionary<string, string> ByType = new Dictionary<string, string>
    {
        ["colouring"] = "ColouringBook",
        ["game_template_matching"] = "MemoryPairs",
        ["game_template_difference"] = "SpotTheDifference",
        ["game_template_puzzle"] = "Jigsaw",
        ["game_template_block_random"] = "RandomWoodBlockPuzzleGame",
        ["game_template_block"] = "WoodBlockPuzzle",
        ["game_template_dress"] = "DressUp",
        ["game_template_fuzzyfelt"] = "FuzzyFelt",
        ["game_template_connect"] = "ConnectTheDots",
        ["game_template_sorting"] = "SortingGameTemplate",
        ["game_template_shadow"] = "ShadowGame",
        ["game_template_build_with_kelto"] = "BuildWithKelto",
        ["laundry"] = "LaundryGame",
        ["game_template_smoothie_maker"] = "SmoothieMaker",
        ["game_template_shopping"] = "ShoppingGame",
        ["game_template_paint_with_zorla"] = "FreeDraw",
        ["game_template_hide_and_seek"] = "HideAndSeek",
        ["game_template_teaparty"] = "TeaPartyGame",
        ["video"] = VideoPlayer,
    };
}
