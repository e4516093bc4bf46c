namespace Engine;

/// <summary>
/// For what comes near in a ride or a zoom: its pictures are opened in all sizes before the scene is first drawn, and kept until
/// it ends. Otherwise each larger size is opened when it is first needed, and the ride stutters. Costs up to 14 MB for a figure,
/// once for all of the same name.
/// </summary>
public sealed class ComesNear : Component
{
    protected override void OnStart()
    {
        foreach (var graphic in Object.FindAll<Graphic>(inactive: true))
            graphic.Ready?.OpenAllSizes();
    }
}
