/*
 * Tells listeners whether a reading step succeeded and whether its data came from the service or
 * the device.
 */
namespace KVT.VornPlatform.Core;

public sealed class DataParsedEventsArgs(bool isSuccessful, DataSource dataSource) : EventArgs
{
    public bool IsSuccessful { get; } = isSuccessful;
    public DataSource DataSource { get; } = dataSource;
}
