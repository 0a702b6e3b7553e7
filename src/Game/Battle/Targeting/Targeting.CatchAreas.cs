/*
 * Derives the catch area of a power or a spell from its definition, falling back from the most
 * specific source to the most general and ending at CatchArea.None.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public static partial class Targeting
{
    /// <summary>
    /// An area power gets its circle from its own range filter; any other power borrows the area of
    /// its spell, with its mods applied.
    /// </summary>
    public static CatchArea GetCatchAreaForPower(PowerDef? power)
    {
        if (power is null) return CatchArea.None;
        if (power.IsAoe) return Circle(AREAS[power.RangeFilter] / 2, power.MinRelativeAltitude, power.MaxRelativeAltitude);
        return NewCharacterAssets.Instance?.GetSpellAsset(power.SpellId) is { } spell ? GetCatchAreaForSpell(spell.Def, power.SpellModIds) : CatchArea.None;
    }

    /// The first of the mods that has an area decides, then the spell's kind, then its size class.
    public static CatchArea GetCatchAreaForSpell(SpellDef spell, IEnumerable<string>? modIds)
    {
        // The order of the ids counts. Ids unknown to the spell, and mods whose area is none, are
        // skipped.
        foreach (var id in modIds ?? [])
            if (spell.GetSpellMod(id)?.GetCatchArea() is { } modded && !modded.IsNone()) return modded;

        // The spell's own area goes before its size class, so the tables below matter only when it
        // has none.
        var area = spell.GetCatchArea();
        if (!area.IsNone()) return area;
        return spell.AreaShape switch
        {
            AreaShape.Circle => Circle(AREAS[spell.RangeFilter] / 2, spell.MinRelativeAltitude, spell.MaxRelativeAltitude),
            AreaShape.Cone => new CatchArea
            {
                AreaShape = CatchArea.Shape.Cone, ConeAngle = SPREAD[spell.AreaSpread], ConeMinWidth = 50, ConeLength = AREAS[spell.RangeFilter],
                MinRelativeAltitude = spell.MinRelativeAltitude, MaxRelativeAltitude = spell.MaxRelativeAltitude,
            },
            AreaShape.Rect or AreaShape.Path or AreaShape.Line =>
                throw new NotImplementedException($"Spell {spell.Id} has no catch area, and {spell.AreaShape} makes none."),
            _ => CatchArea.None,
        };
    }

    /// <summary>
    /// Takes a radius, while the AREAS table is used as a diameter, so callers halve its entry: 300
    /// becomes 150. The cone takes the entry whole, as its length.
    /// </summary>
    private static CatchArea Circle(float radius, int minAltitude, int maxAltitude) =>
        new() { AreaShape = CatchArea.Shape.Circle, CircleRadius = radius, MinRelativeAltitude = minAltitude, MaxRelativeAltitude = maxAltitude };
}
