/*
 * Writes teams of heroes to a stream as a count and ids, reads them back, makes battle teams from
 * saved ones and compares two teams. Only the hero ids take part.
 */
using Proto;
using Proto.Level.Battle;

namespace Game.Battle;

/// Teams on their way into battle.
public static class LoadoutExtensions
{
    public static void Serialize(this Loadout loadout, TypedBinaryWriter w)
    {
        w.WriteInt(loadout.Heroes.Count);
        foreach (var hero in loadout.Heroes) w.WriteInt((int)hero.HeroId);
    }

    /// Empty places are left out.
    public static Loadout DeserializeLoadout(this TypedBinaryReader r)
    {
        var loadout = new Loadout();
        // Counts the ids read, not the heroes added: 5, 0, 7 uses up three values and gives two
        // heroes.
        for (int left = r.ReadInt(); left > 0; left--)
            if ((CharacterTypeId)r.ReadInt() is var id && id != 0) loadout.Heroes.Add(new Loadout.Types.Hero { HeroId = id });
        return loadout;
    }

    public static Loadout ConvertSavedLoadoutToBattleLoadout(this SavedLoadout savedLoadout) =>
        new() { Heroes = { savedLoadout.Heroes.Select(hero => new Loadout.Types.Hero { HeroId = hero.HeroId }) } };

    public static void CompareContentsWith(this Loadout thisLoadout, Loadout otherLoadout, out HashSet<CharacterTypeId> charactersOnlyInThis,
        out HashSet<CharacterTypeId> charactersOnlyInOther)
    {
        charactersOnlyInThis = [.. thisLoadout.Heroes.Select(hero => hero.HeroId)];
        charactersOnlyInOther = [.. otherLoadout.Heroes.Select(hero => hero.HeroId)];
        // Must be an array: a lazy query would look at the sets again after the first ExceptWith
        // had emptied them of common ids.
        var common = charactersOnlyInThis.Intersect(charactersOnlyInOther).ToArray();
        charactersOnlyInThis.ExceptWith(common);
        charactersOnlyInOther.ExceptWith(common);
    }
}
