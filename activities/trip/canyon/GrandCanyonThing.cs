using Engine;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>Something to find in the canyon.</summary>
/// <param name="Name">By which its lines are called.</param>
/// <param name="BannerSprite">Its picture in the panel.</param>
public sealed record GrandCanyonThing(string Name, GrandCanyonHiddenSpot.SpotType SpotTypeToHide, Sprite BannerSprite, Blueprint Blueprint);
