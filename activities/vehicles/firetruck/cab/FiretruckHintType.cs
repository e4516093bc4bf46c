/*
 * Tells FiretruckHintSystem which signal to raise for a marked place; ZorlaIntro raises none.
 */
namespace QUIB.Activities.Firetruck;

public enum FiretruckHintType { SteeringWheel, GearStick, Indicator, Wiper, Radio, Talky, Bell, Mirror, Horn, ZorlaIntro }
