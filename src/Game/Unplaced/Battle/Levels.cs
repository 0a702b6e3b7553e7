/*
 * Adds small lookups, flags and factories to many of the types that make up a level: the registry,
 * loaders, Tiled map reading, trigger logging, character queries and UI events. Most members stand
 * alone and read state kept by their own type. Lookups tend to report a miss through null, a
 * fallback or false, whereas the base loader's client flow throws. The Tiled helpers build on one
 * another, with the typed readers going through the raw property search.
 */
using Game.Client;
using Proto;
using Proto.Tiled;
using static Game.Battle.CombatMaths;
using PropertyType = Proto.Tiled.Properties.Types.Type;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

public sealed partial class AmbientAnimations
{
    internal LevelGo LevelGo => _levelGo;
}

public sealed partial class CharacterSpawnerDef
{
    public float spawnRate;
    public Vector2 destination;
    /// <summary>
    /// A Vector2 cannot be null, so this flag tells a destination at the origin from none at all.
    /// </summary>
    public bool destinationSet;
}

public sealed partial class CheatManagerGo
{
    /// On this side only.
    public static void ClientSideToggleCheatRequest(StateCheats mask) => _staticCheats ^= mask;

    public bool AnyCheats() => _activeCheats != StateCheats.None;

    public void CheatForceError() { }
}

public sealed partial class EncounterInfo
{
    public string tagName = "";
    public Vector2 position;
    public List<TriggerEffect> triggerEffects = [];
}

public partial class Entity
{
    [NotAuthored] public bool isInvulnerable;
    [NotAuthored] public bool isPartOfAnEncounter;
}

public sealed partial class GameRegistry
{
    /// <summary>
    /// Returns the first player whose team lies in the given mask, so with a mask covering several
    /// players the registry's order decides. Null means no player matches.
    /// </summary>
    public PlayerGo? GetPlayerOwner(TeamId team)
    {
        foreach (var player in AllPlayers)
            if (IsTeamInMask(player.Team, team)) return player;
        return null;
    }

    /// <summary>
    /// Existence is tested first, so the tag and team of a character that is gone are not read. The
    /// team is a mask here, unlike the equality test in AreAllCharactersDead.
    /// </summary>
    public CharacterGo? FindFirstCharacter(string tag, TeamId team)
    {
        foreach (var character in AllCharacters)
            if (character.Exists() && character.HasTag(tag) && IsTeamInMask(character.Team, team)) return character;
        return null;
    }

    /// Takes no more filters.
    public Query QueryAllCharactersWp(bool onlyActive) => QueryAllCharacters(onlyActive).Protect();

    /// <summary>
    /// Sums the lists and adds one for each single object that is present: 4 characters, 2 players
    /// and a Director alone give 7. A new kind of synced object must be added here to be counted.
    /// </summary>
    public int CountSyncedGos() =>
        AllCharacters.Count + AllPlayers.Count + AllMagic.Count + AllCameras.Count + (Director is null ? 0 : 1) + (Level is null ? 0 : 1)
            + (CheatManager is null ? 0 : 1);
}

public partial interface ILevelLoader
{
    ClientLevelFlow? GetClientFlow();
    void ReportLoadWarnings();
}

public partial interface ILevelScene
{
    GameplayConfig GameplayConfig { get; }

    /// Only the server has them.
    PassiveBonuses? PassiveBonuses => null;

    AStar Pathfinder { get; }
}

public sealed partial class LevelAtlasSprites
{
    [Authored] private string _levelImageRoot = "";

    public string LevelImageRoot => _levelImageRoot;
}

public abstract partial class LevelLoaderBase
{
    /// <summary>
    /// A loader on a client has to override this; the server's loader overrides it too, returning
    /// null instead of throwing.
    /// </summary>
    public virtual ClientLevelFlow? GetClientFlow() => throw new NotImplementedException("Only a client's battle has a flow.");
    public virtual void ReportLoadWarnings() { }
}

public sealed partial class LevelPhase
{
    public Phase ClientsShadowedServerPhase => _clientsShadowedServerPhase;

    public float TotalPreparePhaseTime => _serverPreparePhaseTime;
}

public sealed partial class LevelResourceSet
{
    /// <summary>
    /// Looks at effect paths and characters only, so a further kind of resource would need its own
    /// test here.
    /// </summary>
    public bool IsEmpty => vfxPaths.Count == 0 && characters.Count == 0;
}

public sealed partial class LevelTrigger
{
    public void CheckTriggerValidity(TriggerEffect effect) { }
}

public static partial class LevelTriggerLogger
{
    public static int LineCount => _logLineId;

    public static string StringLog => _cachedString;
    public static void LogError(string message, string name, string id) => LogLoud("ERROR", new Color(1, 0, 0), message, name, id);
    /// <summary>
    /// The colour is yellow, 255, 235, 4 as bytes, scaled to the 0 to 1 range.
    /// </summary>
    public static void LogWarning(string message, string name, string id) => LogLoud("WARNING", new Color(1, 235 / 255f, 4 / 255f), message, name, id);

    private static void LogLoud(string kind, Color color, string message, string name, string id)
    {
        // Nothing is formatted or logged while the logger is off. The id comes before the name in
        // the prefix, the reverse of the parameters: an error for name "gate" and id "7" starts
        // with [ERROR.7.gate].
        if (UseLevelTriggerLogger) LogMessage(TextTools.Bold(message), TextTools.Bold(TextTools.Color($"[{kind}.{id}.{name}]: ", color)));
    }
}

