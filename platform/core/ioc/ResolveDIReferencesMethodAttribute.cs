namespace KVT.VornPlatform.Core.IoC;

/// <summary>Marks a method of a component that is called on creation with the services it names as parameters.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ResolveDIReferencesMethodAttribute : Attribute;
