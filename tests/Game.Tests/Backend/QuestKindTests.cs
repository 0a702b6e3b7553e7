/*
 * Looks through the IL of the methods in Deed's assembly for code that constructs each type nested
 * in Deed, and names those that none of them makes.
 */
using System.Reflection;
using System.Reflection.Emit;
using LocalBackend;

/// Quests stand at 0 for ever when nobody tells them what they count.
public sealed class QuestKindTests
{
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    [Fact]
    public void Every_deed_is_told_by_somebody()
    {
        var code = typeof(Deed).Assembly.GetTypes().SelectMany(static type => type.GetMethods(Own)).Select(static method => method.GetMethodBody()?.GetILAsByteArray())
            .OfType<byte[]>().ToList();
        Nothing.IsWrong(typeof(Deed).GetNestedTypes().Where(deed => !code.Exists(body => Makes(body, deed.GetConstructors()[0])))
            .Select(static deed => $"Deed.{deed.Name} is told by nobody; expected a Session.Count(new Deed.{deed.Name}(...)) where it happens."));
    }

    /// <summary>
    /// In IL, newobj is one byte followed by the constructor's four-byte metadata token, so these
    /// five bytes together mark a construction.
    /// </summary>
    private static bool Makes(byte[] body, ConstructorInfo made) =>
        body.AsSpan().IndexOf([(byte)OpCodes.Newobj.Value, .. BitConverter.GetBytes(made.MetadataToken)]) >= 0;
}
