using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// After a battle between players: both teams face to face, what each hero did, and why it ended so.
[Dialog("GameModes/ArenaEndModal", FullScreen = true, UseDefaultFade = false)]
public sealed partial class ArenaEndModal : BattleEndModal
{
    private static bool IsFriendly(BattleClientLevelFlow? flow) => flow?.Pvp?.MatchType != Proto.Api.Game.StartMatchmakingRequest.Types.MatchType.Standard;

    private protected override bool ShowsCounters => false;

    protected override void Setup()
    {
        var (own, other) = (LevelFlow?.OwnTeam ?? [], LevelFlow?.OtherTeam ?? []);
        var (ownPower, otherPower) = (Contender.PowerOf(own, true), Contender.PowerOf(other, false));
        float rowHeight = FitRows(Math.Max(own.Count, other.Count));
        AddTeams(own, other);
        AddRows(own, other, rowHeight);
        AddPower(ownPower, otherPower, Explain(HasWon, ownPower >= otherPower, own, other));
        AddTrophies();
        base.Setup();
    }

    /// One sentence, true and kind.
    internal static (LocalizedKey Text, object?[] Arguments) Explain(bool hasWon, bool isStronger, List<Contender> own, List<Contender> other)
    {
        int ahead = isStronger ? 0 : LevelsOf(other).Zip(LevelsOf(own), static (theirs, mine) => theirs - mine).DefaultIfEmpty().Max();
        return hasWon ? (isStronger ? LocalizationEntries.UI_OWN_STRONGER : LocalizationEntries.UI_OWN_WEAKER, [])
            : ahead > 0 ? (LocalizationEntries.UI_FOE_LEVELS_AHEAD, [ahead])
            : (isStronger ? LocalizationEntries.UI_FOE_WEAKER : LocalizationEntries.UI_FOE_STRONGER, []);
    }

    /// The best meets the best.
    private static IEnumerable<int> LevelsOf(List<Contender> team) => team.Select(static hero => hero.Level).OrderDescending();
}
