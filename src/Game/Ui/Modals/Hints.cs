/*
 * Picks the hint to show during a load from the authored list, using the times that the save game
 * keeps for each hint's key. PickHint filters by CanShow, takes the one with the oldest time and
 * stamps it, so repeated calls go round the list.
 */
using Game.Floor;
using Proto;

namespace Game.Ui;

/// Advice for the time that loading takes. What was shown longest ago comes first.
[Authored]
public sealed partial class Hints
{
    /// <summary>
    /// An index within the list forces that hint, past CanShow and without a stamp; -1 turns this
    /// off.
    /// </summary>
    [Authored] private int _debugShowOnlyIndex = -1;
    [Authored] private Hint[] _hints = [];

    [Authored]
    public sealed class Hint
    {
        public string Icon = "";
        public CharacterTypeId CharacterId;
        public SpellTypeId SpellId;
        public LocalizedKey? LocalizedTitle, LocalizedBody;
        public int MinPlayerLevel;
        public bool OnlyInDungeons;

        private string? _key;

        /// What the save game knows it by.
        public string Key => _key ??= LocalizedBody?.ToString() ?? "";

        /// <summary>
        /// The comparison is strict: a MinPlayerLevel of 3 shows the hint from level 4 on. Without
        /// a player the level counts as 0.
        /// </summary>
        public bool CanShow(bool isMatch = false) =>
            !(isMatch && OnlyInDungeons) && MinPlayerLevel < (Rozaru.Player.Get() is { } player ? player.Inventory?.Player?.Level ?? 0 : 0);
    }

    public int Count => _hints.Length;

    public Hint? PickHint(bool isMatch = false)
    {
        if (_debugShowOnlyIndex >= 0 && _debugShowOnlyIndex < _hints.Length) return _hints[_debugShowOnlyIndex];
        if (Rozaru.SaveGame.Get()?.Load() is not { } save) return null;
        // Hints never shown all count as 0, and the strict comparison below keeps the first of
        // equals, so the shuffle decides between them.
        MathTools.Shuffle(_hints);

        Hint? picked = null;
        long shownAt = long.MaxValue;
        foreach (var hint in _hints)
            if (hint.CanShow(isMatch) && save.HintLastShownAt.GetValueOrDefault(hint.Key) is var at && at < shownAt) (picked, shownAt) = (hint, at);
        if (picked is not null) save.HintLastShownAt[picked.Key] = Rozaru.Time.Get()?.GetUnixTime() ?? 0;
        return picked;
    }
}
