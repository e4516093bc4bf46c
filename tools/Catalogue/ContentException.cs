namespace Zorla.Catalogue;

/// <summary>Why an activity cannot be part of the catalogue, in words for whoever described it.</summary>
public sealed class ContentException(string message) : Exception(message);
