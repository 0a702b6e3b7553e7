using Engine;
using Game.Battle;
using Game.Client;
using Game.Tests.Battle;
using Proto;
using Entry = Proto.EnemyLayout.Types.Entry;

public sealed class SpellTests
{
    private static BattleStage Battle() => new BattleStage([CharacterTypeId.PellixGenericWizard], (Entry[])[Pig(4, 8), Pig(5, 8), Pig(4, 9)]).Fight();

    private static Entry Pig(int x, int y) => BattleStage.Foe(CharacterTypeId.ShieldlessPig, x, y);

    public static TheoryData<SpellTypeId, bool> Spells
    {
        get
        {
            var spells = new TheoryData<SpellTypeId, bool>();
            foreach (var file in Directory.GetFiles(Path.Combine(ContentIndex.Default.Folder!, "spells"), "*.json"))
            {
                string text = File.ReadAllText(file), id = text[(text.IndexOf("\"Id\": \"", StringComparison.Ordinal) + 7)..];
                var spell = Enum.Parse<SpellTypeId>(id[..id.IndexOf('"')]);
                spells.Add(spell, true);
                spells.Add(spell, false);
            }
            return spells;
        }
    }

    [Theory]
    [MemberData(nameof(Spells))]
    public void Every_spell_runs_to_its_end(SpellTypeId spell, bool byPlayer)
    {
        using var battle = Battle();
        var target = battle.Foes.First();
        var aim = AimResult.Create(target.Position, Vector2.Up, 0, CatchArea.None);
        if (byPlayer) battle.Scene.SpawnSpellEffect(battle.Player, spell, aim, SpellVfxHandlerInstanceId.NONE, [target.SyncedObjectId], 0, 1, 0, CombatMaths.FollowType.None);
        else battle.Scene.SpawnCharacterSpell(battle.Heroes[0], spell, null, aim, [target.SyncedObjectId], Combat.PowerTags.None, CharacterLevel.Create(1), CombatMaths.FollowType.None);

        Assert.True(battle.RunUntil(() => battle.Scene.Registry.AllMagic.Count == 0, 45), $"still there:\n{string.Join("\n", battle.Errors)}");
        Assert.Equal("", string.Join("\n", battle.Errors));
    }
}
