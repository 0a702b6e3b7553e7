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
        try
        {
            using var file = File.OpenRead(_path);
            Account = DbPlayer.Parser.ParseDelimitedFrom(file);
            State = ClientStateSnapshot.Parser.ParseDelimitedFrom(file);
            return true;
        }
        catch (InvalidProtocolBufferException error)
        {
            EngineConsole.Error($"The player's documents are damaged and set aside: {error.Message}");
            File.Move(_path, $"{_path}.damaged-{DateTime.UtcNow:yyyyMMddHHmmss}", overwrite: true);
            (Account, State) = (new(), new());
            return false;
        }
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
