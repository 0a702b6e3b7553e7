/*
 * Collects the file descriptors of the assembly that holds `Prize` by reflection and looks
 * messages up by their full schema name, so that tests can build them from JSON or hex without
 * naming the C# type.
 */
using System.Reflection;
using Google.Protobuf;
using Google.Protobuf.Reflection;

/// Every schema file of the system, read as it stands in the assembly.
internal static class Schema
{
    public static readonly FileDescriptor[] Files = typeof(Proto.Prize).Assembly.GetTypes()
        .Where(type => type.Name.EndsWith("Reflection"))
        .Select(type => type.GetProperty("Descriptor", BindingFlags.Public | BindingFlags.Static)?.GetValue(null))
        .OfType<FileDescriptor>()
        .ToArray();

    /// <summary>
    /// Must stay below `Files`: static initializers run in textual order.
    /// </summary>
    private static readonly TypeRegistry Types = TypeRegistry.FromFiles(Files);

    public static MessageDescriptor Message(string name) =>
        Types.Find(name) ?? throw new ArgumentException($"The schema has no message \"{name}\".", nameof(name));

    public static IMessage FromJson(string name, string json) => JsonParser.Default.Parse(json, Message(name));
    public static IMessage FromHex(string name, string hex) => Message(name).Parser.ParseFrom(Convert.FromHexString(hex.Replace(" ", "")));
}
