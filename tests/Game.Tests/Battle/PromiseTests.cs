/*
 * Compares battles with and without each thing a player can own, and collects what makes no
 * difference. Play runs one scene on a PromiseStage and remembers its counts; Expect sets the
 * counts without a thing against those with its first and its last step. Faults are gathered in a
 * list and asserted together by AssertKept, so one run names them all. Bonds of teams are only
 * looked up, and the taunt has a battle of its own.
 */
using Engine;
using Game.Battle;
using Game.Tests.Battle;
using MatchServer;
using Proto;
using Proto.Config.Protoworld;
using Proto.GameData.BattleInteractions;
using Counts = System.Collections.Generic.Dictionary<string, float>;
using Owned = Proto.Player.Inventory.Types;
using Scene = System.Action<Game.Tests.Battle.PromiseStage>;

/// Whatever players can learn, train, build, cast or pick is felt in a battle, and its last step more than its first. New content joins by itself.
public class PromiseTests
{
    private const float LeastFelt = 0.0125f;        // of whatever it changes

    private static readonly Scene PowerAmongFew = stage => stage.Power(crowd: 9, apart: 190, seconds: 12), NoSpell = stage => stage.Cast(null);
    private static readonly Scene[] Powers = [PowerAmongFew, stage => stage.Power(crowd: 400, apart: 20, seconds: 1)];
    private static readonly Scene[] Scenes = [stage => stage.Blows(), stage => stage.CloseCall(), stage => stage.Debuffs(), .. Powers];

    private static readonly RawWorld World = BackendPlayer.Records.World;
    private static readonly CharacterTypeId[] Heroes = [.. World.Heroes.Heroes_.Select(hero => hero.Id)];
    /// <summary>
    /// Shared by all tests, so that a hero's scenes without anything are played once. The scene is
    /// part of the key as a delegate, which is why the scenes are kept in fields instead of being
    /// written anew at each call.
    /// </summary>
    private static readonly Dictionary<(CharacterTypeId Hero, string What, Scene Scene), Counts> Played = [];

    private readonly List<string> _faults = [];

    /// What comes of a scene for a hero with a thing, or with none.
    private static Counts Play(CharacterTypeId hero, Scene scene, string what = "", Action<StartArgs>? own = null, Scene? pick = null)
    {
        // Neither `own` nor `pick` is in the key, so `what` has to tell apart all they change for
        // the same hero and scene.
        if (Played.TryGetValue((hero, what, scene), out var known)) return known;
        using var stage = new PromiseStage(hero, own);
        // Before Begin, so that the counts of the start include what was picked.
        pick?.Invoke(stage);
        stage.Begin();
        scene(stage);
        return Played[(hero, what, scene)] = stage.Counts;
    }

    /// One scene in which the thing does what it should is enough. `play` brings a scene without it, with its first step and with its last.
    private void Expect(string what, Scene[] scenes, Func<Scene, (Counts Without, Counts First, Counts Last)> play)
    {
        // Gathers the changes of scenes that did not suffice, for the message; empty means no
        // scene changed at all.
        string seen = "";
        foreach (var scene in scenes)
        {
            var (without, first, last) = play(scene);
            // Without a sign, as less of something, such as damage to the hero, may be the
            // promise.
            float Change(Counts counts, string kind) => MathF.Abs(Of(counts, kind) - Of(without, kind));
            var changed = without.Keys.Union(first.Keys).Union(last.Keys).Where(kind => Change(first, kind) + Change(last, kind) > 0).ToList();
            // The two conditions may be met by different kinds. From 1000 without to 1013 in the
            // end is felt, as 13 is above 0.0125 * 1013 = 12.7, while 1012 is not; and if the
            // first step gave 1010, the last needs a change above 10.2.
            if (changed.Exists(kind => Change(last, kind) > LeastFelt * MathF.Max(Of(last, kind), Of(without, kind)))
                && changed.Exists(kind => Change(last, kind) > 1.02f * Change(first, kind))) return;
            foreach (var kind in changed) seen += $"\n    {kind}: {Of(without, kind):0.##}, at first {Of(first, kind):0.##}, in the end {Of(last, kind):0.##}";
        }
        _faults.Add($"{what} {(seen == "" ? "changes nothing." : "changes too little, or no more in the end than at first:" + seen)}");
    }

    private static float Of(Counts counts, string kind) => counts.GetValueOrDefault(kind);

