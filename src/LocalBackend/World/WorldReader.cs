using System.Collections;
using Engine;
using Google.Protobuf.Reflection;
using Proto;
using Proto.Config.Protoworld;
using Proto.Options;

namespace LocalBackend;

/// Builds the game's configuration out of the authored files below content/world. Each section says in the schema where its files lie.
public static class WorldReader
{
    private static readonly string[] OwnFiles = ["shop", "seasons", "shop_plans", "scheduled_deals", "product_packs", "tutorials", "dialogues", "reminders",
        "story_sequences"];

    /// Faults name file and reason; a section with one is left as it is without that file.
    public static RawWorld Read(WorldNames names, ICollection<string> faults)
    {
        var world = new RawWorld();
        foreach (var field in RawWorld.Descriptor.Fields.InDeclarationOrder())
        {
            var place = field.GetOptions()?.GetExtension(WorldOptionsExtensions.World) ?? new();
            if (OwnFiles.Contains(field.Name)) ReadOwn(names, world, field, names.PathOf($"backend/{field.Name}.json"), faults);
            else if (place.DataFile.Length > 0) ReadOne(names, world, field, names.PathOf(place.DataFile), faults);
            else if (place.DataDir.Length > 0) ReadAll(names, world, field, names.PathOf(place.DataDir), place.KeyField, faults);
        }
        return world;
    }

    /// Where a section lies; sections with a folder have a file for each record.
    internal static string FileOf(FieldDescriptor section)
    {
        var place = section.GetOptions()?.GetExtension(WorldOptionsExtensions.World) ?? new();
        return "content/world/" + (OwnFiles.Contains(section.Name) ? $"backend/{section.Name}.json"
            : place.DataFile.Length > 0 ? place.DataFile : place.DataDir);
    }

    private static void ReadOne(WorldNames names, RawWorld world, FieldDescriptor field, string path, ICollection<string> faults)
    {
        if (!File.Exists(path)) return;
        TellSection(field, path);
        if (names.Read(path, field.MessageType, faults) is { } message) field.Accessor.SetValue(world, message);
    }

    /// For the check that names what no code reads: that may be a whole section.
    private static void TellSection(FieldDescriptor field, string path) =>
        WrittenMembers.Listener?.Add(typeof(RawWorld).GetProperty(field.PropertyName)!, path);

    /// Sections without a file in the schema hold the field's value, be it a list.
    private static void ReadOwn(WorldNames names, RawWorld world, FieldDescriptor field, string path, ICollection<string> faults)
    {
        if (File.Exists(path) && names.Read(path, RawWorld.Descriptor, faults, field.Name) is RawWorld section) world.MergeFrom(section);
    }

    /// A section is a list of its records, or has them by a field of theirs.
    private static void ReadAll(WorldNames names, RawWorld world, FieldDescriptor field, string folder, string keyField, ICollection<string> faults)
    {
        if (!Directory.Exists(folder)) return;
        TellSection(field, folder);
        object records = field.Accessor.GetValue(world);
        foreach (var path in Directory.EnumerateFiles(folder, "*.json").Order(StringComparer.Ordinal))
        {
            if (names.Read(path, RecordOf(field), faults) is not { } record) continue;
            if (records is IList list) list.Add(record);
            else if (record.Descriptor.FindFieldByName(keyField)?.Accessor.GetValue(record) is { } key && !((IDictionary)records).Contains(key))
                ((IDictionary)records).Add(key, record);
            else faults.Add($"{path}: {keyField} must be one that no other record of this folder has.");
        }
    }

    internal static MessageDescriptor RecordOf(FieldDescriptor section) =>
        section.IsMap ? section.MessageType.FindFieldByName("value").MessageType : section.MessageType;

    /// What clients get: without the sections that the backend keeps to itself.
    public static GameConfiguration ForClients(RawWorld world)
    {
        var shown = world.Clone();
        foreach (var field in RawWorld.Descriptor.Fields.InDeclarationOrder())
            if (field.GetOptions()?.GetExtension(WorldOptionsExtensions.World) is not { ToClient: true } && field.FieldNumber != RawWorld.TutorialsFieldNumber)
                field.Accessor.Clear(shown);
        foreach (var skin in shown.HeroSkins?.HeroSkins_.Where(skin => skin.WorkInProgress).ToList() ?? []) shown.HeroSkins!.HeroSkins_.Remove(skin);
        foreach (var article in shown.Almanac?.Articles.Where(article => article.WorkInProgress).ToList() ?? []) shown.Almanac!.Articles.Remove(article);
        return new GameConfiguration { World = shown, DynamicMetaGameSetup = world.MetaGame?.Shared?.Clone() ?? new DynamicMetaGameSetup() };
    }
}
