namespace QUIB.Framework;

/// <summary>The button that starts a game.</summary>
public sealed class StartButtonController : ButtonController;
