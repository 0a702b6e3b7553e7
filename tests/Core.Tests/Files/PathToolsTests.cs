/*
 * Checks the path helpers, partly on plain text and partly on a temporary folder on disk.
 */
namespace Core.Tests;

public class PathToolsTests
{
    /// <summary>
    /// The root matches regardless of case and of a slash at its end, and the root itself gives an
    /// empty path. A path outside comes back unchanged; "/data/ab" shares its first letters with
    /// "/data/a" but is not below it.
    /// </summary>
    [Theory]
    [InlineData("/data/Assets/x.json", "/data/assets", "x.json")]
    [InlineData("/data/a/x", "/data/a/", "x")]
    [InlineData("/data/a", "/data/a", "")]
    [InlineData("/x", "/", "x")]
    [InlineData("/other/x", "/data", "/other/x")]
    [InlineData("/data/ab/x", "/data/a", "/data/ab/x")]      // another folder
    public void Relative_paths(string path, string root, string result) => Assert.Equal(result, PathTools.GetRelativePath(path, root));

    [Fact]
    public void Parts_are_joined()
    {
        Assert.Equal("a/b", PathTools.Combine("a", "", "b"));
        // A part that starts at the root drops what came before it.
        Assert.Equal("/b/c", PathTools.Combine("a", "/b", "c"));
        Assert.Equal("a/b", PathTools.Combine("a/", "b"));
        Assert.Equal("paths", Assert.Throws<ArgumentNullException>(() => PathTools.Combine("a", null!)).ParamName);
        Assert.True(PathTools.TryRemoveFileExtension("a.b/c", out string cut));
        Assert.Equal("a", cut);
        Assert.False(PathTools.TryRemoveFileExtension("c", out cut));
        // The out value is filled even when nothing was cut.
        Assert.Equal("c", cut);
    }

    [Fact]
    public void Only_matching_files_are_deleted()
    {
        string folder = Directory.CreateTempSubdirectory("paths").FullName;
        foreach (string name in new[] { "a.json", "b.txt" }) File.WriteAllText(Path.Combine(folder, name), "");
        PathTools.DeleteFiles(folder, "*.json");
        Assert.Equal([Path.Combine(folder, "b.txt")], Directory.GetFiles(folder));
        Directory.Delete(folder, true);
        // The folder is gone by now, and deleting in it must do nothing rather than throw.
        PathTools.DeleteFiles(folder, "*");
    }
}
