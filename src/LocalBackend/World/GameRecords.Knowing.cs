using System.Collections;
using System.Collections.Concurrent;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto;

namespace LocalBackend;

/// Whether there still is what messages name. A name is found by its field: a hero, a spell, clothes, a chest, the number of a record or of an enumeration's
/// value.
public sealed partial class GameRecords
{
    private static readonly ConcurrentDictionary<MessageDescriptor, FieldDescriptor?> Names = [];
    private static readonly ConcurrentDictionary<MessageDescriptor, FieldDescriptor[]> Places = [];

    /// A name, or the entry of a list that is called by one.
    public bool Knows(object item) => item switch
    {
        CharacterTypeId hero => RecordOf(hero) is not null,
        SpellTypeId spell => RecordOf(spell) is not null,
        HeroSkinId clothes => World.HeroSkins?.HeroSkins_.Any(skin => skin.Id == clothes) == true,
        string chest => chest.Length == 0 || World.ChestData?.Chests.Any(known => known.Id == chest) == true,
        ulong value => value == 0 || _recordsOfValues.TryGetValue(value, out ulong id) && (id == 0 || _records.ContainsKey(id)),
        IMessage entry when NameIn(entry.Descriptor) is { } field => field.Accessor.GetValue(entry) is var name
            && (field.FieldType == FieldType.Fixed64 ? _records.ContainsKey((ulong)name) : Knows(name)),
        _ => true,
    };

    public bool KnowsAllIn(IMessage message) => PlacesIn(message.Descriptor).All(field => field.Accessor.GetValue(message) switch
    {
        IList list => list.Cast<object>().All(item => Knows(item) && (item is not IMessage entry || KnowsAllIn(entry))),
        IMessage part => KnowsAllIn(part),
        _ => true,
    });

    private static FieldDescriptor? NameIn(MessageDescriptor type) =>
        Names.GetOrAdd(type, static type => type.Fields.InDeclarationOrder().FirstOrDefault(field => !field.IsRepeated && IsName(field)));

    private static bool IsName(FieldDescriptor field) => field.FieldType switch
    {
        FieldType.Enum => field.EnumType.ClrType is var kind && (kind == typeof(CharacterTypeId) || kind == typeof(SpellTypeId) || kind == typeof(HeroSkinId)),
        FieldType.String => field.Name == "chest_id" || field.ContainingType == ChestPrize.Descriptor && field.Name == "id",
        FieldType.Fixed64 => true,
        _ => WorldNames.KindOf(field) is not null,
    };

    /// The fields of a message with lists that name something, there or deeper.
    internal static FieldDescriptor[] PlacesIn(MessageDescriptor type) =>
        Places.GetOrAdd(type, static type => [.. type.Fields.InDeclarationOrder().Where(field => HoldsNames(field, []))]);

    private static bool HoldsNames(FieldDescriptor field, HashSet<MessageDescriptor> seen) => !field.IsMap
        && (field.FieldType != FieldType.Message ? field.IsRepeated && IsName(field)
            : field.IsRepeated && NameIn(field.MessageType) is not null
                || seen.Add(field.MessageType) && field.MessageType.Fields.InDeclarationOrder().Any(part => HoldsNames(part, seen)));
}
