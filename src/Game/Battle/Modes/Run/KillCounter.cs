/*
 * Counts kills by pair of teams and deaths by team on the server, and mirrors both tables on
 * clients. OnCharacterDied fills them, PackUpdate writes each as a byte count followed by its
 * entries, and UnpackUpdate empties and refills them. GetDeathCount sums the deaths for a mask of
 * teams.
 */
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Who killed how many of whom. Clients get both tables whole, every time.
public sealed partial class KillCounter(GameModeBase gameMode) : GameModeComponent(gameMode)
{
    /// <summary>
    /// The count goes out as one byte, so a higher limit would not survive the cast in BeginTable.
    /// </summary>
    private const int MostEntriesSent = byte.MaxValue;

    private readonly Dictionary<ulong, int> _teamCounters = [];        // by attacker and defender
    private readonly Dictionary<TeamId, int> _deathCounters = [];

    /// <summary>
    /// The defender takes the upper 32 bits, the attacker the lower: attacker 1 and defender 2 give
    /// 2 * 4294967296 + 1 = 8589934593. ReverseTeamKey depends on this layout.
    /// </summary>
    public static ulong CalcTeamKey(TeamId attackerTeam, TeamId defenderTeam) => (ulong)defenderTeam << 32 | (uint)attackerTeam;
    public static void ReverseTeamKey(ulong team, out TeamId attackerTeam, out TeamId defenderTeam) =>
        (attackerTeam, defenderTeam) = ((TeamId)(uint)team, (TeamId)(uint)(team >> 32));

    public void OnCharacterDied(TeamId attackerTeam, TeamId defenderTeam)
    {
        _levelGo.AssertIsServer();
        // Kills within one side, or without an attacking team, go into the death table alone.
        if (attackerTeam != TeamId.None && CombatMaths.ExpandToTrueTeam(attackerTeam) != CombatMaths.ExpandToTrueTeam(defenderTeam))
            _teamCounters.AddOrCombine(CalcTeamKey(attackerTeam, defenderTeam), 1);
        _deathCounters.AddOrCombine(defenderTeam, 1);
    }

    public int GetDeathCount(TeamId teamId)
    {
        int deaths = 0;
        // One shared bit is enough: a mask of 3 adds up the deaths of teams 1 and 2.
        foreach (var (team, count) in _deathCounters)
            if ((team & teamId) != 0) deaths += count;
        return deaths;
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        int left = BeginTable(writer, _teamCounters.Count);
        foreach (var (key, count) in _teamCounters)
        {
            // BeginTable has already written the number of entries, so exactly that many must
            // follow or the reader loses its place.
            if (left-- <= 0) break;
            ReverseTeamKey(key, out var attacker, out var defender);
            writer.WriteUInt((uint)attacker);
            writer.WriteUInt((uint)defender);
            writer.WriteUInt((uint)count);
        }
        left = BeginTable(writer, _deathCounters.Count);
        foreach (var (team, count) in _deathCounters)
        {
            if (left-- <= 0) break;
            writer.WriteUInt((uint)team);
            writer.WriteUInt((uint)count);
        }
    }

    private static int BeginTable(TypedBinaryWriter writer, int count)
    {
        if (count > MostEntriesSent) Log.GameMode?.Error($"Only {MostEntriesSent} of {count} counters reach the clients");
        int sent = Math.Min(count, MostEntriesSent);
        writer.WriteByte((byte)sent);
        return sent;
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        _teamCounters.Clear();
        for (int count = reader.ReadByte(); count > 0; count--)
        {
            var (attacker, defender) = ((TeamId)reader.ReadUInt(), (TeamId)reader.ReadUInt());
            _teamCounters[CalcTeamKey(attacker, defender)] = (int)reader.ReadUInt();
        }
        _deathCounters.Clear();
        for (int count = reader.ReadByte(); count > 0; count--)
        {
            var team = (TeamId)reader.ReadUInt();
            _deathCounters[team] = (int)reader.ReadUInt();
        }
    }
}
