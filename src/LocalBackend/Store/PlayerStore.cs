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
    private const int Version = 2, WithoutVersionInSum = 1, HeadLength = 8 + sizeof(int) + SHA256.HashSizeInBytes;
    private const long MostBytes = 100_000_000;      // what is longer is damaged
    private const string Last = ".last";
    private static ReadOnlySpan<byte> Mark => "TOLVPLAY"u8;

    private readonly string _folder;
    private FileStream? _claim;
    private bool _isFailing;      // to save: the player knows

    public PlayerStore(string folder)
    {
        _folder = folder;
        Claim();
    }

    /// Another game plays with these files.
    public bool IsTaken { get; private set; }

    /// From any thread. The path is of the file that was set aside or can't be used.
    public event Action<StoreTrouble, string>? Troubled;

    /// The key of whoever saved last; empty when nobody has, or when they had no key yet.
    public string LastPlayer
    {
        get
        {
            const string prefix = "player-", end = ".bin";
            try
            {
                return new DirectoryInfo(_folder).GetFiles($"{prefix}*{end}*")
                    .Where(file => file.Name.EndsWith(end, StringComparison.Ordinal) || file.Name.EndsWith(end + Last, StringComparison.Ordinal))
                    .MaxBy(file => file.LastWriteTimeUtc)?.Name[prefix.Length..].Split('.')[0] ?? "";
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return ""; }
        }
    }

    /// Has saved here, though the documents may be gone.
    public bool Knows(string player) =>
        PathOf(player) is var path && (File.Exists(path) || File.Exists(path + Last) || File.Exists(PathOf("")) || IsKnown(path));

    /// Keys come from outside, and name files only when they are plain.
    private string PathOf(string player) =>
        Path.Combine(_folder, player.Length == 0
            ? "player.bin"
            : $"player-{(IsPlain(player) ? player : Convert.ToHexString(SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(player)))[..32])}.bin");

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
            if (Directory.Exists(path)) GameFiles.SetAside(path);
            GameFiles.Insist(() => _claim = new FileStream(path, options));
            IsTaken = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            IsTaken = GameFiles.IsHeld(error);      // what else is the matter, saving tells later
        }
    }

    /// The claim's file lists everybody who has saved: who is in it has lost something when their documents are gone.
    private bool IsKnown(string path)
    {
        if (_claim is null) return false;
        _claim.Position = 0;
        using var reader = new StreamReader(_claim, leaveOpen: true);
        return reader.ReadToEnd().Split('\n').Contains(Path.GetFileName(path));
    }

    private void MakeKnown(string path)
    {
        if (_claim is null || IsKnown(path)) return;
        _claim.Seek(0, SeekOrigin.End);
        _claim.Write(System.Text.Encoding.UTF8.GetBytes(Path.GetFileName(path) + "\n"));
        _claim.Flush();
    }

    /// None for a new player. What is damaged is set aside, not overwritten.
    public virtual Documents? Load(string player)
    {
        Claim();
        string path = PathOf(player), copy = path + Last, first = PathOf("");
        try
        {
            // The first player of this device had no key yet.
            if (!File.Exists(path) && !File.Exists(copy) && File.Exists(first)) File.Move(first, path);
            if (!File.Exists(path) && !File.Exists(copy))
            {
                if (IsKnown(path)) Tell(StoreTrouble.Gone, path);
                return null;
            }
            if (Read(path) is { } documents) return documents;
            if (Read(copy) is { } last)
            {
                GameFiles.TrySetAside(path);
                Tell(StoreTrouble.Restored, path);
                return last;
            }
            // What can't be set aside can't be overwritten either: the player goes on.
            GameFiles.TrySetAside(path);
            GameFiles.TrySetAside(copy);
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

    /// None when the file is missing or damaged.
    private Documents? Read(string path)
    {
        if (!File.Exists(path)) return null;
        byte[] bytes;
        using (var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete))
        {
            if (file.Length > MostBytes) return null;
            bytes = new byte[file.Length];
            file.ReadExactly(bytes);
        }
        try
        {
            if (!bytes.AsSpan().StartsWith(Mark)) return Parse(bytes, 0);      // the first files had no head
            if (bytes.Length < HeadLength) return null;
            int version = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(Mark.Length));
            var sum = bytes.AsSpan(Mark.Length + sizeof(int), SHA256.HashSizeInBytes);
            if (!sum.SequenceEqual(version == WithoutVersionInSum ? SHA256.HashData(bytes.AsSpan(HeadLength)) : SumOf(bytes))) return null;
            if (version <= Version) return Parse(bytes, HeadLength);
            Tell(StoreTrouble.Newer, path);
            throw new StoreException(StoreTrouble.Newer, path, $"It has version {version}, and this game knows {Version}.");
        }
        catch (InvalidProtocolBufferException) { return null; }
    }

    /// Of the version, too: a damaged one isn't a newer one.
    private static byte[] SumOf(byte[] file) => SHA256.HashData([.. file.AsSpan(Mark.Length, sizeof(int)), .. file.AsSpan(HeadLength)]);

    private static Documents? Parse(byte[] bytes, int start)
    {
        using var stream = new MemoryStream(bytes, start, bytes.Length - start);
        var documents = new Documents(DbPlayer.Parser.ParseDelimitedFrom(stream), ClientStateSnapshot.Parser.ParseDelimitedFrom(stream),
            stream.Position < stream.Length ? ShopData.Parser.ParseDelimitedFrom(stream) : new(),
            stream.Position < stream.Length ? LocalState.Parser.ParseDelimitedFrom(stream) : new());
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
        SumOf(bytes).CopyTo(bytes.AsSpan(Mark.Length + sizeof(int)));

        string path = PathOf(player);
        try
        {
            Claim();
            if (!IsTaken)
            {
                Directory.CreateDirectory(_folder);
                GameFiles.Replace(path, bytes, isPrivate: true, keepLast: path + Last);
                MakeKnown(path);
                _isFailing = false;
                return;
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            var trouble = GameFiles.IsDiskFull(error) ? StoreTrouble.Full : StoreTrouble.Unwritable;
            if (!_isFailing) Tell(trouble, path);
            _isFailing = true;
            throw new StoreException(trouble, path, error.Message);
        }
        Tell(StoreTrouble.Taken, path);
        throw new StoreException(StoreTrouble.Taken, path, "Another game plays with it.");
    }

    public void Dispose()
    {
        _claim?.Dispose();
        _claim = null;
    }
}
