using Engine;

namespace Core;

public static class PathTools
{
    /// Ignores case. Outside of the root the path stays as it is, with a warning.
    public static string GetRelativePath(string path, string root)
    {
        string fullPath = Path.GetFullPath(path).Replace('\\', '/'), fullRoot = Path.GetFullPath(root).Replace('\\', '/');
        string folder = fullRoot.TrimEnd('/');
        if ((fullPath + "/").StartsWith(folder + "/", StringComparison.OrdinalIgnoreCase)) return fullPath[folder.Length..].TrimStart('/');

        EngineConsole.Warning($"Can't generate relative path of {fullPath} from {fullRoot}");
        return path;
    }

    /// An absolute part discards everything before it.
    public static string Combine(params string[] paths) => Path.Combine(paths);

    /// Cuts at the last point, also when that is in a folder's name.
    public static bool TryRemoveFileExtension(string filePath, out string destPath)
    {
        int point = filePath.LastIndexOf('.');
        destPath = point < 0 ? filePath : filePath[..point];
        return point >= 0;
    }

    /// Only those directly in the folder.
    public static void DeleteFiles(string path, string searchPattern)
    {
        if (!Directory.Exists(path)) return;
        foreach (string file in Directory.GetFiles(path, searchPattern)) File.Delete(file);
    }
}
