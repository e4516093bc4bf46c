using Engine;

namespace QUIB.Activities.Sorting;

/// <summary>Somebody in the scene, by the name under which an activity asks for them.</summary>
public sealed record SortingCharacterPair(string name, SceneObject character);
