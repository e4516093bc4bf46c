namespace Engine;

/// <summary>What a routine waits for before it goes on.</summary>
public readonly struct Wait
{
    internal enum Kind { None, Frame, Seconds, EndOfFrame, Physics, Routine, Until }

    internal readonly Kind For;
    internal readonly float Length;
    internal readonly Routine? Other;
    internal readonly Func<bool>? Test;

    Wait(Kind kind, float length = 0, Routine? other = null, Func<bool>? test = null)
    {
        For = kind;
        Length = length;
        Other = other;
        Test = test;
    }

    public static Wait Frame => new(Kind.Frame);

    /// <summary>Until this step has been drawn, if it is drawn.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>Until the contacts of the next step are known.</summary>
    public static Wait Physics => new(Kind.Physics);

    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);

    public static Wait Until(Func<bool> test) => new(Kind.Until, test: test);

    /// <summary>Until another routine has ended, by itself or stopped: <c>yield return Run(Other())</c>.</summary>
    public static implicit operator Wait(Routine other) => new(Kind.Routine, other: other);
}
