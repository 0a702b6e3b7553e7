/*
 * Plays one scripted scene with a hero, two friends and three foes, and adds up what happens in a
 * dictionary from a kind of effect to an amount. Damage and healing come in through gameplay
 * events, while charge, armour and side effects are sampled after each step in Wait. A caller may
 * Pick boosts first, then calls Begin, then one scene, and reads Counts. Calming keeps everybody
 * from fighting by himself, so that two stages differ only by what the hero owns. Dispose checks
 * that the run reported no faults.
 */
using Battles;
using Core;
using Engine;
using Game.Battle;
using MatchServer;
using Proto;
using Proto.GameData.BattleInteractions;
using Proto.GameData.Boosts;
using static Game.Battle.CombatMaths;
using BrainId = Game.Battle.CharacterGo.BrainId;
using Parcel = Game.Battle.Combat.ResolvePowerParcel;
using PowerDef = Game.Battle.PowerDef;
using PowerTags = Game.Battle.Combat.PowerTags;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Tests.Battle;

/// A small room in which one thing happens that bonuses wait for, always the same. Nobody acts unless told to, friends are hurt, and whatever comes of it is
/// counted.
internal sealed class PromiseStage : IDisposable
{
    private const CharacterTypeId Foe = CharacterTypeId.FlamethrowerPig, Friend = CharacterTypeId.CorvanGenericPaladin;
    private const float Level = 10, Hurt = 0.5f;
    private const int StepsASecond = 35;
    private static readonly CharacterTypeId[] Friends = [Friend, CharacterTypeId.OswennaGenericArcher, CharacterTypeId.Orvik];
    /// <summary>
    /// Only ids with a single bit: zero and combined values would count the same effect twice or
    /// not at all in Wait.
    /// </summary>
    private static readonly SideEffectId[] SideEffects = [.. Enum.GetValues<SideEffectId>().Where(id => uint.IsPow2((uint)id))];
    private static readonly Vector2 Middle = new(450, 650);

    private readonly DungeonRun _run;
    private readonly CharacterGo _hero;
    /// <summary>
    /// Whoever has been calmed already, so that CalmAll treats each character once, though it runs
    /// after every step of Wait.
    /// </summary>
    private readonly HashSet<CharacterGo> _calm = [];
    private bool _countsRegularAttacks = true;

    public PromiseStage(CharacterTypeId hero, Action<StartArgs>? arrange = null)
    {
        // The hero comes first, then two friends other than him: Orvik is joined by the paladin
        // and the archer, a hero outside the list by the same two.
        var team = Friends.Where(friend => friend != hero).Take(2).Prepend(hero);
        _run = new DungeonRun(team, [[DungeonRun.Foe(Foe, 1, 9, Level), DungeonRun.Foe(Foe, 4, 9, Level), DungeonRun.Foe(Foe, 7, 9, Level)]], Level,
            arrange: (args, _) => arrange?.Invoke(args));
        _run.Place();
        _hero = _run.Heroes.First(own => own.TypeId == hero);
        // At full health there would be no room for healing, and it would not be counted.
        foreach (var character in _run.Heroes) character.SetHitpointsFraction(Hurt, "test");

        var events = _run.Scene.GameplayEvents;
        events.AddOnTakeDamage((in Combat.DamageParcel hit, CharacterGo target, float done, float _, float _, float _, float _, bool _) =>
        {
            if (!_countsRegularAttacks && (hit.PowerTags & PowerTags.RegularAttack) != 0) return;
            // The critical flag is taken out of the key, so that critical and plain damage of one
            // sort add up under one kind.
            Count($"{hit.Damage.DamageType} damage to {SideOf(target)} by {hit.PowerTags & ~PowerTags.CriticalHit}", done);
            if (hit.IsCriticalAttack) Count($"critical hits on {SideOf(target)}", 1);
        });
        events.AddOnHealed((_, target, amount, _, _, _) => Count($"healing of {SideOf(target)}", amount));
    }

    public Dictionary<string, float> Counts { get; } = [];

    private string SideOf(CharacterGo character) => character == _hero ? "the hero" : character.Team == TeamId.Enemies ? "foes" : "friends";
    private void Count(string what, float amount) => Counts[what] = Counts.GetValueOrDefault(what) + amount;

    public bool Concerns(Boost boost, CharacterTypeId hero) =>
        BoostTools.CharacterPassesBoostTargetFilter(NewCharacterAssets.Instance!.GetCharacterDef(hero, "")!, _hero.Team,
            BoostTools.GetBoostDefForBoost(boost)!.Target, _hero.Team, _run.Level);

    /// <summary>
    /// Belongs before Begin, which reads health, charge and armour at the start.
    /// </summary>
    public void Pick(ulong boost) => _run.Mode.Boosts.ActivateBoost(new BoostInstance { BoostId = boost }, _run.Player);

