using Game.Floor;

namespace Game.Battle;

public sealed partial class PassiveDef
{
    public LocalizedKey LocalizedTitle => LocalizationGlobals.MetaGame(string.IsNullOrEmpty(TitleOverride) ? TextKey : TitleOverride);
    public LocalizedKey LocalizedDescription => LocalizationGlobals.MetaGame(TextKey + "_desc");

    internal string TextKey => "pas:" + EnumTools.GetOriginalEnumName(Id).ToLowerInvariant();

    /// The entry of a list "by level". One entry serves every level.
    public static T? ForLevel<T>(IReadOnlyList<T>? byLevel, int level) =>
        byLevel is { Count: > 0 } ? byLevel[Math.Clamp(level - 1, 0, byLevel.Count - 1)] : default;
}
