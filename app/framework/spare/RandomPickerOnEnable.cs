using Engine;

namespace QUIB.Framework;

/// <summary>Each time it is switched on, shows another one of several objects.</summary>
public sealed class RandomPickerOnEnable : Component
{
    public List<SceneObject> PossibleElements = [];

    protected override void OnEnable()
    {
        HideAll();
        PossibleElements[Game.Chance.Next(PossibleElements.Count)].SetActive(true);
    }

    protected override void OnDisable() => HideAll();

    void HideAll()
    {
        foreach (var element in PossibleElements)
            element.SetActive(false);
    }
}
