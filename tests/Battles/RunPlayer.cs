/*
 * Drives a DungeonRun one step at a time: each Step first acts on the run's state and then steps
 * the run itself, so callers must not step it too. In placement it takes boosts and starts the
 * fight; in battle it works the slingshot, then tries the spells. The slingshot goes through
 * waiting, holding and letting go, spread over many steps and remembered in _inHand, _ready and
 * _held.
 */
using Engine;
using Game.Battle;
using Game.Floor;
using Proto;
using static Game.Battle.IPlacementStateHandler;

namespace Battles;

/// Plays a run as a person would: picks boosts, starts rooms, casts what mana is there for, and flings heroes at crowds when the slingshot is ready.
public sealed class RunPlayer(DungeonRun run, bool flings = true)
{
    private const float Thinking = 1.2f, Pulling = 0.5f;         // seconds
    private const float Hurt = 0.5f;                            // of the health: worth a spell

    /// <summary>
    /// Seconds of battle: _ready grows while the slingshot is ready and nobody is held, _held while
    /// somebody is. At 1/35 s a step, Thinking takes about 42 steps and Pulling 18.
    /// </summary>
    private float _ready, _held;
    private CharacterGo? _inHand;

    public int Flings { get; private set; }
    public int Spells { get; private set; }
    /// <summary>
    /// 0 stands for no restriction.
    /// </summary>
    public CharacterTypeId Only { get; init; }      // flings nobody else

    /// Those that everybody begins with; none of level 0.
    public static IEnumerable<Proto.Player.Inventory.Types.Spell> SpellsOf(int level) =>
        (level > 0 ? (SpellTypeId[])[SpellTypeId.Fireball, SpellTypeId.Lightning, SpellTypeId.Heal] : [])
            .Select(spell => new Proto.Player.Inventory.Types.Spell { TypeId = spell, Level = level });

    public static void TakeSpells(PlayerGo player, int level) => TakeSpells(player, SpellsOf(level));

    public static void TakeSpells(PlayerGo player, IEnumerable<Proto.Player.Inventory.Types.Spell> spells)
    {
        foreach (var spell in spells)
        {
            player.Inventory!.Spells.Add(spell);
            // First throws if the world has no record of the spell.
            player.PlayerSpells.AssignPlayerSpell(Rozaru.Player.Get()!.GameConfiguration.World.PlayerSpells.First(record => record.Spell == spell.TypeId));
        }
    }

    /// One step of the run, and what the player does in it.
    public void Step()
    {
        if (run.State == State.Placement)
        {
            // Boosts come before the end of the phase, while the run still offers them.
            run.PickBoosts();
            run.Mode.TriggerInteractivePhaseEnd(State.Placement);
        }
        // Outside a battle the hero in hand is forgotten and the wait starts anew, so that no pull
        // is carried into the next room.
        if (run.State == State.Battle && flings) UseSlingshot();
        else (_inHand, _ready) = (null, 0);
        if (run.State == State.Battle) CastSpells();
        run.Step();
    }

    private void CastSpells()
    {
        var spells = run.Player.PlayerSpells;
        for (int i = 0; i < spells.Spells.Count; i++)
        {
            // Of heroes at 0.8, 0.45 and 0.3 of their health, Heal goes to the one at 0.3; at
            // exactly 0.5 nobody counts as hurt, and the target is null.
            var target = spells.Spells[i].PlayerSpell.Spell == SpellTypeId.Heal
                ? run.Heroes.Where(hero => hero.IsActiveAndNotDead() && hero.HealthNormalised < Hurt).MinBy(hero => hero.HealthNormalised)
                : BotSlingshot.MiddleOfCrowd(run.Foes.FindAll(foe => foe.IsActiveAndNotDead()));
            // Tried for each spell in every step of battle; only casts that succeed are counted.
            if (target is not null && spells.TryExecutePlayerSpell(i, target.Position, 0)) Spells++;
        }
    }

    private void UseSlingshot()
    {
        var player = run.Player;
        if (_inHand is not null)
        {
            if ((_held += Battle.StepTime) < Pulling) return;
            // If the hero has slipped from the hand or there is nothing to aim at, the pull ends
            // without a fling and is not counted.
            if (player.Pickups.IsPickingUpHero && BotSlingshot.Aim(_inHand) is { } shot)
            {
                player.Pickups.SlingshotHero(shot);
                Flings++;
            }
            _inHand = null;
        }
        // The order matters: _ready grows only while the slingshot is ready, and Choose draws from
        // the dice only once the wait is over. If nobody can be picked, the next step tries again.
        if (!player.Slingshot.SlingshotIsReady() || (_ready += Battle.StepTime) < Thinking || Choose() is not { } hero) return;
        var below = player.Slingshot.GetSlingshotWorldSpacePosition() - new Vector2(0, 100);
        player.Pickups.PickUpHero(hero, below, false);
        player.Pickups.MovePickingUp(below);
        (_inHand, _ready, _held) = (hero, 0, 0);
    }

    private CharacterGo? Choose()
    {
        var able = run.Heroes.Where(hero =>
            (Only == 0 || hero.TypeId == Only) && hero.IsActiveAndNotDead() && hero.Def.Slingshot is not null && run.Player.CanPickUpHero(hero, false))
            .ToList();
        // Drawn from the Dice that DungeonRun seeds, so that a run repeats with its choices.
        return able.Count > 0 ? Dice.Pick(able) : null;
    }
}
