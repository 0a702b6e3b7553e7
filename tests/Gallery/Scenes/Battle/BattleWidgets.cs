/*
 * Fills a canvas with the small displays of a battle, loaded from the templates under Battle/Hud
 * and given fixed values. A DungeonRun supplies the level, the mode and the player that some of
 * them need for their setup. Open makes the widgets one after another through Make, with ShowLoot
 * and ShowSpells handling those that need more data. It keeps the loot bag, the auto-play button
 * and the spell states in fields, because Visit later reads, clicks or changes them.
 */
using Battles;
using Engine;
using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Proto;
using Proto.GameCurrency;
using Proto.GameData.BattleInteractions;
using Proto.Ui;
using static Battles.DungeonRun;
using State = Game.Battle.PlayerSpells.PlayerSpellState.State;

namespace Gallery;

/// The small things around a battle, each with made-up data.
public sealed class BattleWidgets : IGalleryScene
{
    private Transform _sheet = null!;
    private LootIndicatorUi _bag = null!;
    private AutoPlayUi _auto = null!;
    private readonly List<PlayerSpells.PlayerSpellState> _spells = [];

    public void Open(Host host)
    {
        var run = new DungeonRun([CharacterTypeId.PellixGenericWizard],
            [[Foe(CharacterTypeId.ShieldlessPig, 4, 8)], [Foe(CharacterTypeId.ShieldlessPig, 4, 8)]], host: host);
        Stage.FlatCamera(host, new Color(0.55f, 0.62f, 0.5f));
        _sheet = Canvas.Create("Battle").Transform;

        Make<ScoreIndicatorUi>("ScoreIndicatorUi").Setup(run.Level, new IngameIndicatorConfig { ScoreIndicatorConfig = new()
        {
            ScoreText = new() { RawText = "Room {0} / {1}" }, Values = { GameplayUiValue.CurrentRoom, GameplayUiValue.TotalRooms },
        } });
        Make<LivesIndicatorUi>("LivesIndicatorUi").SetLives(2);
        ShowLoot(run);
        Make<LevelTimerUi>("LevelTimerUi").SetTimeMMSS(75.9f);
        // The button is kept through the callback because the statement goes on to call
        // SetAutoPlayButtonText, so the widget itself isn't at hand afterwards. Visit clicks it.
        Make<AutoPlayUi>("AutoPlayUi", made => _auto = made).SetAutoPlayButtonText(3, 5);
        Make<StateButtonSpeed>("GameSpeedButton").SetStates([new() { text = new LocalizedKey("GeneralTexts", "raw:1x") }]);
        var connection = Make<ConnectionQualityUi>("ConnectionQualityUi");
        // The level is forced to poor, so what is shown doesn't hang on a measured connection.
        connection.EnableValueOverride(ConnectionQualityUi.QualityDisplayLevel.Poor);

        var boss = Make<RoomHealthBarLevelUi>("RoomHealthBarLevelUi");
        boss.Rect.AnchoredPosition = new Vector2(0, -250);
        boss.HealthBar.SetTitle(new LocalizedKey("GeneralTexts", "raw:Admiral Brumbart"));
        boss.HealthBar.SetProgress(620, 1000);
        var staged = Make<StagedFightUi>("StagedFightUi");
        // Placed 130 units below the boss bar, which sits at -250, so that the two don't share a
        // spot.
        staged.Rect.AnchoredPosition = new Vector2(0, -380);
        staged.SetStageText(1, 3);
        staged.SetProgressValue(0.4f, 1);
        staged.SetNextAttack(new LocalizedKey("GeneralTexts", "raw:Anchor storm"));
        staged.SetNextAttackCharge(0.7f, 1);
        staged.SetCurrentTarget(Kit.Piece("role-magic"));

        ShowSpells(run.Player);
        var title = Make<LevelInfoUi>("LevelInfoUi");
        title.Show("The mossy court", 3);
        host.Routines.Start(title, Play(title));
    }

    /// <summary>
    /// Calls UpdateUi once each time the routine is resumed. The loop has no end of its own, and
    /// the title is handed to Start along with it.
    /// </summary>
    private static System.Collections.IEnumerator Play(LevelInfoUi title)
    {
        while (true)
        {
            title.UpdateUi();
            yield return null;
        }
    }

