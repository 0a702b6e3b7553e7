/*
 * Sends the heroes that a boost affects, preceded by their number so that the reader knows when to
 * stop. A null list is sent as 0 and comes back empty.
 */
namespace Game.Battle;

public partial record struct BoostSelectionContext
{
    public void Serialize(TypedBinaryWriter writer)
    {
        writer.WriteInt(AffectedHeroes?.Count ?? 0);
        foreach (var hero in AffectedHeroes ?? []) hero.Serialize(writer);
    }

    public static BoostSelectionContext Deserialize(TypedBinaryReader reader)
    {
        var heroes = new List<BoostSelectionCharacterContext>();
        for (int count = reader.ReadCount(); count > 0; count--) heroes.Add(BoostSelectionCharacterContext.Deserialize(reader));
        return new BoostSelectionContext(heroes);
    }
}
