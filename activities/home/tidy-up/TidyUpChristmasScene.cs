using Engine;

namespace QUIB.Activities.TidyUp;

/// <summary>The same room at Christmas: every toy is a present.</summary>
public static class TidyUpChristmasScene
{
    public const string Name = "TidyUpChristmas";

    public static void Build(SceneObject root) => TidyUpScene.Build(root, isChristmas: true);
}
