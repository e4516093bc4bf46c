namespace Engine;

/// <summary>What can be faded: a single picture or text, or a whole canvas group.</summary>
public interface IFade
{
    SceneObject Object { get; }

    float Alpha { get; set; }
}
