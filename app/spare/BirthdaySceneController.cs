namespace QUIB.Framework;

/// <summary>Leads a birthday greeting on top of another scene.</summary>
public sealed class BirthdaySceneController : OverlaySceneController;
