/*
 * Lets code handle records of different kinds by their id.
 */
namespace KVT.VornPlatform.Core;

public interface IBaseData
{
    string Id { get; }
}