    /// <summary>
    /// Loads the named template, instantiates it under the sheet and returns the component asked
    /// for. The sheet must exist by then, so Open creates it before the first call.
    /// </summary>
    private T Make<T>(string name, Action<T>? keep = null) where T : class
    {
        var made = Assets.LoadNow<Template>("Battle/Hud/" + name).Result!.Instantiate<T>(_sheet);
        keep?.Invoke(made);
        return made;
    }

    /// <summary>
    /// Lays out 200 gold and 200 hero experience as loot under the key 1, then says that 124 gold
    /// is truly in the bag. Setup comes first, and Visit follows the shown number on its way to
    /// 124.
    /// </summary>
    private void ShowLoot(DungeonRun run)
    {
        var reward = new ChestReward();
        foreach (var currency in new[] { InventoryExtension.GameCurrencyEnumIdGold, InventoryExtension.GameCurrencyEnumIdHeroXp })
            reward.GameCurrencies.Add(new GameCurrencyStack { CurrencyEnumId = currency, Count = 200 });
        _bag = Make<LootIndicatorUi>("LootIndicatorUi");
        _bag.Setup(new IngameIndicatorConfig(), new PlacementRpgLoot(run.Mode, new Dictionary<ulong, ChestReward> { [1] = reward }, run.Mode.Dungeon));
        _bag.SetTrueLootInBag(InventoryExtension.GameCurrencyEnumIdGold, 124);
    }

    /// <summary>
    /// Builds four spells: one ready and selected, one cooling down, one too dear and one out of
    /// stock.
    /// </summary>
    private void ShowSpells(PlayerGo player)
    {
        var row = _sheet.AddRect("Spells").Place(new Vector2(0.5f, 0), new Vector2(0, 40), new Vector2(700, 200));
        row.Object.Add<Row>(made => (made.Alignment, made.Spacing) = (new Vector2(0.5f, 0.5f), new Vector2(26, 0)));
        var template = Assets.LoadNow<Template>("Battle/Hud/PlayerSpellUi").Result!;
        foreach (var (spell, state, price, canAfford) in new[]
        {
            (SpellTypeId.Fireball, State.Ready, 30, true), (SpellTypeId.Freeze, State.CoolingDown, 40, true), (SpellTypeId.Lightning, State.Ready, 50, false),
            (SpellTypeId.Heal, State.OutOfStock, 20, true),
        })
        {
            // Stock is 1 just for the spell that is out of stock. With NumTimesUsed at 1 below,
            // its single use is spent: 1 - 1 = 0.
            var record = new PlayerSpell { Spell = spell, CooldownTime = 9, Stock = state == State.OutOfStock ? 1 : 0,
                Price = new() { Items = { new GameCurrencyPriceItem { CurrencyEnumId = InventoryExtension.GameCurrencyEnumIdMana, Amount = price } } } };
            var data = new PlayerSpells.PlayerSpellState(record) { CurrentState = state, CanAfford = canAfford, NumTimesUsed = 1 };
            // Puts the timer at 4 of the 9 set as CooldownTime, so that the cooling spell is
            // caught partway.
            data.CooldownTimer.SkipTo(4);
            // Visit changes CanAfford on the first of these after Setup and expects the widget to
            // follow, so the list must hold the very objects the widgets were given.
            _spells.Add(data);
            var made = template.Instantiate<PlayerSpellUi>(row);
            made.Setup(data, player, true);
            made.SetSelected(spell == SpellTypeId.Fireball);
        }
    }

    public void Visit(Visitor visitor)
    {
        visitor.Wait(5);
        // Five waits in, the count must be under way but not finished, so both bounds are strict.
        // A counter that jumped straight to 124 would fail here.
        visitor.Expect(_bag.GetShownLootAmount(InventoryExtension.GameCurrencyEnumIdGold) is > 0 and < 124, "loot counts up");
        visitor.Until(() => _bag.GetShownLootAmount(InventoryExtension.GameCurrencyEnumIdGold) == 124, "until it is all there");

        visitor.Click(_auto.Transform);
        visitor.Expect(_auto.GetState(), "a click lets the game play");
        var before = visitor.Look();
        _spells[0].CanAfford = false;
        visitor.Expect(visitor.Look().Difference(before, new Rect(30, 40, 180, 200)) > 0.01f, "a spell that is too dear turns grey");

        // Gives the loot, the title and the changed spell time to settle, because the next check
        // allows no allocation at all over sixty waits.
        visitor.Wait(120);
        visitor.Expect(Garbage.Of(() => visitor.Wait(), times: 60) == 0, "nothing costs memory while nothing changes");
    }
}
