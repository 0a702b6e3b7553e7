/*
 * Plays whole starts of the game on spoiled copies of a player's folder and judges whether the
 * player was told enough. The constructor builds one sound folder by starting on it several times;
 * Try copies it, damages the copy by a seeded Random, and hands it to Start, which runs server,
 * store and game up to the menu and through its pages. An empty string means that nothing is
 * wrong, anywhere a fault is returned. Start sets static settings of the game, so starts must
 * follow one another and not overlap.
 */
using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;
using Engine.Ui;
using Game.App;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Google.Protobuf;
using LocalBackend;

namespace Game.Tests.App;

/// Starts the game with files that were cut, changed, edited, deleted or replaced by folders, and on disks that take nothing: the player must go on,
/// or read on the screen what is wrong. By hand: `dotnet Game.Tests.dll files 1000`, or `files 1 SEED` for one start.
internal sealed class DamagedFiles : IDisposable
{
    /// <summary>
    /// Enough sound logins that a count of 1 after damage can only belong to a new player; Start
    /// relies on this.
    /// </summary>
    private const int LoginsBefore = 3;
    /// <summary>
    /// These names choose the disk in Try and also go into the list of damage, where Start looks
    /// for exactly these strings.
    /// </summary>
    private const string FullDisk = "a full disk", ReadOnly = "a disk to read";

    private readonly string _whole = Directory.CreateTempSubdirectory().FullName;      // of a player who has played a little

