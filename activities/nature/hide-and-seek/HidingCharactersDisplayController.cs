using System.Numerics;
using Engine;

namespace QUIB.Activities.HideAndSeek;

/// <summary>The faces of all who are to be found.</summary>
public sealed class HidingCharactersDisplayController : Component
{
    public void Generate(IEnumerable<HidingSpotCharacterController> characters)
    {
        foreach (var character in characters)
        {
            var icon = character.iconController.CopyTo<HidingCharacterIconControllerNew>(Object);
            icon.index = character.index;
            // They look towards the landscape.
            icon.Transform.LocalScale = new Vector3(-1, 1, 1);
        }
    }
}
