/*
 * Plays each attack kind in a table through one dungeon fight that a client watches, and compares
 * the acting hero's position on the server with its copy on the client. The kinds share one run,
 * one client and one target, so each pass waits for its act to end, lets the scene settle and
 * restores the target before the next begins.
 */
using Battles;
using Engine;
using Game.Battle;
using Game.Ui;
using Proto;
using static ActScene;
using static Battles.DungeonRun;

/// Every kind of attack, as a client plays it along.
public class WatchedActTests
{
    private const CharacterTypeId Wizard = CharacterTypeId.PellixGenericWizard, Pig = CharacterTypeId.ShieldPig;
    private static readonly CatchAreaDef Around = new() { CircleRadius = 600 };

    /// <summary>
    /// The name does three jobs: it becomes the ability's Id, starts the act in lower case, and has
    /// to equal the Name of the client's current act. "Transform" also decides which hero acts.
    /// Suicide stands last, when no later kind needs its hero.
    /// </summary>
    private static readonly (string Name, AbilityDef Ability)[] Kinds =
    [
        ("Close Combat", new() { CloseCombat = new() { Power = Hit, CatchArea = Around, ImpactEffect = new() { Vfx = new VfxRefDef("effects/hit") } } }),
        ("Ranged Combat", new() { RangedCombat = new() { Power = Hit, ProjectileIndex = 0 } }),
        ("Incantation", new() { Incantation = new() { Powers = [Hit], CatchArea = Around } }),
        ("Golden Fist", new() { GoldenFist = new() { Power = Hit, ReturnDelay = 1 } }),
        ("Charge", new() { Charge = new() { Power = Hit, MaxDistance = 300, PathWidth = 60,
            Path = new() { PathPoints = [new() { Coordinate = [0, 1], CanScale = [true, true] }] } } }),
        ("ChargeChain", new() { ChargeChain = new() { Power = Hit, TimeBetweenTargets = 0.15f, DelayAtTargets = 0.1f, CatchArea = Around } }),
        ("Beam", new() { Beam = new() { Power = Hit, SizeUpTime = 0.2f, SizeDownTime = 0.2f, EndDelay = 1,
            CatchArea = new() { LineWidth = 50, LineLength = 700 } } }),
        ("TargetedBeam", new() { TargetedBeam = new() { Power = Hit, PowerAtEnd = Hit, Duration = 1, CatchArea = Around } }),
        ("LineAttackAct", new() { LineAttack = new() { Power = Hit, ThrowTime = 0.3f, PullTime = 0.3f, Time = 0.2f } }),
        ("Cast Magic", new() { CastMagic = new() { Power = Hit } }),
        ("JumpAttack", new() { JumpAttack = new() { Power = Hit, MoveStartTime = 0.2f, MoveEndTime = 0.6f, AnimMoveCurveHeight = 40, CatchArea = Around } }),
        ("MoveAttack", new() { MoveAttack = new() { PowerAtEnd = Hit, MoveSpeed = 300, AnimStart = "Attack", AnimLoop = "CombatRun", AnimEnd = "Attack" } }),
        ("Teleport", new() { TeleportAttack = new() { Power = Hit, TeleportStartTime = 0.2f, TeleportEndTime = 0.6f, CatchArea = Around } }),
        ("Transform", new() { Transform = new() { TransformedVariationId = "flat" } }),
        ("Suicide", new() { Suicide = new() { Power = Hit } }),
    ];

    [Fact]
    public void A_client_plays_every_attack_along_and_ends_where_the_server_does()
    {
        using var run = new DungeonRun([Wizard, Pig], [[Foe(Pig, 3, 8), Foe(Pig, 5, 8), Foe(Pig, 1, 8)]]);
        run.Fight();
        var client = run.Watch();
        // The client's registry is searched for copies below, so its scene has to be ready first.
        Assert.True(run.StepUntil(() => client.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready, 10), run.Faults);
        run.Step(70);
        foreach (var character in run.Scene.Registry.AllCharacters) character.SetBrainDebugState(true);

        foreach (var (name, ability) in Kinds)
        {
            var hero = run.Heroes[name == "Transform" ? 1 : 0];
            // Server and client hold separate objects for one character; the SyncedObjectId is
            // what pairs them.
            var copy = client.Registry.AllCharacters.Find(character => character.SyncedObjectId == hero.SyncedObjectId)!;
            (ability.Id, ability.PowerTime, ability.AimFilters, ability.TargetFilters) = (name, 0.3f, new(), new());
            // Gives each kind the same extra effect and vertical offset shortly after its start,
            // so triggers are played along too.
            ability.Triggers = [new() { TriggerOn = TriggerType.ActStart, Delay = 0.1f,
                Vfx = new() { VfxToPlay = [new() { Vfx = new VfxRefDef("effects/hit") }] },
                YOffset = new() { Shape = new() { Time = 0.3f, MaxYOffset = 20 } } }];
            // The ability is made up here, so both sides have to be handed it before the act can
            // start by name.
            hero.AddGenericActions([ability]);
            copy.AddGenericActions([ability]);

            hero.StartGenericAct(name.ToLowerInvariant(), AttackActParameters.CreateFromAimResult(hero, AimResult.Create(run.Foes[0], CatchArea.None)), "test");
            // Long enough for the client to hear of the act, yet the act has to outlast these 8
            // steps or the name below no longer matches.
            run.Step(8);
            Nothing.IsWrong(run.Faults);
            Assert.Equal(name, copy.CurrentAct?.Name);
            float apart = 0;
            Assert.True(run.StepUntil(() =>
            {
                // Measured inside the condition, so that the largest gap of the whole act is kept
                // and not only the one at its end.
                apart = MathF.Max(apart, Vector2.Distance(hero.Position, copy.Position));
                return hero.CurrentAct?.Name != name;
            }, 15), name);
            Assert.True(apart < CombatMaths.GridSpaceTileSize.X, $"{name}: the client was {apart} off on the way");
            run.Step(20);
            Nothing.IsWrong(run.Faults);
            Assert.True(Vector2.Distance(hero.Position, copy.Position) < CharacterGo.SAFE_RADIUS_FROM_GRID_SPACE_CENTER,
                $"{name}: {hero.Position} is at {copy.Position} on the client");
            // Damage would otherwise add up over the kinds, and a dead foe could not be aimed at.
            run.Foes[0].SetCurrentHpToMax();
        }
    }
}
