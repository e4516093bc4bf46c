/*
 * Tells the phase of the game, by which sounds and tests choose.
 */
namespace QUIB.Activities.Laundry;

public enum LaundryGameState { Starting, WashingIntro, Washing, Waiting, SortingIntro, Sorting, Finished }