public static partial class QueryRecipes
{
    /// <summary>
    /// These instances are shared by all queries that use the recipes below, so changing a field on
    /// one would alter what they reject.
    /// </summary>
    public static readonly BinaryFilter FilterOnTargetPriority = new() { OnTargetPriority = true }, FilterBookedToDie = new() { BookedToDie = true };

    /// <summary>
    /// Reject drops the characters that match the filter, so the filter describes what is to be
    /// left out.
    /// </summary>
    public static Query NotOnTargetPriority(this Query query) => query.Reject(FilterOnTargetPriority);

    public static Query NotBookedToDie(this Query query) => query.Reject(FilterBookedToDie);

    /// <summary>
    /// Has no filter for the dead; it rejects the living and keeps the rest.
    /// </summary>
    public static Query Dead(this Query query) => query.Reject(FilterAlive);
}

public sealed partial class SceneBackdrop
{
    [Authored] private Vector2 _previewGridSize = new(7, 13);       // cells

    public Vector2 PreviewGridSize => _previewGridSize;
}

public sealed partial class ServerLevelLoader
{
    /// <summary>
    /// Null tells callers that a server has no client flow, where the base version would throw.
    /// </summary>
    public override ClientLevelFlow? GetClientFlow() => null;
}

public sealed partial class ServerLevelScene
{
    /// <summary>
    /// An unknown name gives null.
    /// </summary>
    public CombatGroup? GetCombatGroup(string name) => _combatGroups.GetValueOrDefault(name);

    public bool IsServer => true;
    public ILevelLoader? LevelLoader => _nextLevelLoader;
}

public sealed partial class SyncedObjectPool
{
    public void DumpDebugStats(string prefix) { }
}

public sealed partial class TickManager
{
    public string GetDebugString() => $"dT {_dtStat.GetDebugString()}\nSteps {_stepCountStat.GetDebugString()}";
}

public sealed partial class TiledMapLoader
{
    /// <summary>
    /// A plain bool property is widened to a Bool3; the fallback is used only when the property
    /// cannot be read, so a stored false still wins over a true fallback.
    /// </summary>
    public static Bool3 GetBool3(Map map, uint propertiesIndex, string name, Bool3 fallback) =>
        TryGetBool(map, propertiesIndex, name, out bool value) ? new Bool3(value) : fallback;

    /// <summary>
    /// A missing colour becomes the default value, with all channels zero, which cannot be told
    /// from a stored colour of the same value.
    /// </summary>
    public static Color32 GetColor(Map map, uint propertiesIndex) => TryGetColor(map, propertiesIndex, out var color) ? color : default;

    /// The first of several records that has it.
    public static bool TryGetRawProperty(Map map, ReadOnlySpan<uint> propertiesIndices, string name, PropertyType type, out long value)
    {
        // The order of the indices is their precedence: if records 4 and 9 both hold the property,
        // {4, 9} yields the value of record 4. Put the more specific record first.
        foreach (uint index in propertiesIndices)
            if (TryGetRawProperty(map, index, name, type, out value)) return true;
        value = 0;
        return false;
    }

    /// <summary>
    /// Searches the records in order through TryGetRawProperty; a property of the same name but
    /// another type is not asked for, and the fallback is used when none is found.
    /// </summary>
    public static int GetInt(Map map, ReadOnlySpan<uint> propertiesIndices, string name, int fallback) =>
        TryGetRawProperty(map, propertiesIndices, name, PropertyType.Int, out long value) ? (int)value : fallback;
}

public sealed partial class Trigger
{
    [NotAuthored] public string CleanId = "";
}

public sealed partial class TriggerEffect
{
    public bool HoldPosSetExternally, DisableSquadOrderTimeout;
    public string TargetShape = "";
    public float TargetSize = 100, TargetOffsetX, TargetOffsetY;
}

public sealed partial class TriggerList
{
    /// <summary>
    /// Writes nothing, and UnpackUpdate reads nothing, so both ends of the stream stay aligned.
    /// Anything written here must be read there in the same order.
    /// </summary>
    public void PackUpdate(TypedBinaryWriter writer) { }
    public void UnpackUpdate(TypedBinaryReader reader) { }
}

public sealed partial class UiEvent
{
    public static UiEvent DefaultUnlocalized(TeamId recipient, string unlocalizedText, params UiEventArg[] args) =>
        DefaultUnlocalized(recipient, unlocalizedText, DefaultDuration, args);

    /// <summary>
    /// Passes a localization entry and leaves the plain text empty; Dev does the opposite.
    /// </summary>
    public static UiEvent BoostTriggerText(TeamId recipient, string locTableEntry, float duration, params UiEventArg[] args) =>
        new(EventType.Game, DisplayType.BoostTriggerText, recipient, "", locTableEntry, null, duration, args);

    public static UiEvent Dev(TeamId recipient, string devText) =>
        new(EventType.Dev, DisplayType.LevelTriggerTitleDefault, recipient, devText, "", null, DefaultDuration, []);
}

public partial struct UiEventArg
{
    /// <summary>
    /// Each factory fills just the slot its type names and leaves the others at zero or default, so
    /// a reader must check the type before taking a value.
    /// </summary>
    public static UiEventArg FloatValue(float value) => new(Type.FloatValue, value, 0, default);
    public static UiEventArg IntValue(int value) => new(Type.IntValue, 0, value, default);

    public static UiEventArg PlayerName(SyncedObjectId player) => new(Type.PlayerName, 0, 0, player);
}
