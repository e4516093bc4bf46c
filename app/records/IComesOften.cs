namespace QUIB.Framework;

/// <summary>A record of a kind of which so many come that "new" would say nothing.</summary>
public interface IComesOften;
