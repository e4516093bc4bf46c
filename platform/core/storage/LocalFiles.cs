namespace KVT.VornPlatform.Core;

static class LocalFiles
{
    /// <summary>
    /// Where the files of these addresses lie, in the form in which the file system names them, whatever separators the data
    /// folder was given with. Leaves out what is no address.
    /// </summary>
    public static HashSet<string> FindFiles(this IStorageControllerCore storage, IEnumerable<string?> addresses) =>
        [.. addresses
            .Where(address => WebAddress.Read(address) is not null)
            .Select(address => Path.GetFullPath(storage.GetFullPath(address!)))];
}
