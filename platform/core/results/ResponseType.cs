/*
 * Says how an operation ended; an unset response holds None.
 */
namespace KVT.VornPlatform.Core;

public enum ResponseType
{
    None = 0,
    Successful = 1,
    Error = 2,
}
