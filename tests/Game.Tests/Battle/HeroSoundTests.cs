/*
 * Stages small battles, listens to what is played and checks that hits are heard at the moment
 * they do harm. A test builds a stage, begins a listener, joins and then steps the battle,
 * comparing the list of heard names with the health missing from the characters. The listener
 * begins before the join, so sounds played while joining land in the same list.
 */
using Engine;
using Game.Battle;
using Game.Client;
using Proto;

namespace Game.Tests.Battle;

[Collection("Player")]
public class HeroSoundTests
{
    /// <summary>
    /// Taken from the content, so an asset newly marked as a hero gets its own case without a
    /// change here.
    /// </summary>
    public static TheoryData<CharacterTypeId> Heroes =>
        [.. NewCharacterAssets.Import(ContentIndex.Default).AllCharacterAssets.Where(asset => asset.IsHero).Select(asset => asset.typeId)];

    [Theory]
    [MemberData(nameof(Heroes))]
    public void A_special_ability_is_heard(CharacterTypeId who)
    {
        using var stage = new BattleStage([who], [BattleStage.Foe(CharacterTypeId.ShieldlessPig, 4, 5)]).FightByHand();
        using var listener = Listener.Begin();
        stage.Join();
        stage.Step(20);
        // What was heard while joining and in the first steps would otherwise count as the
        // ability's sound.
        listener.Heard.Clear();
        ((CharacterServerGo)stage.Heroes[0]).TriggerSpecialAbility(AimResult.Create(stage.Foes[0], CatchArea.None), true, false);
        stage.Step(60);
        Assert.Contains(listener.Heard, sound => sound.StartsWith(who + " "));
    }

    /// Whoever dodges by ear would dodge too early otherwise.
    [Fact]
    public void A_blow_that_players_are_warned_of_is_heard_when_it_lands()
    {
        using var stage = new BattleStage([CharacterTypeId.CorvanGenericPaladin], [BattleStage.Foe(CharacterTypeId.LargeBrutePig, 4, 5, level: 15)],
            heroLevel: 20);
        using var listener = Listener.Begin();
        stage.Join();
        stage.Fight();
        Assert.True(stage.StepUntil(() => listener.Heard.Contains("LargeBrutePig play_char_mossback_attack"), 20));
        // Delay is read as the time the blow still needs after its sound has begun: no health may
        // go missing within it, and some must in the 0.3 that follow.
        float delay = listener.Delay;
        Assert.False(stage.StepUntil(() => stage.Heroes[0].HealthMissing > 0, delay));
        Assert.True(stage.StepUntil(() => stage.Heroes[0].HealthMissing > 0, 0.3f));
    }

    [Fact]
    public void A_fireball_is_heard_when_it_lands()
    {
        using var stage = new BattleStage([CharacterTypeId.CorvanGenericPaladin],
            [BattleStage.Foe(CharacterTypeId.ShieldlessPig, 4, 8, level: 60)]).FightByHand();
        using var listener = Listener.Begin();
        stage.Join();
        var foe = stage.Foes[0];
        stage.Scene.SpawnSpellEffect(stage.Player, SpellTypeId.Fireball, AimResult.Create(foe.Position, Vector2.Up, 0, CatchArea.None),
            SpellVfxHandlerInstanceId.NONE, [], 0, 1, 0, CombatMaths.FollowType.None);
        bool IsHeard() => listener.Heard.Contains("play_spell_fireball_hit");
        // Stops at whichever comes first. Health must be missing by then, so a sound ahead of the
        // damage fails, while one behind it has 0.05 left to follow.
        Assert.True(stage.StepUntil(() => IsHeard() || foe.HealthMissing > 0, 3));
        Assert.True(foe.HealthMissing > 0);
        Assert.True(stage.StepUntil(IsHeard, 0.05f));
    }

    [Fact]
    public void An_arrow_is_heard_when_it_hits()
    {
        using var stage = new BattleStage([CharacterTypeId.OswennaGenericArcher], [BattleStage.Foe(CharacterTypeId.ShieldlessPig, 4, 8, level: 60)]);
        using var listener = Listener.Begin();
        stage.Join();
        stage.Fight();
        var foe = stage.Foes[0];
        bool IsHeard() => listener.Heard.Exists(sound => sound.EndsWith("play_shot_arrow_hit"));
        Assert.True(stage.StepUntil(() => IsHeard() || foe.HealthMissing > 0, 5));
        // Unlike the fireball, either may come first here, as long as the other is there within
        // 0.05.
        Assert.True(stage.StepUntil(() => IsHeard() && foe.HealthMissing > 0, 0.05f));
    }
}
