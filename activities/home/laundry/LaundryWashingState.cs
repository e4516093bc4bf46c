/*
 * Tells the states of a wash apart; Idle, being zero, is what an unset field holds.
 */
namespace QUIB.Activities.Laundry;

public enum LaundryWashingState { Idle, DoorClosed, FillingWater, Running, Stopped }
