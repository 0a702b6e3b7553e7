/*
 * Tests the rules of a single character: one act at a time, extra attacks found by id, passives
 * taken on and given back, turning, and the sums behind levels and tags. Each battle has one hero,
 * on whom the tests call directly, mostly without letting the battle run. Made-up passives with
 * ids from 901 on stand beside those the hero already has, so counts are compared with one taken
 * before.
 */
using Battles;
using Game.Battle;
using Proto;
using static Battles.Fighter;
using static Game.Battle.CharacterGo;

public sealed class ActTests
{
    /// <summary>
    /// A close combat part is what makes this usable as an attack; a definition with an id alone is
    /// turned away below.
    /// </summary>
    private static AbilityDef Strike(string id) => new() { Id = id, CloseCombat = new CloseCombatAbilityDef() };

    [Fact]
    public void A_character_does_one_thing_at_a_time()
    {
        using var battle = Battle.With(Hero(CharacterTypeId.PellixGenericWizard, 3, 2));
        var hero = battle.Heroes[0];
        hero.StartAct(ActSlotId.Emote, new EmoteActParameters { EmoteAnim = AnimationId.Victory }, "test");
        uint version = hero._actChangeVersion;
        var emote = hero.CurrentAct!;
        // Starting nothing is how an act is stopped. It counts as one change, so the version goes
        // up by exactly 1.
        hero.StartAct(ActSlotId.None, null, "test");
        Assert.True(emote.Ended);
        Assert.Equal((null, ActSlotId.None, version + 1), (hero.CurrentAct, hero.CurrentActSlotId, hero._actChangeVersion));

        hero.StartAct(ActSlotId.Movement, null, "test");      // nobody has that
        Assert.Null(hero.CurrentAct);
    }

    [Fact]
    public void Further_attacks_go_by_their_ids_whatever_the_case()
    {
        using var battle = Battle.With(Hero(CharacterTypeId.PellixGenericWizard, 3, 2));
        var hero = battle.Heroes[0];
        int before = hero.GetGenericActionList().Count();
        // Only one of the four is taken: KICK is the same as Kick, one has no id, and the last has
        // no attack in it. The first spelling is kept, as the start below shows.
        hero.AddGenericActions([Strike("Kick"), Strike("KICK"), Strike(""), new AbilityDef { Id = "nothing" }]);
        Assert.Equal(before + 1, hero.GetGenericActionList().Count());

        hero.StartGenericAct("kick", AttackActParameters.NoneParameters, "test");
        Assert.Equal(("Kick", ActSlotId.GenericAction), (hero.CurrentAct!.Def!.Id, hero.CurrentActSlotId));
        hero.RemoveGenericActions([Strike("kick")]);
        Assert.Null(hero.GetGenericActionDef("kick"));
    }

    [Fact]
    public void One_passive_has_the_ability_slot_and_a_leaving_character_gives_all_back()
    {
        using var battle = Battle.With(Hero(CharacterTypeId.PellixGenericWizard, 3, 2));
        var hero = battle.Heroes[0];
        int before = hero.Blackboard.AssignedPassives.Count;
        PassiveDef swipe = new() { Id = (PassiveId)901, Effect = PassiveDef.EffectType.ForcePassiveAbility, PassiveAbilities = [Strike("a"), Strike("b")] };
        hero.AssignTempPassive(swipe, 9, null);
        // Of several abilities in one passive, the last is the one in use.
        Assert.Equal("b", hero.GetPassiveAbility()!.Def!.Id);
        hero.AssignPassive(new PassiveDef { Id = (PassiveId)902, Effect = PassiveDef.EffectType.FreeRegular }, 1, null);
        // Two passives were assigned and the count rose by 1, because both want the ability slot
        // and only one can have it.
        Assert.Equal(before + 1, hero.Blackboard.AssignedPassives.Count);

        hero.AssignPassive(new PassiveDef { Id = (PassiveId)903, Effect = PassiveDef.EffectType.OverrideSpecialAbility }, 1, null);
        hero.AssignPassive(new PassiveDef { Id = (PassiveId)904 }, 1, null);
        hero.CleanBeforeDestroy(true);
        // Cleaning up also takes those the hero had from the start; 903 alone stays.
        Assert.Equal([903], hero.Blackboard.AssignedPassives.Select(passive => (int)passive.Id));      // it can't be taken back
    }

