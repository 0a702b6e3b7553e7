/*
 * Lets others read the custom keys through the `_customKeys` object itself, not a copy.
 */
namespace Game.Floor;

public static partial class CrashReporter
{
    public static IReadOnlyDictionary<string, string> CustomKeys => _customKeys;
}
