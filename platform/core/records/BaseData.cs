namespace KVT.VornPlatform.Core;

public class BaseData : IBaseData
{
    /// <summary>Null until the record is filled.</summary>
    public virtual string Id { get; protected set; } = null!;
}
