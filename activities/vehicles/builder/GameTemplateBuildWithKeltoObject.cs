using KVT.VornPlatform.Core;

namespace QUIB.Framework;

public interface IGameTemplateBuildWithKeltoObject : IGameTemplateDataObject;

/// <summary>The model builder brings its models along; the catalogue only lists it.</summary>
public class GameTemplateBuildWithKeltoObject : GameTemplateDataObject, IGameTemplateBuildWithKeltoObject
{
    public const string Kind = "game_template_build_with_kelto";
    public const string Scene = "BuildWithKelto";

    public readonly List<string> easySets = [];
}
