using Engine;
using QUIB.Activities.Readalong;

namespace QUIB.Activities;

/// <summary>
/// Makes the scenes of all games known by their names. They are found by themselves: every <c>…Scene.cs</c> below this folder is
/// one, with a <c>Name</c> and a <c>Build</c>. Those of the books are their folders.
/// </summary>
public static partial class GameScenes
{
    public static void Register()
    {
        var names = new HashSet<string>();
        foreach (var (name, build) in Games.Concat(ReadalongBook.All()))
        {
            if (!names.Add(name))
                throw new InvalidOperationException($"Two games call their scene \"{name}\".");
            Scenes.Register(name, build);
        }
    }
}