    public void Begin()
    {
        _run.Fight();
        // Must come before CalmAll, which gives each foe a capacity of 10,000 and so would hide a
        // change to their own health.
        Count("health of foes", _run.Foes.Sum(foe => foe.MaxHitpoints));
        CalmAll();
        foreach (var hero in _run.Heroes) Count("charge at first", hero.GetSpecialCharger().ChargeNormalized);
        Count("health", _hero.MaxHitpoints);
        Count("armour at first", _hero.Armor);
    }

    /// The hero strikes and flings himself, is struck in turn, and beats somebody.
    public void Blows()
    {
        // The foe is refilled after each round and lasts through all hundred; the victim is kept
        // aside for the kill.
        var (foe, victim) = (_run.Foes[0], _run.Foes[1]);
        for (int i = 0; i < 100; i++)
        {
            Hit(_hero, foe, _hero.GetRegularAttackPower()!);
            // Rounds 0, 10, 20 and so on to 90 add a slingshot blow: ten in all.
            if (i % 10 == 0) Hit(_hero, foe, new PowerDef { BaseDamage = 100 }, PowerTags.Slingshot);
            foe._health.SetToCapacity();
        }
        foreach (var power in new PowerDef[]
                 {
                     new() { BaseDamage = 50 }, new() { BaseDamage = 50, TypeOfAttack = AttackType.Magical },
                     new() { BaseDamage = 50, CanLandCriticalHit = true, CriticalRate = 1, CriticalDamage = 1 },
                 })
        {
            // Refilled before each blow, so that he survives all three: a plain, a magical and a
            // surely critical one.
            _hero._health.SetToCapacity();
            Hit(foe, _hero, power);
        }
        // Of the 10,000 hit points that CalmAll gave, this leaves one, so the next blow kills.
        victim.SetHitpointsFraction(0.0001f, "test");
        Hit(_hero, victim, _hero.GetRegularAttackPower()!);
        Wait(3);
    }

    public void CloseCall()
    {
        // A blow of 0.12 of full health takes him from 0.4 to 0.28 and from 0.25 to 0.13, if
        // nothing softens it, so bonuses waiting for a threshold in either range are woken.
        foreach (float before in new[] { 0.4f, 0.25f })
        {
            _hero.SetHitpointsFraction(before, "test");
            // Otherwise armour could take the blow and health would stay above the threshold.
            _hero.SetArmorToZero("test");
            Hit(_run.Foes[0], _hero, new PowerDef { DamageFractionOfMaxHp = 0.12f });
            Wait(4);
        }
    }

    public void Debuffs()
    {
        for (int i = 0; i < 18; i++)
        {
            // A slow of 1.5 seconds ends before the next comes after 2, so each of the 18 is a new
            // one, and shorter or longer slows show in the counted time.
            Hit(_run.Foes[0], _hero, new PowerDef { SideEffectId = SideEffectId.Slowed, SideEffectTimer = 1.5f });
            Wait(2);
        }
    }

    /// The hero uses his power, in the midst of friends and foes.
    public void Power(int crowd, float apart, float seconds)
    {
        Gather(crowd, apart);
        // Taken after the crowd has gathered, so that whoever is missing here later was called by
        // the power.
        var before = _run.Scene.Registry.AllCharacters.ToHashSet();
        // He fights by himself for a while, and his ordinary blows would blur what the power does.
        _countsRegularAttacks = false;
        // Calm has replaced this strategy with one that turns fighting away; without the default,
        // the Fighting brain would be refused.
        _hero._resolveBrainPriority = _hero.PickDefaultBrainResolutionStrategy();
        _hero.ActivateBrain(BrainId.Fighting, true, "test");
        Wait(1);
        // Has to follow the Wait, which empties the charge at every step.
        _hero.GetSpecialCharger().SetCharge(1);
        if (_run.StepUntil(_hero.IsSpecialAbilityRunning, 4)) Count("powers", 1);
        _run.StepUntil(() => !_hero.IsSpecialAbilityRunning(), 10);
        // Called directly, as CalmAll skips a hero it has calmed before.
        Calm(_hero);
        Wait(seconds);
        foreach (var character in _run.Scene.Registry.AllCharacters)
            if (!before.Contains(character)) Count("health of who was called", character.MaxHitpoints);
    }

    /// <summary>
    /// Null plays the same crowd and the same ten seconds without a spell, to compare with.
    /// </summary>
    public void Cast(PlayerSpell? spell)
    {
        Gather(150, 33);
        if (spell is not null)
        {
            _run.Player.PlayerSpells.AssignPlayerSpell(spell);
            Assert.True(_run.Player.PlayerSpells.TryExecutePlayerSpell(0, Middle, 0), $"{spell.Spell} can't be cast.");
        }
        Wait(10);
    }

