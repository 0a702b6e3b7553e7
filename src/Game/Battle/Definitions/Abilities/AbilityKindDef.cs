namespace Game.Battle;

/// One of the sixteen kinds of abilities: what it does, to whom, and where.
public interface IAbilityDefSpecialisation : IModdableDef
{
    /// The main power.
    PowerDef? GetPowerDef();

    /// Also the places of powers that are not set.
    IEnumerable<PowerDef?> GetAllPowerDefs();
    CatchArea GetCatchArea();
    AbilityTags GetAbilityTags();
    ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags);
}

/// What most kinds have in common: one power, for the aimed character.
public abstract class AbilityKindDef<TMod> : ModdableDef<TMod>, IAbilityDefSpecialisation where TMod : class, IModdableDef.IModDef
{
    public abstract PowerDef? GetPowerDef();
    public virtual IEnumerable<PowerDef?> GetAllPowerDefs() => [GetPowerDef()];
    public virtual CatchArea GetCatchArea() => CatchArea.AimTarget;
    public virtual AbilityTags GetAbilityTags() => AbilityTags.None;
    public abstract ActBase CreateAct(CharacterGo character, AbilityDef ability, Combat.PowerTags tags);

    protected static CatchArea OrAimTarget(CatchArea area) => area.IsNone() ? CatchArea.AimTarget : area;

    protected static CatchArea OrMissing(CatchAreaDef? authored, string ability)
    {
        var area = authored?.Convert() ?? CatchArea.None;
        if (area.IsNone()) EngineConsole.Error($"Character missing catch area for {ability} ability");
        return area;
    }
}
