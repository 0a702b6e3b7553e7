using System.Text.Json;
using Battles;
using Engine;
using Game.Battle;
using Game.Tests.Battle;
using Proto;
using static Battles.DungeonRun;

/// Each dungeon has a head of its own, and each head a moment in which players can hit back.
public class BossTests
{
    [Theory]
    [InlineData(CharacterTypeId.Mothilda)]
    [InlineData(CharacterTypeId.Bootolf)]
    [InlineData(CharacterTypeId.Sirprise)]
    public void After_a_great_blow_a_boss_is_off_guard(CharacterTypeId type)
    {
        using var stage = new BattleStage([CharacterTypeId.CorvanGenericPaladin], [Foe(type, 4, 7, level: 12)], heroLevel: 25).Place().Fight();
        var boss = stage.Foes.Single();
        Assert.True(stage.RunUntil(() => IsOffGuard(boss), 40));

        var hero = stage.Heroes.Single();
        float health = hero.Hitpoints;
        stage.RunUntil(() => false, 2);
        Assert.True(IsOffGuard(boss), "long enough to be used");
        Assert.True(hero.Hitpoints >= health, "and doesn't hit back");
        stage.AssertNoErrors();
    }

    [Fact]
    public void Cracknell_chokes_on_a_hero_who_is_flung_at_him()
    {
        Assert.True(Chokes(flings: true));
        Assert.False(Chokes(flings: false));

        static bool Chokes(bool flings)
        {
            using var stage = new BattleStage([CharacterTypeId.CorvanGenericPaladin], [Foe(CharacterTypeId.Cracknell, 4, 7, level: 12)], heroLevel: 25).Place().Fight();
            var (player, boss) = (new RunPlayer(stage, flings), stage.Foes.Single());
            for (float time = 0; time < 30 && !IsOffGuard(boss); time += Battles.Battle.StepTime) player.Step();
            stage.AssertNoErrors();
            return IsOffGuard(boss);
        }
    }

    [Theory]
    [InlineData("moss")]
    [InlineData("workshop")]
    public void No_dungeon_ends_like_the_one_before_it(string area)
    {
        string folder = Path.Combine(ContentIndex.Default.Folder!, "world/export");
        var rooms = ById("rooms", "guid");
        var dungeons = ById("dungeons", "id");
        var heads = Read($"dungeon_areas/{area}.json").GetProperty("nodes").EnumerateArray().Where(node => node.TryGetProperty("node_asset_id", out _))
            .Select(node => dungeons[node.GetProperty("node_asset_id").GetString()!].GetProperty("room_chains")[0].GetProperty("rooms").EnumerateArray().Last().GetProperty("room_id").GetString()!)
            .Select(room => rooms[room].GetProperty("enemy_layout").GetProperty("entries").EnumerateArray().Single(foe => foe.TryGetProperty("is_boss", out _)).GetProperty("character_type").GetString()).ToArray();
        Assert.All(heads.Zip(heads.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));

        JsonElement Read(string file) => JsonDocument.Parse(File.ReadAllText(Path.Combine(folder, file))).RootElement;
        Dictionary<string, JsonElement> ById(string kind, string id) =>
            Directory.GetFiles(Path.Combine(folder, kind)).Select(Read).ToDictionary(record => record.GetProperty("header").GetProperty(id).GetString()!);
    }

    private static bool IsOffGuard(CharacterGo boss) => boss.CalculateDamageReceivedMultiplier(false) > 1.5f;
}
