using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>One page to draw on, made by the drawing game itself.</summary>
public class GameTemplateFreeDrawObject : GameTemplateDataObject
{
    public string Image;
    public string OutlineImage;
    public List<string> Colours;

    public GameTemplateFreeDrawObject(string id, string title, string? thumbnail,
        string image, string outlineImage, List<string> colours)
    {
        InitializeWithParameters(id, title, thumbnail);
        Image = image;
        OutlineImage = outlineImage;
        Colours = colours;
    }
}
