using System.Security.Cryptography;
using Engine;
using Google.Protobuf;
using LocalBackend.Maps;
using Proto.Config.Protoworld;
using Proto.GameData;
using Proto.Vantor;

namespace LocalBackend;

/// The game's data as it is authored: every record by its id, and what clients download of it.
public sealed class GameRecords
{
    private readonly Dictionary<ulong, IMessage> _records = [];
    private readonly Dictionary<GameDataEnums.Types.EnumType, EnumDefinition> _enumerations = [];
    private readonly Dictionary<ulong, ulong> _recordsOfValues = [];

    public GameRecords(RawWorld world)
    {
        World = world;
        Configuration = Deflated(WorldReader.ForClients(world));
        foreach (var section in RawWorld.Descriptor.Fields.InDeclarationOrder())
            if (section.IsRepeated && !section.IsMap && section.MessageType?.FindFieldByName("header") is { } header)
                foreach (IMessage record in (System.Collections.IList)section.Accessor.GetValue(world))
                    if (header.Accessor.GetValue(record) is AssetHeader { Id: not 0 and var id }) _records[id] = record;
        foreach (var enumeration in world.Enums)
        {
            _enumerations[(GameDataEnums.Types.EnumType)enumeration.EnumType] = enumeration;
            foreach (var value in enumeration.Entries) _recordsOfValues[value.Id] = value.AssetId;
        }
    }

    public RawWorld World { get; }
    public ByteString Configuration { get; }
    public byte[] Maps { get; init; } = [];
    public byte[] MapsDigest => field ??= SHA1.HashData(Maps);

    public static GameRecords Read(string folder)
    {
        var faults = new List<string>();
        var world = WorldReader.Read(folder, faults);
        foreach (var fault in faults) EngineConsole.Error(fault);
        return new GameRecords(world) { Maps = MapPacker.Pack(ContentIndex.Default) };
    }

    /// A record by its id.
    public T? Find<T>(ulong id) where T : class, IMessage => _records.GetValueOrDefault(id) as T;

    /// The record behind a value of an enumeration.
    public T? FindByValue<T>(ulong value) where T : class, IMessage => _recordsOfValues.TryGetValue(value, out ulong id) ? Find<T>(id) : null;

    public IEnumerable<EnumValue> ValuesOf(GameDataEnums.Types.EnumType type) => _enumerations.GetValueOrDefault(type)?.Entries ?? Enumerable.Empty<EnumValue>();

    private static ByteString Deflated(IMessage message)
    {
        using var bytes = new MemoryStream();
        using (var deflate = new System.IO.Compression.DeflateStream(bytes, System.IO.Compression.CompressionLevel.Fastest, leaveOpen: true)) message.WriteTo(deflate);
        return ByteString.CopyFrom(bytes.GetBuffer().AsSpan(0, (int)bytes.Length));
    }
}
