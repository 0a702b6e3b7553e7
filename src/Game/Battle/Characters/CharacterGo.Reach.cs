/*
 * Works out the area an ability covers once the character's area bonus is applied. Both lookups
 * end in ModifyCatchAreaFromCharacterBonuses, which reads the two bonus fields that
 * UpdateAreaBonuses fills. The preview diameter goes through the aiming lookup, so it follows the
 * same override and fallback as aiming does.
 */
namespace Game.Battle;

/// The areas that a character's abilities cover, with its bonuses.
public abstract partial class CharacterGo
{
    public CatchArea GetModifiedAbilityCatchArea(AbilityDef abilityDef, bool isSpecialAbility)
    {
        var area = abilityDef.GetCatchArea();
        return area.IsNone() ? CatchArea.None : ModifyCatchAreaFromCharacterBonuses(area, isSpecialAbility);
    }

    public CatchArea GetModifiedAbilityCatchAreaForAiming(AbilityDef abilityDef, bool isSpecialAbility)
    {
        // A missing override, or one that converts to none, falls through to the ability's own
        // area, and only then to one derived from its power.
        var area = abilityDef.CatchAreaOverrideForAiming?.Convert() ?? CatchArea.None;
        if (area.IsNone()) area = abilityDef.GetCatchArea();
        if (area.IsNone())
        {
            Log.Characters?.Warning($"Character {_typeId} is falling back on getting catch area from backup code.", this);
            area = Targeting.GetCatchAreaForPower(abilityDef.GetPowerDef());
        }
        return area.IsNone() ? CatchArea.None : ModifyCatchAreaFromCharacterBonuses(area, isSpecialAbility);
    }

    public CatchArea ModifyCatchAreaFromCharacterBonuses(CatchArea input, bool isSpecialAbility)
    {
        float scale = 1 + (isSpecialAbility ? _specialAbilityAreaBonus : _regularAbilityAreaBonus);
        // Only the size is scaled: with a bonus of 0.25 a circle radius of 4 becomes 5. A shape
        // without a case comes back unchanged.
        switch (input.AreaShape)
        {
            case CatchArea.Shape.Circle: input.CircleRadius *= scale; break;
            case CatchArea.Shape.Line: input.LineLength *= scale; break;
            case CatchArea.Shape.Cone: input.ConeLength *= scale; break;
        }
        return input;
    }

    public float GetSpecialAbilityAreaDiameterForPreviewUi() =>
        SpecialAbility is { } special ? GetModifiedAbilityCatchAreaForAiming(special, true).GetDiameterOrLengthOrScale() : 0;

    /// Writes nothing, and refuses an aim that has no known mode.
    public void DumpAimResultToLog(string headline, AimResult aimResult)
    {
        if (aimResult.Mode is < AimResult.ModeType.None or > AimResult.ModeType.Position)
            throw new ArgumentOutOfRangeException(nameof(aimResult), aimResult.Mode, null);
    }
}
