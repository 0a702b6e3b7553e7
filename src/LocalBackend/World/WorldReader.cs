using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto;
using Proto.Config.Protoworld;
using Proto.Options;
using Proto.Orrish;

namespace LocalBackend;

/// Builds the game's configuration out of the authored files below content/world. Each section says in the schema where its files lie.
public static class WorldReader
{
    private static readonly string[] OwnFiles = ["shop", "seasons", "shop_plans", "scheduled_deals", "product_packs", "tutorials", "dialogues", "reminders", "story_sequences"];

    private static readonly JsonParser Parser = new(JsonParser.Settings.Default);

    /// Faults name file and reason; a section with one is left as it is without that file.
    public static RawWorld Read(string folder, ICollection<string> faults)
    {
        var world = new RawWorld();
        foreach (var field in RawWorld.Descriptor.Fields.InDeclarationOrder())
        {
            var place = field.GetOptions()?.GetExtension(WorldOptionsExtensions.World) ?? new();
            if (OwnFiles.Contains(field.Name)) ReadOwn(world, field, Path.Combine(folder, "backend", field.Name + ".json"), faults);
            else if (place.DataFile.Length > 0) ReadOne(world, field, Path.Combine(folder, place.DataFile), faults);
            else if (place.DataDir.Length > 0 && !field.IsMap) ReadAll(world, field, Path.Combine(folder, place.DataDir), faults);
        }
        return world;
    }

    public static AppConfiguration ReadAppConfiguration(string folder, ICollection<string> faults) =>
        Path.Combine(folder, "backend", "app_configuration.json") is var path && File.Exists(path) && Parse(AppConfiguration.Descriptor, path, faults) is AppConfiguration read ? read : new();

    private static void ReadOne(RawWorld world, FieldDescriptor field, string path, ICollection<string> faults)
    {
        if (File.Exists(path) && Parse(field.MessageType, path, faults) is { } message) field.Accessor.SetValue(world, message);
    }

    /// Sections without a file in the schema hold the field's value, be it a list.
    private static void ReadOwn(RawWorld world, FieldDescriptor field, string path, ICollection<string> faults)
    {
        if (!File.Exists(path)) return;
        string json = "";
        try { world.MergeFrom(Parser.Parse<RawWorld>(json = $"{{\"{field.Name}\":{File.ReadAllText(path)}}}")); }
        catch (Exception error) when (error is InvalidProtocolBufferException or InvalidJsonException or IOException) { faults.Add($"{path}: {JsonFault.Find(json, RawWorld.Descriptor) ?? error.Message}"); }
    }

    private static void ReadAll(RawWorld world, FieldDescriptor field, string folder, ICollection<string> faults)
    {
        if (!Directory.Exists(folder)) return;
        var records = (IList)field.Accessor.GetValue(world);
        foreach (var path in Directory.EnumerateFiles(folder, "*.json").Order(StringComparer.Ordinal))
            if (Parse(field.MessageType, path, faults) is { } record) records.Add(record);
    }

    private static IMessage? Parse(MessageDescriptor type, string path, ICollection<string> faults)
    {
        string json = "";
        try { return Parser.Parse(json = File.ReadAllText(path), type); }
        catch (Exception error) when (error is InvalidProtocolBufferException or InvalidJsonException or IOException)
        {
            faults.Add($"{path}: {JsonFault.Find(json, type) ?? error.Message}");
            return null;
        }
    }

    /// What clients get: without the sections that the backend keeps to itself.
    public static GameConfiguration ForClients(RawWorld world)
    {
        var shown = world.Clone();
        foreach (var field in RawWorld.Descriptor.Fields.InDeclarationOrder())
            if (field.GetOptions()?.GetExtension(WorldOptionsExtensions.World) is not { ToClient: true } && field.FieldNumber != RawWorld.TutorialsFieldNumber) field.Accessor.Clear(shown);
        return new GameConfiguration { World = shown, DynamicMetaGameSetup = world.MetaGame?.Shared?.Clone() ?? new DynamicMetaGameSetup() };
    }
}
