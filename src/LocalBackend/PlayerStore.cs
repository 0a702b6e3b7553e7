using Engine;
using Google.Protobuf;
using Proto.ClientStateSnapshot;
using Proto.Player;

namespace LocalBackend;

/// The player's documents in one file, replaced as a whole: what was granted is there after a crash, or was never granted.
public sealed class PlayerStore(string folder)
{
    private readonly string _path = Path.Combine(folder, "player.bin");

    public DbPlayer Account { get; private set; } = new();
    public ClientStateSnapshot State { get; private set; } = new();

    /// False for a new player. A damaged file is set aside, not overwritten.
    public bool Load()
    {
        if (!File.Exists(_path)) return false;
        if (Read() is not { } fault) return true;
        EngineConsole.Error($"The player's documents are damaged and set aside: {fault}");
        File.Move(_path, $"{_path}.damaged-{DateTime.UtcNow:yyyyMMddHHmmss}", overwrite: true);
        (Account, State) = (new(), new());
        return false;
    }

    /// Answers what is wrong with the file.
    private string? Read()
    {
        try
        {
            using var file = File.OpenRead(_path);
            Account = DbPlayer.Parser.ParseDelimitedFrom(file);
            State = ClientStateSnapshot.Parser.ParseDelimitedFrom(file);
        }
        catch (InvalidProtocolBufferException error) { return error.Message; }
        // Power that fails can leave a file of zeros, which reads like documents with nothing in them.
        return State.SnapshotUpdate?.Inventory?.Player is null ? "There is no player in them." : null;
    }

    public void Save()
    {
        using var bytes = new MemoryStream();
        Account.WriteDelimitedTo(bytes);
        State.WriteDelimitedTo(bytes);
        Directory.CreateDirectory(folder);
        GameFiles.Replace(_path, bytes.ToArray(), isPrivate: true);
    }
}