    private void AssertKept() => Assert.True(_faults.Count == 0, string.Join('\n', _faults));

    /// <summary>
    /// Changes the first player's own copy of the hero before the battle is set up, and throws if
    /// he doesn't own him.
    /// </summary>
    private static Action<StartArgs> Owning(CharacterTypeId hero, Action<Owned.Hero> learn) =>
        args => learn(args.Players[0].Inventory.Heroes.First(owned => owned.Id == hero));

    [Fact]
    public void Skills_and_the_steps_of_powers()
    {
        var rules = World.MetaGame.Shared;
        foreach (var hero in World.Heroes.Heroes_)
        {
            // Without this a power that never starts would only be reported as changing nothing.
            if (!Play(hero.Id, PowerAmongFew).ContainsKey("powers")) _faults.Add($"{hero.Id} never uses the power.");
            void ExpectSteps(string what, Scene[] scenes, int most, Action<Owned.Hero, int> learn)
            {
                // The step belongs to the name, as it tells the first run from the last in Played.
                Counts With(Scene scene, int step) => Play(hero.Id, scene, $"{what} {step}", Owning(hero.Id, owned => learn(owned, step)));
                Expect($"{hero.Id}: {what}", scenes, scene => (Play(hero.Id, scene), With(scene, 1), With(scene, most)));
            }
            ExpectSteps("the power's steps", Powers, rules.HeroPowerUpgradeRules.MaxUpgradeLevel, (owned, step) => owned.SpecialAbilityLevel = step);
            foreach (var skill in hero.Passives)
                ExpectSteps($"{skill}", Scenes, rules.PassiveRules.MaxLevel,
                    (owned, step) => owned.PassivesOwned.Add(new Owned.Passive { Id = skill, Level = step }));
        }
        AssertKept();
    }

    /// Stages only count how long foes are taunted: they fight nobody there.
    [Fact]
    public void A_taunt_draws_foes_away_from_friends()
    {
        using var run = new BattleStage([CharacterTypeId.CorvanGenericPaladin, CharacterTypeId.BrodmarGenericWarrior],
            [BattleStage.Foe(CharacterTypeId.ShieldlessPig, 4, 8)], heroLevel: 10).FightByHand();
        var (odo, friend, foe) = ((CharacterServerGo)run.Heroes[0], run.Heroes[1], run.Foes[0]);
        // Enough health to stay alive through both waits.
        foe._health.SetNewCapacity(1_000_000);
        foe._health.SetToCapacity();
        foe._resolveBrainPriority = foe.PickDefaultBrainResolutionStrategy();
        foe.ActivateBrain(CharacterGo.BrainId.Fighting, true, "test");
        (odo.Position, friend.Position) = (foe.Position + new Vector2(0, -250), foe.Position + new Vector2(0, 100));
        Assert.True(run.RunUntil(() => foe.CurrentTarget == friend && foe.AttackComponent.IsAttacking(), 5));
        odo.TriggerSpecialAbility(AimResult.Create(foe, CatchArea.None), false, false);
        Assert.True(run.RunUntil(() => foe.CurrentTarget == odo && foe.AttackComponent.IsAttacking(), 5), $"{foe.CurrentTarget}");
        run.AssertNoErrors();
    }

    [Fact]
    public void Stars_of_powers()
    {
        using (new PromiseStage(Heroes[0])) { }        // reads the cast
        int mostStars = World.MetaGame.Shared.HeroLevelUpPerLevel.StarRankLimits.Max(limit => limit.StarRank);
        foreach (var hero in Heroes)
        {
            var def = NewCharacterAssets.Instance!.GetCharacterDef(hero, "")!;
            var stars = def.StarRankSpecialAbilityUpgrades!;
            // The first star comes with no upgrade, so a hero with five upgrades covers six stars.
            if (1 + stars.Length < mostStars) _faults.Add($"{hero}: the last stars add nothing to the power.");
            Counts With(Scene scene, int count)
            {
                // The definition is shared by all battles. It stays cut for the whole scene and is
                // put back even if the scene throws, or later scenes would be played with too few
                // upgrades.
                def.StarRankSpecialAbilityUpgrades = stars[..count];
                // The owned rank is the highest in all three runs, so that only the power's
                // upgrades differ and not what else a star brings.
                try { return Play(hero, scene, $"{count} stars", Owning(hero, owned => owned.StarRank = 1 + stars.Length)); }
                finally { def.StarRankSpecialAbilityUpgrades = stars; }
            }
            Expect($"{hero}: the power's stars", Powers, scene => (With(scene, 0), With(scene, 1), With(scene, stars.Length)));
        }
        AssertKept();
    }

