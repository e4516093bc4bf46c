namespace QUIB.Activities.Firetruck;

/// <summary>The surprises at the road.</summary>
public enum FiretruckCollectibleType
{
    BBQ, OdreyBush, Pellam, Flowers, Garbage, OldrikGarden, TeaPartyKids, RestaurantSign, MrGribble,
}