    /// `player`: a folder to begin with, of somebody who has more.
    public DamagedFiles(string? player = null)
    {
        if (player is not null)
            foreach (string file in Directory.GetFiles(player, "*", SearchOption.AllDirectories))
            {
                string copy = Path.Combine(_whole, Path.GetRelativePath(player, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
        // A fault on sound files would blame every later damage wrongly, so it throws here.
        for (int i = 0; i < LoginsBefore; i++)
            if (Start(_whole, []) is { Length: > 0 } fault) throw new InvalidOperationException(fault);
    }

    public void Dispose() => Directory.Delete(_whole, recursive: true);

    /// What was done to the files of the last start, and what the player was told.
    public string Story { get; private set; } = "";

    /// What is wrong afterwards; empty when nothing is.
    public string Try(int seed)
    {
        // All choices come from this one generator, so a seed repeats its story as long as the
        // sound folder holds the same files.
        var random = new Random(seed);
        string folder = Directory.CreateTempSubdirectory().FullName;
        // One start in six asks for a special disk. CanMount is looked at only then, and where it
        // is false the second number is not drawn, so such a seed goes another way on a machine
        // that cannot mount.
        string? disk = random.Next(6) == 0 && CanMount ? random.Next(2) == 0 ? FullDisk : ReadOnly : null;
        // Mounted before the copying, so that the files land on the small disk and not beneath it.
        if (disk is not null) Mount("-t", "tmpfs", "-o", "size=8m", "tmpfs", folder);
        var done = new List<string>();
        try
        {
            foreach (string file in Directory.GetFiles(_whole, "*", SearchOption.AllDirectories))
            {
                string copy = Path.Combine(folder, Path.GetRelativePath(_whole, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
                // A copy that is as old as its source keeps the order of the files by age.
                File.SetLastWriteTimeUtc(copy, File.GetLastWriteTimeUtc(file));
            }
            // The file system may list files in any order; sorted, the same number picks the same
            // file again.
            string[] files = [.. Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];
            // Three damages on a plain folder, one on a special disk. The same file may be drawn
            // twice, which Damage has to bear.
            for (int i = disk is null ? 0 : 2; i < 3; i++) done.Add(Damage(files[random.Next(files.Length)], random));
            // Only now, since Damage itself must still write; the same holds for filling the disk.
            if (disk == ReadOnly) Mount("-o", "remount,ro", folder);
            if (disk == FullDisk) FillUp(Path.Combine(folder, "others"));
            if (disk is not null) done.Add(disk);

            string fault = Start(folder, done);
            return fault.Length == 0 ? "" : $"seed {seed}: {string.Join(", ", done)}: {fault}";
        }
        catch (Exception error) when (error is not OutOfMemoryException) { return $"seed {seed}: {string.Join(", ", done)}: {error}"; }
        finally
        {
            // The disk must go first: a folder that is mounted, perhaps for reading only, could
            // not be deleted. With -l it is detached even if something still holds a file open.
            if (disk is not null) Run("umount", "-l", folder);
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void FillUp(string path)
    {
        // Without a buffer each block goes straight to the disk, so the full disk shows in Write,
        // where it is caught, and nothing is left to flush on closing.
        using var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0);
        try { while (true) file.Write(new byte[4096]); }
        catch (IOException) { }
    }

    private static string Damage(string path, Random random)
    {
        string name = Path.GetFileName(path);
        // An earlier damage of this start may have deleted the file or made it a folder;
        // File.Exists is false for both.
        if (!File.Exists(path)) return $"{name} is gone";
        byte[] bytes = File.ReadAllBytes(path);
        // An empty file has no byte to cut or flip, so it can only be deleted or become a folder.
        switch (random.Next(bytes.Length == 0 ? 2 : 8))
        {
            // When Edit gives null, this case does not match and the draw ends in the default,
            // with flipped bits. So 4 and 5 always flip, 6 and 7 only if the file can't be edited.
            case 6 or 7 when Edit(path, bytes, random) is { } edited: return $"{name} edited: {edited}";
            case 0:
                File.Delete(path);
                return $"{name} deleted";
            case 1:
                File.Delete(path);
                // With a file in it, the folder can't be removed by a delete that is not
                // recursive.
                File.WriteAllText(Path.Combine(Directory.CreateDirectory(path).FullName, "x"), "x");
                return $"{name} a folder";
            case 2:
                // Below the full length, so at least one byte is lost; 0 leaves an empty file.
                int length = random.Next(bytes.Length);
                File.WriteAllBytes(path, bytes[..length]);
                return $"{name} cut after {length}";
            case 3:
                File.WriteAllBytes(path, new byte[bytes.Length]);
                return $"{name} zeros";
            default:
                // From 1 to 128 flips. About a third of them aim at the first 80 bytes, so that
                // the beginning of a long file is hit often enough. A bit that is hit twice is
                // whole again.
                int flips = 1 << random.Next(8);
                for (int i = 0; i < flips; i++)
                    bytes[random.Next(random.Next(3) == 0 ? Math.Min(80, bytes.Length) : bytes.Length)] ^= (byte)(1 << random.Next(8));
                File.WriteAllBytes(path, bytes);
                return $"{name} with {flips} flipped bits";
        }
    }

    /// As if another version had written it, or a person: it can be read, but something in it is missing or strange.
    private static string? Edit(string path, byte[] bytes, Random random)
    {
        // Null tells Damage to flip bits instead. That also happens to a file which an earlier
        // damage has left unreadable.
        try { return EditWhole(path, bytes, random); }
        catch (Exception error) when (error is JsonException or InvalidProtocolBufferException or InvalidDataException or NullReferenceException)
        {
            return null;      // damaged before
        }
    }

    private static string? EditWhole(string path, byte[] bytes, Random random)
    {
        string name = Path.GetFileName(path);
        if (name.StartsWith("preferences", StringComparison.Ordinal))
        {
            var values = JsonNode.Parse(bytes)!.AsObject();
            values.Remove("sum");      // the first files had none
            // Drawn after the sum is out, so it is always a real value that changes.
            string key = values.ElementAt(random.Next(values.Count)).Key;
            // For Orrish.playerId a drawn 1 falls to the last arm and gives 7, as an empty text
            // there would be a proper state and no damage.
            values[key] = random.Next(4) switch { 0 => null, 1 when key != "Orrish.playerId" => "", 2 => "\0?{", _ => 7 };      // nobody: signed out
            File.WriteAllText(path, values.ToJsonString());
            return $"{key} = {values[key]?.ToJsonString() ?? "null"}";
        }
        if (name.StartsWith("save.bin", StringComparison.Ordinal))
        {
            var save = Proto.SaveGame.Parser.ParseFrom(bytes);
            string field = Spoil(save, random, isFree: true);
            File.WriteAllBytes(path, save.ToByteArray());
            return field;
        }
        if (!name.StartsWith("player-", StringComparison.Ordinal)) return null;
        // The store reads and writes this format itself, so it gets a folder of its own with the
        // file under its plain name, without ".last".
        string folder = Directory.CreateTempSubdirectory().FullName, copy = Path.Combine(folder, name.Replace(".last", "", StringComparison.Ordinal));
        try
        {
            File.Copy(path, copy);
            using var store = new PlayerStore(folder);
            // What stands between "player-" and the first dot: "player-abc.last" gives "abc".
            string player = name["player-".Length..].Split('.')[0];
            var documents = store.Load(player)!;
            // State is listed three times, so half of the edits hit it. If the store loads
            // nothing, the null reference here is caught in Edit and counts as damaged before.
            IMessage[] parts = [documents.Account, documents.State, documents.State, documents.State, documents.Shop, documents.Local];
            string field = Spoil(parts[random.Next(parts.Length)], random, isFree: false);
            // Saved through the store, the file is well formed again and only its content is odd;
            // then it replaces the damaged folder's copy.
            store.Save(player, documents);
            File.Copy(copy, path, overwrite: true);
            return field;
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// Empties a field somewhere, or gives it a value that nobody knows; `isFree`: any value.
    private static string Spoil(IMessage message, Random random, bool isFree)
    {
        // Left out are maps, fields that hold nothing to spoil, and total_num_logins, because
        // Start reads that one to tell a new player from an old one.
        var fields = message.Descriptor.Fields.InFieldNumberOrder().Where(field => !field.IsMap && field.Name != "total_num_logins"
            && field.Accessor.GetValue(message) is not (null or System.Collections.IList { Count: 0 })).ToList();
        if (fields.Count == 0) return $"{message.Descriptor.Name} is empty";
        var chosen = fields[random.Next(fields.Count)];
        object value = chosen.Accessor.GetValue(message);
        if (value is System.Collections.IList items)
        {
            int at = random.Next(items.Count);
            // Seven times in eight it goes on into the item, so most damage lies deep; the path
            // grows on the way back, like "a[2].b: 5 -> missing".
            if (items[at] is IMessage item && random.Next(8) > 0) return $"{chosen.Name}[{at}].{Spoil(item, random, isFree)}";
            // Two times in three one item goes, otherwise the whole list.
            if (random.Next(3) > 0) items.RemoveAt(at);
            else items.Clear();
            return $"{chosen.Name}, {at} gone, {items.Count} left";
        }
        if (value is IMessage part && random.Next(8) > 0) return $"{chosen.Name}.{Spoil(part, random, isFree)}";
        // A message can only go missing; other values do so half of the time. Unless isFree,
        // everything but a ulong goes missing too: an int of 5 in save.bin may become -1, in a
        // player's document it is always cleared, while a ulong there may still turn into an
        // unknown id.
        bool isMissing = value is IMessage || random.Next(2) == 0 || !isFree && value is not ulong;
        if (isMissing) chosen.Accessor.Clear(message);
        else
            chosen.Accessor.SetValue(message, value switch
            {
                int => random.Next(2) == 0 ? -1 : int.MaxValue, uint => uint.MaxValue, long => random.Next(2) == 0 ? -1 : long.MaxValue, ulong => 987654321ul,
                float => float.NaN, double => double.NaN, string => "?", bool it => !it, ByteString => ByteString.CopyFrom(255, 255),
                _ => Enum.ToObject(value.GetType(), 99),
            });
        return $"{chosen.Name}: {value} -> {(isMissing ? "missing" : chosen.Accessor.GetValue(message))}";
    }

    /// To the menu, answering what is asked. `damage` is empty for a sound folder.
    private string Start(string folder, List<string> damage)
    {
        // The folder has to be set before store, server and host are made. These are disposed in
        // reverse order: first the host, then the server, and last the store that it works on.
        GameFiles.Folder = folder;
        var heard = new List<string>();
        var fatal = new List<string>();
        using var store = new PlayerStore(Path.Combine(folder, "backend"));
        if (store.IsTaken) return "It is said to run already.";
        using var backend = BackendServer.Start(store, Path.Combine(ContentIndex.Default.Folder!, "world")).GetAwaiter().GetResult();
        (Settings.DefaultServerUrl, Settings.DefaultServerKey) = (backend.Address, backend.Key);
        (Settings.LastPlayer, Settings.KnowsPlayer) = (store.LastPlayer, store.Knows);
        using var host = new Host();
        _ = new StoreAlert(store, host);
        // Exceptions on the console are gathered in `fatal`, since the game may catch them and
        // step on; the loops below look there after their steps.
        EngineConsole.Written += Listen;
        try
        {
            Init.ClientInterfaceFactory = ClientInterface.GetInstance;
            Scenes.Load(Globals.BOOTSTRAP_SCENE_PATH);
            var patience = Stopwatch.StartNew();
            // The menu alone is not enough, the map must have come as well.
            while (!(host.Scenes.FindFirst<MainMenuScene>()?.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready
                && Game.Backend.MapPak.Instance.HasPak))
            {
                host.Step(1 / 60f);
                // Game time moves by steps, but other threads need real time to get on.
                Thread.Sleep(1);
                // An alert is read first and then answered with its first button, for its text is
                // gone afterwards. What was heard decides the verdict below.
                if (NativeAlert.IsOpen)
                {
                    heard.Add(string.Join(" ", host.Scenes.FindAll<Label>().Where(label => label.Object.GetInParents<Canvas>()?.Name == "Alert")
                        .Select(label => label.Text)));
                    host.Scenes.FindAll<Button>().First(button => button.Object.GetInParents<Canvas>()?.Name == "Alert").Click();
                }
                if (fatal.Count > 0) return $"It ended with {fatal[0]}";
                // Real time, not game time: a start that hangs must end with a report of what is
                // on the screen.
                if (patience.Elapsed.TotalMinutes > 2)
                    return $"The menu did not come. Heard: {string.Join(" | ", heard)}; seen: {string.Join(" | ", host.Scenes.FindAll<Label>().Select(label => label.Text).Take(20))}";
            }
            // Each page gets 30 steps, half a second of game time, to fail on the damaged data.
            for (int page = 4; page >= 0; page--)
            {
                MainMenuScene.Instance!.OnPageButton(page);
                for (int i = 0; i < 30; i++) host.Step(1 / 60f);
                if (fatal.Count > 0) return $"Page {page} ended with {fatal[0]}";
            }
            Story = $"{string.Join(", ", damage)} -> {(heard.Count == 0 ? "not a word" : string.Join(" | ", heard))}";
            int logins = Rozaru.Player.Get()!.TotalNumLogins;
            // A new player is fine in a sound folder, whose first start has 1 login, and also when
            // all three damages hit files of the player, as nothing may be left to load. In other
            // cases an alert must say "begin anew".
            bool isNew = logins == 1 && damage.Count > 0, isTold = heard.Any(text => text.Contains("begin anew", StringComparison.Ordinal)),
                isNothingLeft = damage.Count(what => what.StartsWith("player", StringComparison.Ordinal)) > 2;
            // A disk that takes nothing must be spoken of even if the player's progress was
            // loaded.
            if (damage.Any(what => what is FullDisk or ReadOnly) && !heard.Any(text => text.Contains("can't save", StringComparison.Ordinal)))
                return "Nothing was said about the disk.";
            return isNew && !isTold && !isNothingLeft ? $"A new player begins without a word. Heard: {string.Join(" | ", heard)}" : "";
        }
        finally
        {
            // Console and settings are static and would keep this start's listener and store alive
            // for the next one.
            EngineConsole.Written -= Listen;
            (Settings.LastPlayer, Settings.KnowsPlayer) = ("", static _ => true);
        }

        void Listen(string text, string stack, ConsoleKind kind)
        {
            if (kind == ConsoleKind.Exception) fatal.Add($"{text} {string.Join(' ', stack.Split('\n').Take(4))}");
        }
    }

    /// <summary>
    /// Tried once, at the first need, and kept for the whole run.
    /// </summary>
    private static readonly bool CanMount = TryToMount();

    private static bool TryToMount()
    {
        string place = Directory.CreateTempSubdirectory().FullName;
        // Mounting usually needs special rights, so only a real try tells. Other systems than
        // Linux stop at the first condition and run nothing.
        return OperatingSystem.IsLinux() && Run("mount", "-t", "tmpfs", "tmpfs", place) == 0 && Run("umount", place) == 0;
    }

    private static void Mount(params string[] arguments)
    {
        // Going on would test an ordinary folder under the name of a special disk.
        if (Run("mount", arguments) != 0) throw new InvalidOperationException($"mount {string.Join(' ', arguments)} failed.");
    }

    /// <summary>
    /// Gives the exit code, or -1 when the program can't be started at all.
    /// </summary>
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
