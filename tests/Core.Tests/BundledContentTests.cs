/*
 * Checks that FindFile gives null for paths that lead out of the content folder, whether plain,
 * escaped or absolute, and for one that names a folder.
 */
namespace KVT.VornPlatform.Core.Tests;

public sealed class BundledContentTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zorla-content-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("secret.txt")]
    [InlineData("..%2Fsecret.txt")]
    [InlineData("%2E%2E/secret.txt")]
    [InlineData("/etc/hostname")]
    [InlineData("thumb")]
    public void AddressesNeverLeadOutOfTheFolder(string path)
    {
        // The content lies one level below secret.txt, so the climbing paths point at a file that
        // does exist.
        var content = Directory.CreateDirectory(Path.Combine(folder, "content", "thumb")).Parent!;
        File.WriteAllText(Path.Combine(folder, "secret.txt"), "");

        Assert.Null(new BundledContent(content.FullName).FindFile(new(BundledContent.BaseUrl + path)));
    }
}
