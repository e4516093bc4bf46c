namespace Engine;

/// <summary>The few keys that do anything. Small children hit all of them at once.</summary>
public enum Key { Back, Enter, Backspace, Delete, Left, Right, Up, Down, Home, End, Tab, Space, SelectAll }
