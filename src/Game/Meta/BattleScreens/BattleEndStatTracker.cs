using Game.Floor;
using Proto.Level.GameResult;
using Proto.Player.Progress;

namespace Game.Meta;

/// One number about a battle, or about all battles of a mode.
public sealed class BattleEndStatTracker : Component
{
    public enum StatToTrack { NotSet, RoomsCompletedWithTotal, RoomsCompleted, DamageDealt }

    [Authored] private StatToTrack _statToTrack;
    [Authored] private LocalizedTextLabel _statTextField = null!;

    internal static BattleEndStatTracker Create(LocalizedTextLabel label, StatToTrack stat) =>
        label.Object.Add<BattleEndStatTracker>(made => (made._statTextField, made._statToTrack) = (label, stat));

    public void Setup(GameResult? result, DungeonWrapper? dungeon) =>
        Write(result.ExtractStat(GameResultStat.RoomsCompleted), result.ExtractStat(GameResultStat.DamageDealt), dungeon);

    public void Setup(AggregateGameResultStats? stats, DungeonWrapper? dungeon)
    {
        if (stats is null) _statTextField.SetNonLocalizedText("0");
        else Write(stats.TotalRoomsCompleted, (int)stats.TotalDamageDealt, dungeon);
    }

    private void Write(int rooms, int damage, DungeonWrapper? dungeon)
    {
        var text = Rozaru.StringCache.Get()!.GetSharedStringBuilder().Clear();
        switch (_statToTrack)
        {
            case StatToTrack.NotSet: break;
            case StatToTrack.RoomsCompletedWithTotal:
                text.Append(rooms).Append('/').Append(dungeon?.Data.RoomChains.ElementAtOrDefault(dungeon.Data.FirstRoomChainIdx)?.Rooms.Count ?? 0);
                break;
            case StatToTrack.RoomsCompleted: text.Append(rooms); break;
            case StatToTrack.DamageDealt: text.Append(damage); break;
            default: throw new ArgumentOutOfRangeException(nameof(_statToTrack), _statToTrack, "No such number.");
        }
        _statTextField.SetNonLocalizedText(text.ToString());
    }
}
