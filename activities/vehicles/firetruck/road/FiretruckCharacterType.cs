/*
 * Tells the controller which friend's cheer to play after a tap.
 */
namespace QUIB.Activities.Firetruck;

public enum FiretruckCharacterType { Tobrin, Lusk, Zorla, Holda, Vinka, Jorie }
