using System.Globalization;
using Proto;

namespace LocalBackend;

/// What goes better today than on other days.
internal sealed partial class Session
{
    /// Those that are obeyed: the check names others.
    public static readonly ModifierType[] KnownModifiers = [ModifierType.KeysMultiplier, ModifierType.ExpeditionTimeScale];

    public void SettleModifiers()
    {
        var (inForce, held) = (Records.Modifiers.Where(IsInForce).Select(Dated).ToList(), State.ModifierInfo.Modifiers);
        if (held.SequenceEqual(inForce)) return;
        held.Clear();
        held.Add(inForce);
    }

    private bool IsInForce(DatedModifier dated)
    {
        if (dated.Week.Length > 0) return Records.ThemeOf(Calendar.WeekOf(Calendar.Today))?.Banner == dated.Week;
        string today = Calendar.Date.ToString("MM-dd", CultureInfo.InvariantCulture);
        return string.CompareOrdinal(today, dated.From) >= 0 && string.CompareOrdinal(today, dated.Until) <= 0;
    }

    /// Until midnight: the next day has its own.
    private Modifier Dated(DatedModifier dated)
    {
        var modifier = dated.Modifier.Clone();
        modifier.ExpireAt = Calendar.NextMidnight;
        return modifier;
    }

    /// The first counts, as on clients.
    public float FactorOf(ModifierType type) =>
        State.ModifierInfo.Modifiers.FirstOrDefault(modifier => modifier.ModifierType == type && modifier.ExpireAt > Now)?.Value ?? 1;
}
