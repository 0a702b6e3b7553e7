/*
 * Supplies pieces of the components and value types around a battle character: debug output for
 * altitude and pulls, a random pick from a control group, creation and capping of levels, checks
 * on where a character came from, and summoning. Some of them build on each other.
 * SpawnChain.Validate uses the origin tests of CharacterOriginStructure to decide which links may
 * stand where in a chain, and Summons turns a definition and the summoner's level into a
 * CharacterLevel before it summons.
 */
using Proto;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

public sealed partial class AltitudeComponent
{
    /// <summary>
    /// A constant altitude of 0 is not worth a line; CharacterGo.GetDebugString asks this first and
    /// leaves the line out.
    /// </summary>
    public bool ShowDebugString => _fundamentalAltitude != 0 || _currentState != State.ConstantAltitude;

    public string GetDebugString() => _currentState switch
    {
        State.Falling => $"Falling to {_fundamentalAltitude} ({_fallAltitude:0.00})",
        State.RemoteControlled => $"R/C at {_fundamentalAltitude} ({_remoteControlAltitude:0.00})",
        _ => _fundamentalAltitude.ToString(),
    };
}

public sealed partial class CharacterControlGroup
{
    /// <summary>
    /// Kept between calls to save allocations. It has to be empty whenever GetRandomCharacter is
    /// not running.
    /// </summary>
    private readonly List<CharacterGo> _reusableList = [];

    /// <summary>
    /// Picks among the active and living characters only, and returns null if there are none.
    /// </summary>
    public CharacterGo? GetRandomCharacter()
    {
        foreach (var character in _characters)
            if (character.IsActiveAndNotDead()) _reusableList.Add(character);
        var picked = _reusableList.Count == 0 ? null : _reusableList[Dice.Range(0, _reusableList.Count)];
        // Without this, the next call would also choose among the candidates of this one, who may
        // have died since.
        _reusableList.Clear();
        return picked;
    }
}

public sealed partial class CharacterLevel
{
    public static CharacterLevel Create(float baseLevel, EnemyLevelModification? enemyMod)
    {
        if (baseLevel <= 0)
        {
            Log.Characters?.ReportWarning("Character with baselevel <= 0");
            // A level of 0 or less is reported but does not stop the creation, which goes on with
            // level 1.
            baseLevel = 1;
        }
        // The base stays as given and only the difference made by the modification is stored. Base
        // 10 with a multiplier of 1.5 and an addition of 2 becomes 17, so 7 is kept here; without
        // a modification it is 0.
        return new CharacterLevel { BaseLevel = baseLevel, AddFromGameMode = CombatMaths.ModifyCharacterLevel(baseLevel, enemyMod) - baseLevel };
    }

    /// What is above the cap goes on as a secret boost.
    public CharacterLevel CloneWithCappedBaseLevel(float cappedBaseLevel)
    {
        var copy = Clone();
        // A base of 12 with a cap of 10 becomes base 10 and boost 2, so the sum is unchanged. The
        // boost is assigned, not added to one the copy already has. A base at or below the cap
        // leaves the copy as it is.
        if (BaseLevel > cappedBaseLevel) (copy.BaseLevel, copy.AddFromSecretBoost) = (cappedBaseLevel, BaseLevel - cappedBaseLevel);
        return copy;
    }
}

public partial record struct CharacterOriginStructure
{
    public static CharacterOriginStructure Invalid => default;
    public static CharacterOriginStructure FromGameMode(int count) => new(CharacterOrigin.GameMode, null, null, count);
    public bool RequiresParentCharacter() => Origin == CharacterOrigin.Evolution;
    public bool RequiresNoParentCharacter() => Origin is CharacterOrigin.MapEnemies or CharacterOrigin.RoomEnemies or CharacterOrigin.Hero;
}

public sealed partial class CharacterServerGo
{
    [Authored("DebugMaterial")] internal Material? _serverDebugMaterial;

    public void TriggerAttack() => ActivateBrain(BrainId.Fighting, true, "Player Ordered Attack");
}

public sealed partial class PullComponent
{
    public override void DebugDraw()
    {
        foreach (var pull in _pulls) Draw(pull);
        if (_topPriorityPull is { } top) Draw(top);

        void Draw(PullRequest pull)
        {
            DebugTools.DrawArrow(pull.PullFromPosition, pull.PullTowardsPosition, 30, Color.White);
            // Starts where the character is now, so its length shows how much of the pull is left.
            DebugTools.DrawArrow(_character.Position, pull.PullTowardsPosition, 30, pull.ReachedTarget ? Color.Green : Color.Red);
        }
    }
}

public sealed partial class SpawnChain
{
    public sealed partial class ChainLink
    {
        /// <summary>
        /// The link holds an id, not the character, so the lookup runs anew on each call. Without a
        /// network object to search through, the result is null.
        /// </summary>
        public CharacterGo? ResolveToCharacter(NetworkBehaviour? reference) => reference?.FindSyncedObjectWithId<CharacterGo>(Sid);
    }

    public bool Validate()
    {
        // The chain has to end in this character's own link, and its first link must not be an
        // evolution, because that needs a parent and nothing stands before the first.
        if (_chain.Count == 0 || _chain[^1] != _me || _chain[0].Origin.RequiresParentCharacter()) return false;
        for (int i = 1; i < _chain.Count - 1; i++)
            if (_chain[i].Origin.RequiresNoParentCharacter()) return false;
        return true;
    }
}

public sealed partial class SummonComponent
{
    public int GetSummonedCharactersCount() => _summonedCharacters.Count;

    public bool DidSummonCharacter(SyncedObjectId sid) => _summonedCharacters.Contains(sid);

    public AiMode GetSummonedCharacterMode() => AiMode.LookForFight;

    public Vector2 GetSummonCharacterLevelTarget(Vector2 fallback) => _spawnerDef is { destinationSet: true } spawner ? spawner.destination : fallback;
}

public sealed partial class Summons
{
    /// <summary>
    /// A level above 0 in the definition takes the place of the summoner's. With an addition of 1
    /// and a multiplier of 0.5, a summoner of level 10 gives 1 + 0.5 * 10 = 6, while a definition
    /// level of 4 gives 3 whoever summons.
    /// </summary>
    public List<SyncedObjectId>? SummonCharacters(SummonDef def, float sourceLevel, TeamId sourceTeam, AimResult aim) =>
        SummonCharacters(def, CharacterLevel.Create(def.LevelAdd + def.LevelMultiply * (def.Level > 0 ? def.Level : sourceLevel)), sourceTeam, aim);
}
