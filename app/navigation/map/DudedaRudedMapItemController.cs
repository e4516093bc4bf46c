using Engine;

namespace QUIB.Framework;

/// <summary>The home, which is decorated on the days of the advent calendar.</summary>
public sealed class DudedaRudedMapItemController : MapItemController
{
    public List<SceneObject> standardContent = [];
    public List<SceneObject> adventContent = [];

    public override void SetupProps()
    {
        base.SetupProps();
        var isAdvent = AdventCalendarController.IsAdventCalendarActive();
        standardContent.ForEach(it => it.SetActive(!isAdvent));
        adventContent.ForEach(it => it.SetActive(isAdvent));
    }
}
