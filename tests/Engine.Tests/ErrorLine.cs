namespace Engine.Tests;

/// <summary>A line of the log. Failed assertions show all of it, where they would cut a string short.</summary>
public sealed record ErrorLine(string Text)
{
    public static implicit operator string(ErrorLine line) => line.Text;

    public override string ToString() => Text;
}
