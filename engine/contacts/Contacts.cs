namespace Engine;

/// <summary>Finds out which shapes touch, once in each step, where the objects stand now.</summary>
static class Contacts
{
    internal static void Advance() { }
}