    /// Friends and foes so close together that somebody stands at the edge of any area.
    private void Gather(int crowd, float apart)
    {
        _hero.JumpToPosition(Middle, true, -1);
        for (int i = 1; i <= crowd; i++)
        {
            // Turning by 2.4 radians and going out by the square root of the number spreads the
            // crowd evenly. With 9 people 190 apart the last stands 570 from the middle, with 400
            // people 20 apart only 400.
            float angle = i * 2.4f, distance = apart * MathF.Sqrt(i);      // like the seeds of a sunflower
            var place = Middle + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * distance;
            // Every third one is a friend: a crowd of 150 has 50 friends and 100 foes.
            if (i % 3 == 0) _run.Scene.SpawnHeroCharacter(new() { owner = _run.Player, typeId = Friend, baseLevel = Level, starRank = 1, pos = place });
            else
                _run.Scene.SpawnEnemyCharacter(new Entity { type = Foe.ToString(), level = Level, x = place.X, y = place.Y, mode = AiMode.Coma,
                    crew = AiCrew.DefaultEnemyCrew }, Vector2.Zero, TeamId.Enemies, CharacterOriginStructure.FromMapEnemies(), null, false,
                    CharacterLevel.Create(Level), TargetFinder.Shape.Elliptical, 0, Blackboard.ArrivalBehaviourType.None, null);
        }
        CalmAll();
        // The friends just spawned need room for healing too.
        foreach (var character in _run.Scene.Registry.AllCharacters)
            if (character.Team == TeamId.HeroesA) character.SetHitpointsFraction(Hurt, "test");
    }

    private void CalmAll()
    {
        foreach (var character in _run.Scene.Registry.AllCharacters)
        {
            if (!_calm.Add(character)) continue;
            Calm(character);
            if (character.Team != TeamId.Enemies) continue;
            // Foes get so much health that they outlast a scene, and only at their first calming,
            // so damage done since then stays.
            character._health.SetNewCapacity(10_000);
            character._health.SetToCapacity();
        }
    }

    private static void Calm(CharacterGo character)
    {
        var usual = character.PickDefaultBrainResolutionStrategy();
        // Wraps the default strategy and not the current one, so calming somebody twice doesn't
        // nest. Only the two brains that lead to fights become Turnip; others pass unchanged.
        character._resolveBrainPriority = wanted =>
            usual(wanted) is var brain && brain is BrainId.Fighting or BrainId.LookForFight ? BrainId.Turnip : brain;
        character.ActivateBrain(BrainId.Turnip, true, "test");
    }

    private void Hit(CharacterGo attacker, CharacterGo target, PowerDef power, PowerTags tags = PowerTags.RegularAttack)
    {
        // Emptied first, so that what is read below was gained by this blow alone. It is the
        // hero's charge even when he is the one struck.
        _hero.GetSpecialCharger().SetCharge(0);
        _run.Scene.Combat.ResolvePower(new Parcel(Combat.PowerEffects.Everything)
        {
            Attacker = attacker, AttackerLevel = attacker.Level, AttackerStarRank = attacker.StarRank, AttackerTeam = attacker.Team,
            Target = target, Aim = AimResult.Create(target, target.Position, Vector2.Up, CatchArea.None), Power = power, PowerTags = tags,
        });
        Count("charge by hits", _hero.GetSpecialCharger().ChargeNormalized);
    }

    private void Wait(float seconds)
    {
        // Whole steps, rounded up: 2 seconds are 70 steps.
        for (int i = 0; i < seconds * StepsASecond; i++)
        {
            _hero.GetSpecialCharger().SetCharge(0);
            _run.Step();
            // Whoever appeared during the step is calmed before he can act in the next.
            CalmAll();
            Count("charge", _hero.GetSpecialCharger().ChargeNormalized);
            foreach (var character in _run.Scene.Registry.AllCharacters)
            {
                if (!character.IsActiveAndNotDead()) continue;
                // Added up at each step, so both the height of the armour and how long it lasts
                // count.
                if (character.Armor > 0) Count($"armour of {SideOf(character)}", character.Armor);
                if (character.SideEffectComponent.ActiveSideEffects is not 0 and var active)
                    foreach (var id in SideEffects)
                        if ((active & id) != 0) Count($"{id} time of {SideOf(character)}", 1f / StepsASecond);
            }
        }
    }

    public void Dispose()
    {
        // Read while the run still exists, but checked after it is disposed, so that a failure
        // doesn't leave it open.
        string faults = _run.Faults;
        _run.Dispose();
        Nothing.IsWrong(faults);
    }
}
