using System.Diagnostics;
using Engine;
using Engine.Ui;
using Game.App;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using LocalBackend;

namespace Game.Tests.App;

/// Starts the game with files that were cut, changed, deleted or replaced by folders, and on disks that take nothing: the player must go on,
/// or read on the screen what is wrong. By hand: `dotnet Game.Tests.dll files 1000`, or `files 1 SEED` for one start.
internal sealed class DamagedFiles : IDisposable
{
    private const int LoginsBefore = 3;
    private const string FullDisk = "a full disk", ReadOnly = "a disk to read";

    private readonly string _whole = Directory.CreateTempSubdirectory().FullName;      // of a player who has played a little

    public DamagedFiles()
    {
        for (int i = 0; i < LoginsBefore; i++)
            if (Start(_whole, []) is { Length: > 0 } fault) throw new InvalidOperationException(fault);
    }

    public void Dispose() => Directory.Delete(_whole, recursive: true);

    /// What was done to the files of the last start, and what the player was told.
    public string Story { get; private set; } = "";

    /// What is wrong afterwards; empty when nothing is.
    public string Try(int seed)
    {
        var random = new Random(seed);
        string folder = Directory.CreateTempSubdirectory().FullName;
        string? disk = random.Next(6) == 0 && CanMount ? random.Next(2) == 0 ? FullDisk : ReadOnly : null;
        if (disk is not null) Mount("-t", "tmpfs", "-o", "size=8m", "tmpfs", folder);
        var done = new List<string>();
        try
        {
            foreach (string file in Directory.GetFiles(_whole, "*", SearchOption.AllDirectories))
            {
                string copy = Path.Combine(folder, Path.GetRelativePath(_whole, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
                File.SetLastWriteTimeUtc(copy, File.GetLastWriteTimeUtc(file));
            }
            string[] files = [.. Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];
            for (int i = disk is null ? 0 : 2; i < 3; i++) done.Add(Damage(files[random.Next(files.Length)], random));
            if (disk == ReadOnly) Mount("-o", "remount,ro", folder);
            if (disk == FullDisk) FillUp(Path.Combine(folder, "others"));
            if (disk is not null) done.Add(disk);

            string fault = Start(folder, done);
            return fault.Length == 0 ? "" : $"seed {seed}: {string.Join(", ", done)}: {fault}";
        }
        catch (Exception error) when (error is not OutOfMemoryException) { return $"seed {seed}: {string.Join(", ", done)}: {error}"; }
        finally
        {
            if (disk is not null) Run("umount", "-l", folder);
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void FillUp(string path)
    {
        using var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0);
        try { while (true) file.Write(new byte[4096]); }
        catch (IOException) { }
    }

    private static string Damage(string path, Random random)
    {
        string name = Path.GetFileName(path);
        if (!File.Exists(path)) return $"{name} is gone";
        byte[] bytes = File.ReadAllBytes(path);
        switch (random.Next(bytes.Length == 0 ? 2 : 6))
        {
            case 0:
                File.Delete(path);
                return $"{name} deleted";
            case 1:
                File.Delete(path);
                File.WriteAllText(Path.Combine(Directory.CreateDirectory(path).FullName, "x"), "x");
                return $"{name} a folder";
            case 2:
                int length = random.Next(bytes.Length);
                File.WriteAllBytes(path, bytes[..length]);
                return $"{name} cut after {length}";
            case 3:
                File.WriteAllBytes(path, new byte[bytes.Length]);
                return $"{name} zeros";
            default:
                int flips = 1 << random.Next(8);
                for (int i = 0; i < flips; i++)
                    bytes[random.Next(random.Next(3) == 0 ? Math.Min(80, bytes.Length) : bytes.Length)] ^= (byte)(1 << random.Next(8));
                File.WriteAllBytes(path, bytes);
                return $"{name} with {flips} flipped bits";
        }
    }

    /// To the menu, answering what is asked. `damage` is empty for a sound folder.
    private string Start(string folder, List<string> damage)
    {
        GameFiles.Folder = folder;
        var heard = new List<string>();
        var fatal = new List<string>();
        using var store = new PlayerStore(Path.Combine(folder, "backend"));
        if (store.IsTaken) return "It is said to run already.";
        using var backend = BackendServer.Start(store, Path.Combine(ContentIndex.Default.Folder!, "world")).GetAwaiter().GetResult();
        (Settings.DefaultServerUrl, Settings.DefaultServerKey, Settings.LastPlayer) = (backend.Address, backend.Key, store.LastPlayer);
        using var host = new Host();
        _ = new StoreAlert(store, host);
        EngineConsole.Written += Listen;
        try
        {
            Init.ClientInterfaceFactory = ClientInterface.GetInstance;
            Scenes.Load(Globals.BOOTSTRAP_SCENE_PATH);
            var patience = Stopwatch.StartNew();
            while (!(host.Scenes.FindFirst<MainMenuScene>()?.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready
                && Game.Backend.MapPak.Instance.HasPak))
            {
                host.Step(1 / 60f);
                Thread.Sleep(1);
                if (NativeAlert.IsOpen)
                {
                    heard.Add(string.Join(" ", host.Scenes.FindAll<Label>().Where(label => label.Object.GetInParents<Canvas>()?.Name == "Alert")
                        .Select(label => label.Text)));
                    host.Scenes.FindAll<Button>().First(button => button.Object.GetInParents<Canvas>()?.Name == "Alert").Click();
                }
                if (fatal.Count > 0) return $"It ended with {fatal[0]}";
                if (patience.Elapsed.TotalMinutes > 2)
                    return $"The menu did not come. Heard: {string.Join(" | ", heard)}; seen: {string.Join(" | ", host.Scenes.FindAll<Label>().Select(label => label.Text).Take(20))}";
            }
            for (int i = 0; i < 5; i++) host.Step(1 / 60f);
            Story = $"{string.Join(", ", damage)} -> {(heard.Count == 0 ? "not a word" : string.Join(" | ", heard))}";
            int logins = Rozaru.Player.Get()!.TotalNumLogins;
            bool isNew = logins == 1 && damage.Count > 0, isTold = heard.Any(text => text.Contains("begin anew", StringComparison.Ordinal)),
                isNothingLeft = damage.Count(what => what.StartsWith("player", StringComparison.Ordinal)) > 2;
            if (damage.Any(what => what is FullDisk or ReadOnly) && !heard.Any(text => text.Contains("can't save", StringComparison.Ordinal)))
                return "Nothing was said about the disk.";
            return isNew && !isTold && !isNothingLeft ? $"A new player begins without a word. Heard: {string.Join(" | ", heard)}" : "";
        }
        finally
        {
            EngineConsole.Written -= Listen;
            Settings.LastPlayer = "";
        }

        void Listen(string text, string stack, ConsoleKind kind)
        {
            if (kind == ConsoleKind.Exception) fatal.Add($"{text} {string.Join(' ', stack.Split('\n').Take(4))}");
        }
    }

    private static readonly bool CanMount = TryToMount();

    private static bool TryToMount()
    {
        string place = Directory.CreateTempSubdirectory().FullName;
        return OperatingSystem.IsLinux() && Run("mount", "-t", "tmpfs", "tmpfs", place) == 0 && Run("umount", place) == 0;
    }

    private static void Mount(params string[] arguments)
    {
        if (Run("mount", arguments) != 0) throw new InvalidOperationException($"mount {string.Join(' ', arguments)} failed.");
    }

    private static int Run(string program, params string[] arguments)
    {
        try
        {
            using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true, RedirectStandardOutput = true })!;
            process.WaitForExit();
            return process.ExitCode;
        }
        catch (System.ComponentModel.Win32Exception) { return -1; }
    }
}
