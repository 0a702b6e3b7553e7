using System.Buffers.Binary;
using System.Security.Cryptography;
using Engine;
using Google.Protobuf;
using Proto.ClientStateSnapshot;
using Proto.Player;

namespace LocalBackend;

/// The documents of each player in one file, replaced as a whole: what was granted is there after a crash, or was never granted.
/// Beside it lies the last copy before. One game at a time: a lock on a file of the user's own keeps others out, however this one ends.
public class PlayerStore : IDisposable
{
    private const int Version = 1, HeadLength = 8 + sizeof(int) + SHA256.HashSizeInBytes;
    private static ReadOnlySpan<byte> Mark => "TOLVPLAY"u8;

    private readonly string _folder;
    private FileStream? _claim;

    public PlayerStore(string folder)
    {
        _folder = folder;
        Claim();
    }

    /// Another game plays with these files.
    public bool IsTaken { get; private set; }

    /// From any thread. The path is of the file that was set aside or can't be used.
    public event Action<StoreTrouble, string>? Troubled;

    /// Keys come from outside, and name files only when they are plain.
    private string PathOf(string player) =>
        Path.Combine(_folder, player.Length == 0 ? "player.bin" : $"player-{(IsPlain(player) ? player : Convert.ToHexString(SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(player)))[..32])}.bin");

    private static bool IsPlain(string key) => key.Length <= 64 && key.All(char.IsAsciiLetterOrDigit);

    private void Claim()
    {
        if (_claim is not null || _folder.Length == 0) return;
        string path = Path.Combine(_folder, "player.lock");
        try
        {
            Directory.CreateDirectory(_folder);
            var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = FileShare.None };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            _claim = new FileStream(path, options);
            IsTaken = false;
        }
        catch (IOException) { IsTaken = File.Exists(path); }      // else the disk is full, and saving tells that later
        catch (UnauthorizedAccessException) { }
    }

    /// None for a new player. What is damaged is set aside, not overwritten.
    public virtual Documents? Load(string player)
    {
        Claim();
        string path = PathOf(player), copy = path + ".last", first = PathOf("");
        try
        {
            // The first player of this device had no key yet.
            if (!File.Exists(path) && !File.Exists(copy) && File.Exists(first)) File.Move(first, path);
            if (!File.Exists(path) && !File.Exists(copy)) return null;
            if (Read(path) is { } documents) return documents;
            if (Read(copy) is { } last)
            {
                SetAside(path);
                Tell(StoreTrouble.Restored, path);
                return last;
            }
            SetAside(path);
            SetAside(copy);
            Tell(StoreTrouble.Lost, path);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Tell(StoreTrouble.Unreadable, path);
            throw new StoreException(StoreTrouble.Unreadable, path, error.Message);
        }
    }

    private void Tell(StoreTrouble trouble, string path)
    {
        EngineConsole.Error($"The player's documents: {trouble}, {path}");
        Troubled?.Invoke(trouble, path);
    }

    private static void SetAside(string path)
    {
        if (File.Exists(path)) File.Move(path, $"{path}.damaged-{DateTime.UtcNow:yyyyMMddHHmmss}", overwrite: true);
    }

    /// None when the file is missing or damaged.
    private Documents? Read(string path)
    {
        if (!File.Exists(path)) return null;
        byte[] bytes;
        using (var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete))
        {
            bytes = new byte[file.Length];
            file.ReadExactly(bytes);
        }
        try
        {
            if (!bytes.AsSpan().StartsWith(Mark)) return Parse(bytes, 0);      // the first files had no head
            if (bytes.Length < HeadLength) return null;
            int version = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(Mark.Length));
            if (version > Version)
            {
                Tell(StoreTrouble.Newer, path);
                throw new StoreException(StoreTrouble.Newer, path, $"It has version {version}, and this game knows {Version}.");
            }
            return SHA256.HashData(bytes.AsSpan(HeadLength)).AsSpan().SequenceEqual(bytes.AsSpan(Mark.Length + sizeof(int), SHA256.HashSizeInBytes)) ? Parse(bytes, HeadLength) : null;
        }
        catch (InvalidProtocolBufferException) { return null; }
    }

    private static Documents? Parse(byte[] bytes, int start)
    {
        using var stream = new MemoryStream(bytes, start, bytes.Length - start);
        var documents = new Documents(DbPlayer.Parser.ParseDelimitedFrom(stream), ClientStateSnapshot.Parser.ParseDelimitedFrom(stream),
            stream.Position < stream.Length ? ShopData.Parser.ParseDelimitedFrom(stream) : new(), stream.Position < stream.Length ? LocalState.Parser.ParseDelimitedFrom(stream) : new());
        // Power that fails can leave a file of zeros, which reads like documents with nothing in them.
        return documents.State.SnapshotUpdate?.Inventory?.Player is null ? null : documents;
    }

    /// Only what can be read again is written.
    public virtual void Save(string player, Documents documents)
    {
        using var stream = new MemoryStream();
        stream.SetLength(HeadLength);
        stream.Position = HeadLength;
        documents.Account.WriteDelimitedTo(stream);
        documents.State.WriteDelimitedTo(stream);
        documents.Shop.WriteDelimitedTo(stream);
        documents.Local.WriteDelimitedTo(stream);
        byte[] bytes = stream.ToArray();
        if (Parse(bytes, HeadLength) is null) throw new InvalidDataException("There is no player in the documents.");

        Mark.CopyTo(bytes);
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(Mark.Length), Version);
        SHA256.HashData(bytes.AsSpan(HeadLength), bytes.AsSpan(Mark.Length + sizeof(int)));

        string path = PathOf(player);
        try
        {
            Claim();
            if (IsTaken) throw new IOException("Another game plays with it.");
            Directory.CreateDirectory(_folder);
            GameFiles.Replace(path, bytes, isPrivate: true, keepLast: path + ".last");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Tell(StoreTrouble.Unwritable, path);
            throw new StoreException(StoreTrouble.Unwritable, path, error.Message);
        }
    }

    public void Dispose()
    {
        _claim?.Dispose();
        _claim = null;
    }
}