    [Fact]
    public void A_lent_passive_that_refuses_to_go_keeps_no_other()
    {
        using var battle = Battle.With(Hero(CharacterTypeId.PellixGenericWizard, 3, 2));
        var hero = battle.Heroes[0];
        hero.AssignTempPassive(new PassiveDef { Id = (PassiveId)903, Effect = PassiveDef.EffectType.OverrideSpecialAbility }, 1, null);
        hero.AssignTempPassive(new PassiveDef { Id = (PassiveId)904 }, 1, null);
        // 903 comes first and cannot be removed. The loop must go on to 904 all the same, and the
        // list of lent passives must end up empty.
        hero.RemoveTempPassives();
        Assert.Empty(hero.AssignedTempPassives);
        Assert.DoesNotContain(hero.Blackboard.AssignedPassives, passive => (int)passive.Id == 904);
    }

    /// <summary>
    /// From 350 to 10 is 20 forward, not 340 back; 181 is reached by going 179 back. At exactly 180
    /// both ways are equal, and the positive one is taken.
    /// </summary>
    [Theory]
    [InlineData(10, 100, 90)]
    [InlineData(350, 10, 20)]         // through 0
    [InlineData(0, 181, -179)]
    [InlineData(0, 180, 180)]
    public void Characters_turn_the_shorter_way(float from, float to, float way)
    {
        using var battle = Battle.With(Hero(CharacterTypeId.PellixGenericWizard, 3, 2));
        var hero = battle.Heroes[0];
        hero.StartAct(ActSlotId.None, null, "test");
        // Without a brain nothing else can choose another target angle during the tick.
        hero._currentBrain = null;
        hero.SetAngle(from);
        hero.SetTargetAngle(to);
        hero.Tick();
        // One tick covers six times the step length of the remaining way, so the turn slows down
        // near its end. With steps of 1/35 s, 90 degrees give about 15.4.
        Assert.Equal(from + way * 6 * Dt.Fixed, hero.ServerAngle, 0.01f);
    }

    [Fact]
    public void Levels_and_tags_add_up()
    {
        var level = new CharacterLevel { BaseLevel = 3, AddFromGameMode = 2.5f, AddFromRarity = 4 };
        // All three parts make up the gameplay level: 3 + 2.5 + 4 = 9.5. The health bar shows 5,
        // which is 3 + 2.5 without the rarity, cut down to a whole number.
        Assert.Equal((9.5f, 5), (level.GameplayLevel, level.HealthBarDisplayLevel));
        var capped = new CharacterLevel { BaseLevel = 12, AddFromSecretBoost = 5 }.CloneWithCappedBaseLevel(10);
        Assert.Equal((10, 2), (capped.BaseLevel, capped.AddFromSecretBoost));
        var writer = new TypedBinaryWriter();
        level.Serialize(writer);
        // The texts are compared, so this covers the fields that ToString shows.
        Assert.Equal(level.ToString(), CharacterLevel.Deserialize(new TypedBinaryReader(writer.ArraySegment)).ToString());

        var tags = new GameplayTags { EncounterTag = "gate", SetupTags = " guard ,,left" };
        // Setup tags are split at commas and trimmed, empty ones are dropped, and the encounter
        // tag comes last.
        Assert.Equal(["guard", "left", "gate"], tags.TagList);
        tags.EncounterTag = "yard";
        // The list must follow a later change of the encounter tag, even after it has been read
        // once.
        Assert.Equal(["guard", "left", "yard"], tags.TagList);
        // An empty question is true for all and false for any.
        Assert.True(tags.HasAllTags([]) && !tags.HasAnyTag([]) && tags.HasAnyTag(["gate", "yard"]));
    }
}
