namespace KVT.VornPlatform.Bridge;

/// <summary>The least version of the app for each store.</summary>
public sealed class RequiredMinimumVersion
{
    public string? Google { get; set; }
    public string? Amazon { get; set; }
    public string? iOS { get; set; }
    public string? Other { get; set; }

    public override string ToString() => $"Google: {Google}\nAmazon: {Amazon}\niOS: {iOS}\nOther: {Other}";
}
