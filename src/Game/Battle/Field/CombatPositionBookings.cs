/*
 * Keeps the attack positions of fighters in one booking map per group of teams, so that bookings
 * are seen within a group only. The constructor sorts the teams into groups by who is friend or
 * foe to whom, and needs a room for the maps. BookAt and GetHandleAt pick the map by the source's
 * team through MapOf. OnSetRoomLayout gives the maps another room but leaves the grouping alone.
 */
using Proto;
using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// The cells from which fighters mean to attack. Friends keep out of each other's way; opponents don't hinder one another.
public sealed partial class CombatPositionBookings
{
    private const TeamId BucketedTeams = TeamId.AllCharacters;

    /// <summary>
    /// Leads from a team to the combined mask of its bucket, which is the key of the map below. The
    /// constructor fills both together, so MapOf can index without a check.
    /// </summary>
    private readonly Dictionary<TeamId, TeamId> _teamToBucketMapping = [];
    private readonly Dictionary<TeamId, SidGridSpaceBookingMap> _bucketBookingMaps = [];

    public CombatPositionBookings(GameModeBase gameMode)
    {
        var generators = new List<BucketGenerator>();
        // TryMerge changes the bucket that accepts, and Exists stops there, so a team joins the
        // first fitting bucket and opens a new one only when all refuse. The order of the teams
        // can thus shape the buckets.
        foreach (var team in gameMode.GetAllTeams())
            if (IsTeamInMask(team, BucketedTeams) && !generators.Exists(bucket => bucket.TryMerge(team)))
                generators.Add(new BucketGenerator(team, gameMode));

        var room = gameMode.GetCurrentRoomLayout() ?? throw new InvalidOperationException("Combat positions need a room.");
        foreach (var bucket in generators)
        {
            _bucketBookingMaps.Add(bucket.TeamMask, new SidGridSpaceBookingMap(GridSpaceBookingMap.HandleToCellMapping.Single, room));
            foreach (var team in bucket.IndividualTeams) _teamToBucketMapping.Add(team, bucket.TeamMask);
        }
    }

    public bool BookAt(LocatedGridShape locatedGridSpaceShape, CharacterGo source, float timeout) =>
        MapOf(source)?.BookAt(locatedGridSpaceShape, source.SyncedObjectId, timeout) ?? false;

    public bool GetHandleAt(Vector2Int gridSpaceCoord, CharacterGo source, out SyncedObjectId handle)
    {
        // Set first, because without a map the call that would fill it is skipped.
        handle = SyncedObjectId.Invalid;
        return MapOf(source)?.GetHandleAt(gridSpaceCoord, out handle) ?? false;
    }

    public void Tick()
    {
        foreach (var map in _bucketBookingMaps.Values) map.Tick();
    }

    public void OnSetRoomLayout(RoomLayout roomLayout)
    {
        foreach (var map in _bucketBookingMaps.Values) map.OnSetRoomLayout(roomLayout);
    }

    public void DebugDraw()
    {
        foreach (var map in _bucketBookingMaps.Values) map.DebugDraw(GridSpaceTools.DebugDrawFillType.CrossHair, Color.Yellow);
    }

    /// None for spells.
    private SidGridSpaceBookingMap? MapOf(CharacterGo source) =>
        _teamToBucketMapping.TryGetValue(source.Team, out var bucket) ? _bucketBookingMaps[bucket] : null;

    /// Gathers teams that share friends or enemies, and are not enemies themselves.
    public sealed class BucketGenerator
    {
        private readonly GameModeBase _gameMode;
        private TeamId _enemiesMask, _alliesMask;

        public BucketGenerator(TeamId firstTeam, GameModeBase gameMode)
        {
            _gameMode = gameMode;
            Add(firstTeam, Opponents(firstTeam), Allies(firstTeam));
        }

        public TeamId TeamMask { get; set; }
        public List<TeamId> IndividualTeams { get; } = [];

        public bool TryMerge(TeamId teamToMerge)
        {
            TeamId opponents = Opponents(teamToMerge), allies = Allies(teamToMerge);
            if ((teamToMerge & _enemiesMask) != 0 || (opponents & TeamMask) != 0) return false;
            // Not being enemies is not enough, there must be a link too. A bucket with mask 1 and
            // enemies 2 takes team 4 if its opponents are 2, and its mask becomes 5.
            if ((teamToMerge & _alliesMask) == 0 && (allies & TeamMask) == 0 && (opponents & _enemiesMask) == 0) return false;
            Add(teamToMerge, opponents, allies);
            return true;
        }

        /// <summary>
        /// The masks cover every member, so a later team is measured against the whole bucket and
        /// not just its first team.
        /// </summary>
        private void Add(TeamId team, TeamId opponents, TeamId allies)
        {
            TeamMask |= team;
            IndividualTeams.Add(team);
            _enemiesMask |= opponents;
            _alliesMask |= allies;
        }

        private TeamId Opponents(TeamId team) => _gameMode.GetTeamMaskFromFilter(team, TargetTeam.OpponentTeam);
        private TeamId Allies(TeamId team) => _gameMode.GetTeamMaskFromFilter(team, TargetTeam.SameTeam);
    }
}