    [Fact]
    public void Spells()
    {
        foreach (var spell in World.Spells.Spells_.Select(record => record.TypeId))
        {
            var cast = new PlayerSpell { Header = new() { Guid = "test" }, Spell = spell, Stock = 1 };
            // Made anew for each spell, with its own `cast`: this keeps the level alone, as the
            // name in Played, from mixing up two spells.
            Scene with = stage => stage.Cast(cast);
            Counts Trained(int level) => Play(CharacterTypeId.Tulve, with, $"{level}",
                args => args.Players[0].Inventory.Spells.Add(new Owned.Spell { TypeId = spell, Level = level }));
            Expect($"{spell}", [with], _ => (Play(CharacterTypeId.Tulve, NoSpell), Trained(1), Trained(World.MetaGame.Shared.LevelCaps.MaxSpellLevel)));
        }
        AssertKept();
    }

    [Fact]
    public void Boosts()
    {
        var concerned = new Dictionary<ulong, CharacterTypeId[]>();
        // Boosts are tried with the heroes their filter lets pass, or with the first hero if it
        // lets none pass. The stage is there only to ask, and is gone before the scenes begin.
        using (var stage = new PromiseStage(Heroes[0]))
            foreach (var boost in World.Boosts) concerned[boost.Header.Id] = [.. Heroes.Where(hero => stage.Concerns(boost, hero)).DefaultIfEmpty(Heroes[0])];

        // Pairs each boost of a chain with the next: a, b, c gives (a, b) and (b, c).
        var grades = World.BoostChains.SelectMany(chain => chain.BoostIds.Zip(chain.BoostIds.Skip(1))).ToList();
        foreach (var boost in World.Boosts)
            foreach (var hero in concerned[boost.Header.Id])
            {
                Counts With(Scene scene, ulong id) => Play(hero, scene, $"{id}", pick: stage => stage.Pick(id));
                // The grade below, or 0 for a boost that follows none, as Find then returns an
                // empty pair.
                ulong before = grades.Find(grade => grade.Second == boost.Header.Id).First;
                // The grade below takes the place of the first step, so b has to do more than a.
                // Where there is none, the scene without a boost stands in, and any change that is
                // felt will do.
                Expect($"{boost.ReadableId} for {hero}", Scenes,
                    scene => (Play(hero, scene), before == 0 ? Play(hero, scene) : With(scene, before), With(scene, boost.Header.Id)));
            }
        AssertKept();
    }

    [Fact]
    public void Bonds_of_teams()
    {
        using var _ = new PromiseStage(Heroes[0]);
        // Each number is a team, with bit i for hero i: 5 is binary 101, the first and the third
        // hero. Teams of more than five are left out; each new hero doubles the numbers to go
        // through.
        var teams = Enumerable.Range(1, (1 << Heroes.Length) - 1).Where(team => int.PopCount(team) <= 5)
            .Select(team => Heroes.Where((_, i) => (team >> i & 1) == 1).ToList()).ToList();
        foreach (var bond in World.Synergies.Synergies_)
            if (!teams.Exists(team => Game.Client.MetaGameTools.GetHeroSynergies(team, 0, null)!.Contains(bond))) _faults.Add($"{bond.Title} joins no team.");
            else if (bond.PowerScore <= 0) _faults.Add($"{bond.Title} adds nothing.");
        AssertKept();
    }

    [Fact]
    public void Buildings_that_help_heroes()
    {
        var helpful = World.Perks.Where(perk => perk.PlayerStatBonus is not null).Select(perk => perk.Header.Id).ToHashSet();
        foreach (var building in World.HomeBaseObjects)
        {
            // In the order of the building's upgrades, so the first and the last entry are its
            // first and last step.
            var perks = building.Upgrades.SelectMany(level => level.PerkAssetIds).Where(helpful.Contains).ToList();
            if (perks.Count == 0) continue;
            Counts With(Scene scene, ulong perk) => Play(Heroes[0], scene, $"{perk}", args => args.GameConfig.ParamsPlacementRpg.PerkAssetIds.Add(perk));
            Expect(building.Header.Source, Scenes, scene => (Play(Heroes[0], scene), With(scene, perks[0]), With(scene, perks[^1])));
        }
        AssertKept();
    }
}
