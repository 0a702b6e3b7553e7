using System.Text;
using Proto;

namespace Game.Battle;

/// The characters through which one came into the battle, the oldest first, itself last. Server only.
public sealed partial class SpawnChain : CharacterComponentBase
{
    private readonly List<ChainLink> _chain = [];
    private ChainLink _me;
    private bool _hasBeenSpoofed, _debugStringDirty = true;
    private string _debugString = "";

    public SpawnChain(CharacterGo character, CharacterOriginStructure origin, CharacterGo? parentCharacter) : base(character)
    {
        if (parentCharacter is not null) _chain.AddRange(parentCharacter.SpawnChain._chain);
        _chain.Add(_me = new ChainLink(character, origin));
    }

    private SpawnChain(EnemyLayout.Types.Entry first) : base(null!)
    {
        _chain.Add(new ChainLink(null, CharacterOriginStructure.FromRoomEnemies(first)));
        _chain.Add(_me = new ChainLink(null, CharacterOriginStructure.FromEvolution(1)));
    }

    /// Of somebody who is gone, and who was the only one that an enemy of the room became.
    public static SpawnChain EvolvedFrom(EnemyLayout.Types.Entry first) => new(first);

    public sealed partial class ChainLink(CharacterGo? character, CharacterOriginStructure origin)
    {
        public SyncedObjectId Sid { get; } = character?.SyncedObjectId ?? SyncedObjectId.Invalid;
        public CharacterTypeId CharacterType { get; } = character?.TypeId ?? 0;
        public CharacterOriginStructure Origin { get; } = origin;
    }

    /// Reads from now on as if this character had been made the way the other one was.
    public void SetupAsSpoofOfOtherCharacter(SpawnChain otherCharacterSpawnChain)
    {
        var other = otherCharacterSpawnChain._chain;
        var links = other.GetRange(0, other.Count - 1);
        _chain.Clear();
        _chain.AddRange(links);
        _chain.Add(_me = new ChainLink(_character, otherCharacterSpawnChain.GetMyOrigin()));
        _hasBeenSpoofed = _debugStringDirty = true;
    }

    public CharacterOriginStructure GetMyOrigin() => _me.Origin;

    public SyncedObjectId GetCharacterThatSummonedMe()
    {
        for (int i = _chain.Count - 1; i > 0; i--)
            if (_chain[i].Origin.Origin == CharacterOrigin.Summon) return _chain[i - 1].Sid;
        return SyncedObjectId.Invalid;
    }

    /// The first of the line from which this one descends by evolutions alone.
    public SyncedObjectId GetCharacterIEvolvedFrom()
    {
        var ancestor = SyncedObjectId.Invalid;
        for (int i = _chain.Count - 1; i > 0 && _chain[i].Origin.Origin == CharacterOrigin.Evolution; i--) ancestor = _chain[i - 1].Sid;
        return ancestor;
    }

    public EnemyLayout.Types.Entry? GetRoomEntryICameDirectlyFrom() => RoomEntryOf(_me);
    public EnemyLayout.Types.Entry? GetRoomEntryICameFrom() => RoomEntryOf(_chain[0]);
    private static EnemyLayout.Types.Entry? RoomEntryOf(ChainLink link) => link.Origin.Origin == CharacterOrigin.RoomEnemies ? link.Origin.RoomEntry : null;

    /// Only for an enemy of the room that became exactly one character each time.
    public EnemyLayout.Types.Entry? GetRoomEntryICameFromBySingleEvolutionChain()
    {
        if (_chain.Count < 2) return null;
        for (int i = 1; i < _chain.Count; i++)
            if (_chain[i].Origin is not { Origin: CharacterOrigin.Evolution, Count: 1 }) return null;
        return GetRoomEntryICameFrom();
    }

    public EnemyLayout.Types.Scaffold? GetScaffoldEntryICameFrom() => _me.Origin.Origin == CharacterOrigin.RoomScaffolds ? _me.Origin.ScaffoldEntry : null;

    public override string ToString()
    {
        if (!_debugStringDirty) return _debugString;
        _debugStringDirty = false;

        var text = new StringBuilder(_hasBeenSpoofed ? "(Spoofed) " : "");
        if (_chain.Count == 1) text.Append(_me.Origin.Origin);
        else
            for (int i = 0; i < _chain.Count; i++)
            {
                var (link, origin) = (_chain[i], _chain[i].Origin);
                text.Append(i == 0 ? "[" : " -> [").Append(origin.Origin);
                if (origin.Count >= 2) text.Append($" x{origin.Count}");
                text.Append(link == _me ? "] this" : $"] {(uint)link.Sid} {link.CharacterType}");
            }
        return _debugString = text.ToString();
    }
}
