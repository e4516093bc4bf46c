namespace Engine;

/// <summary>The few keys that do anything. Small children hit all of them at once.</summary>
public enum Key { Back, Enter, Backspace, Delete, Left, Right, Up, Down, Home, End, Tab, Space, SelectAll }

/// <summary>Something typed: letters, or else a key that stands for none.</summary>
public readonly record struct Stroke(string Letters, Key? Key = null);
