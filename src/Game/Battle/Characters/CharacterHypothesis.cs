/*
 * Gives rules and previews one way to ask about a character, whether it lives, is an entry in an
 * enemy layout or is made up. Each question looks first for an override, then at the source, and
 * ends with a default such as level 1 or full health. Overrides stay in this object, so the living
 * character is never changed by them. Def and armor build on the other answers and so follow an
 * overridden type.
 */
using Proto;
using static Game.Battle.CombatMaths;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Answers questions about a character that may not exist, or not be in that state: a living one, an enemy yet to come or an imagined one, with some of it
/// changed.
public sealed partial class CharacterHypothesis(CharacterHypothesis.DataSource dataSource, CharacterGo? character, EnemyLayout.Types.Entry? enemyEntry,
    EnemyTypeResolver? enemyTypeResolver)
{
    /// <summary>
    /// The source decides which constructor arguments must be there: Character needs the character,
    /// and EnemyEntryAndTypeResolver needs both entry and resolver. Imaginary needs none.
    /// </summary>
    public enum DataSource { Imaginary, Character, EnemyEntryAndTypeResolver }

    public enum PropertyType
    {
        CharacterType, Team, IsActive, MaxHealth, NormalizedHealth, RemainingArmor, Charge, ActiveSideEffects, Level, SpecialAbilityLevel, StarRank,
    }

    private readonly DataSource _dataSource = dataSource;
    private readonly CharacterGo? _character = character;
    private readonly EnemyLayout.Types.Entry? _enemyEntry = enemyEntry;
    private readonly EnemyTypeResolver? _enemyTypeResolver = enemyTypeResolver;

    /// <summary>
    /// Stays null until the first override, so a plain question costs no dictionary.
    /// </summary>
    private Dictionary<PropertyType, object>? _overrides;

    public CharacterHypothesis() : this(DataSource.Imaginary, null, null, null) { }

    public static CharacterHypothesis TakeAnExistingCharacter(CharacterGo character) => new(DataSource.Character, character, null, null);

    /// <summary>
    /// Clamped, so 1.4 is kept as 1. The charge below is kept as given.
    /// </summary>
    public CharacterHypothesis SetNormalizedHealth(float h) => Set(PropertyType.NormalizedHealth, Maths.Clamp01(h));
    public CharacterHypothesis SetCharge(float normalizedCharge) => Set(PropertyType.Charge, normalizedCharge);

    /// <summary>
    /// Changes this object and returns it, so that calls can be chained. Setting a property twice
    /// keeps the later value.
    /// </summary>
    private CharacterHypothesis Set(PropertyType property, object value)
    {
        (_overrides ??= [])[property] = value;
        return this;
    }

    public CharacterTypeId GetCharacterType() => GetCharacterTypeOverride(PropertyType.CharacterType, out var type) ? type : _dataSource switch
    {
        DataSource.Character => _character!.TypeId,
        DataSource.EnemyEntryAndTypeResolver => _enemyTypeResolver!.Resolve(_enemyEntry!),
        _ => 0,
    };

    /// <summary>
    /// The living character's own definition serves only while the type is not overridden.
    /// Otherwise it is looked up by type, and the result is null when no assets are loaded.
    /// </summary>
    public CharacterDef? GetCharacterDef() => _dataSource == DataSource.Character && !GetCharacterTypeOverride(PropertyType.CharacterType, out _)
        ? _character!.Def
        : NewCharacterAssets.Instance?.GetCharacterDef(GetCharacterType(), "");

    public TeamId GetTeam() => GetTeamIdOverride(PropertyType.Team, out var team) ? team : _dataSource switch
    {
        DataSource.Character => _character!.Team,
        DataSource.EnemyEntryAndTypeResolver => TeamId.Enemies,
        _ => TeamId.None,
    };

    /// <summary>
    /// An enemy yet to come has no character and so counts as having full health.
    /// </summary>
    public float GetNormalizedHealth() => GetFloatOverride(PropertyType.NormalizedHealth, out float health) ? health : _character?.HealthNormalised ?? 1;
    public int GetStarRank() => GetIntOverride(PropertyType.StarRank, out int rank) ? rank : _character?.StarRank ?? 1;
    public SideEffectId GetActiveSideEffects() =>
        GetSideEffectIdOverride(PropertyType.ActiveSideEffects, out var mask) ? mask : _character?.SideEffectComponent.ActiveSideEffects ?? SideEffectId.None;
    public int GetSpecialAbilityLevel() =>
        GetIntOverride(PropertyType.SpecialAbilityLevel, out int level) ? level : _character?.Blackboard.SpecialAbilityLevel ?? 0;
    /// <summary>
    /// The entry's fractional level comes into play when there is no living character; without
    /// either the level is 1.
    /// </summary>
    public float GetLevel() => GetFloatOverride(PropertyType.Level, out float level) ? level : _character?.Level ?? _enemyEntry?.BaseFractionalLevel ?? 1;

    /// <summary>
    /// A living character answers with the armor it has now. For the others it is calculated from
    /// definition, level and star rank, overrides included, and is 0 without a definition.
    /// </summary>
    public float GetRemainingArmor() => GetFloatOverride(PropertyType.RemainingArmor, out float armor) ? armor
        : _character?.Armor ?? (GetCharacterDef() is { } def ? CalculateScaledCharacterArmor(def, GetLevel(), GetStarRank(), null) : 0);

    public bool GetIntOverride(PropertyType property, out int value) => Get(property, out value);
    public bool GetFloatOverride(PropertyType property, out float value) => Get(property, out value);
    public bool GetCharacterTypeOverride(PropertyType property, out CharacterTypeId value) => Get(property, out value);
    public bool GetTeamIdOverride(PropertyType property, out TeamId value) => Get(property, out value);
    public bool GetSideEffectIdOverride(PropertyType property, out SideEffectId value) => Get(property, out value);

    private bool Get<T>(PropertyType property, out T value) where T : struct
    {
        // The value is boxed, so its type must be exactly T: an int 2 does not match a float.
        value = _overrides?.GetValueOrDefault(property) is T changed ? changed : default;
        // The key decides, not the value, so an override of 0 still counts as one.
        return _overrides?.ContainsKey(property) ?? false;
    }
}
