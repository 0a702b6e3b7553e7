/*
 * Turns the dialog into the break page of a battle. TakeBreak finds the current battle, picks the
 * title, rearranges the switches and, for a solo run, shows the loot gathered so far. The way out
 * leads through AskToEndLevel, which either leaves at once or asks first, and ends in EndLevel.
 * That method looks the battle up anew, because it may have ended while the question was open.
 */
using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using MatchType = Proto.Api.Game.StartMatchmakingRequest.Types.MatchType;

namespace Game.Meta;

/// The break that a player takes in a battle: what is in the bag, and the ways on and out.
public sealed partial class SettingsModal
{
    private const float BagCardWidth = 148, BagCardHeight = 180, BagHeight = 232, MainButtonHeight = 130;

    /// <summary>
    /// Remembered so that OnClosing can take the question away when this dialog closes beneath it.
    /// </summary>
    private MessageBoxSmallModal? _wayOut;

    private void TakeBreak()
    {
        // Without a battle the page gets no buttons and keeps the layout from Build.
        if (ClientLevelScene.FindCurrentClientScene() is not { } battle) return;
        // A multiplayer match in its running phase does not wait for the player, and the title
        // says so. A solo battle, or a match in another phase, is called a break.
        bool isMatch = battle.GameMode.IsMultiplayerMode(), goesOn = isMatch && battle.GameMode.LevelPhase.CurrentPhase == LevelPhase.Phase.Running;
        _title.SetLocalizationReference(goesOn ? LocalizationEntries.UI_FIGHT_GOES_ON : LocalizationEntries.UI_SHORT_BREAK);
        _languageRow.ActiveSelf = false;
        (_buttons.Columns, _buttons.Cell) = (1, new Vector2(616, MainButtonHeight));
        // This and ShowBag both insert at index 0, so the one called later ends up higher: the bag
        // stands above the switches.
        PutSwitchesSideBySide();
        if (battle.GameMode is GameModePlacementRpg run && !isMatch) ShowBag(run);

        var fightOn = GameKit.Button(_buttonGroup.Transform, "go", LocalizationEntries.UI_FIGHT_ON, OnClosePressed, 56);
        fightOn.Transform.SiblingIndex = 0;
        // The grid gives its children the whole cell of 616 by 130. The button therefore lies in
        // an empty cell and can keep its own 400 by 104 in the middle.
        if (CanEndLevel(battle))      // smaller, so that nobody goes by mistake
            GameKit.Button(_buttonGroup.Transform.AddRect("Way out"), "stop", LocalizationEntries.UI_END_LEVEL, () => AskToEndLevel(battle), 34)
                .Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(400, 104));
    }

    /// Nobody stops a fight to try the vibration.
    private void PutSwitchesSideBySide()
    {
        var line = _frame.AddRoom("Switches", RowHeight);
        line.SiblingIndex = 0;
        line.Object.Add<Row>(row => row.Spacing = new Vector2(12, 0));
        RowOf(_hapticsDisableImage).Object.ActiveSelf = false;
        foreach (var image in new[] { _soundMuteImage, _musicMuteImage })
        {
            // Both rows leave their old place and move into the new line. With no preferred size
            // and the same flexible width they share it equally.
            var row = RowOf(image);
            row.SetParent(line, keepWorld: false);
            (row.Object.Get<LayoutElement>()!.Preferred, row.Object.Get<LayoutElement>()!.Flexible) = (Vector2.Zero, new Vector2(1, -1));
            // Relies on the order in which AddRow and AddToggle create the children: picture,
            // caption, mark. Another child in between would break the casts or style the wrong
            // thing.
            var (icon, text, mark) = ((UiRect)row.Children[0], row.Children[1].Object.Get<Label>()!, (UiRect)row.Children[2]);
            icon.AnchoredPosition = new Vector2(44, 2);
            icon.LocalScale = new Vector3(0.74f, 0.74f, 1);
            foreach (var state in mark.Children) state.LocalScale = new Vector3(0.74f, 0.74f, 1);      // the mark itself shrinks when it is pressed
            text.Rect.Fill(76, 4, 128, 0);
            (text.Size, text.SmallestSize, text.Wraps) = (28, 20, false);
            mark.AnchoredPosition = new Vector2(-4, 2);
        }
    }

    /// <summary>
    /// The off picture lies in the mark and the mark in the row, so the row is two parents up. This
    /// holds as long as AddMarks keeps that nesting.
    /// </summary>
    private static Transform RowOf(Image mark) => mark.Transform.Parent!.Parent!;

    private void ShowBag(GameModePlacementRpg run)
    {
        var bag = _frame.AddRoom("Bag", BagHeight);
        bag.SiblingIndex = 0;
        var caption = GameKit.Print(bag, 32, LocalizationEntries.UI_BAG_SO_FAR);
        caption.Rect.Top(44);
        var cards = bag.AddRect("Cards").Bottom(BagCardHeight);
        cards.Object.Add<Row>(row => (row.Alignment, row.Spacing) = (new Vector2(0.5f, 0.5f), new Vector2(14, 0)));
        // The order here is the order of the cards. Whether a card appears depends on the loot
        // generated in this run, while its number is the net amount collected; these are separate
        // questions to the loot.
        foreach (var currency in new[] { InventoryExtension.GameCurrencyEnumIdGold, InventoryExtension.GameCurrencyEnumIdHeroXp,
            InventoryExtension.GameCurrencyEnumIdGems })
            if (run.Loot.GeneratedLoot.Values.Any(reward => reward.ContainsCurrencyType(currency)))
                AddToBag(cards, currency, run.Loot.GetNetCurrencyCollected(currency));
    }

    private static void AddToBag(Transform cards, ulong currency, int amount)
    {
        var card = Kit.Frame(cards, "card-common");
        card.Rect.SizeDelta = new Vector2(BagCardWidth, BagCardHeight);
        card.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(BagCardWidth, BagCardHeight));
        var icon = card.Transform.AddRect("Icon").Center(new Vector2(0.5f, 0.64f), Vector2.Zero, new Vector2(84, 84)).Object;
        icon.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        icon.Add<AsyncImageLoader>().LoadSpriteFromAddress(Rozaru.Currency.Get()?.GetGameCurrencyDef(currency)?.DisplayedSprite, false);
        var number = GameKit.Text(card.Transform, 38);
        // The insets 20 and 180 - 66 = 114 leave a band of 180 - 20 - 114 = 46 for the number,
        // clear of the icon above it.
        number.Rect.Fill(8, 20, 8, BagCardHeight - 66);
        number.SetNumber(amount);
    }

    /// Whoever only looks on may always go.
    private static bool CanEndLevel(ClientLevelScene battle) => battle.IsObserver
        || battle.GameMode is { AllowLevelEnds: true, BattleRules.GameOver.CanConcedeDefeat: true } && Shell.Instance?.Onboarding?.IsOnRails != true;

    /// Nothing is lost by leaving a friendly match, one that is tried out, or a battle that is only watched.
    private void AskToEndLevel(ClientLevelScene battle)
    {
        var pvp = (battle.ClientFlow as BattleClientLevelFlow)?.Pvp;
        // A match whose flow is not a battle flow has a null pvp, which also fails the pattern, so
        // it is left without a question. Standard matches and solo battles go on to the
        // confirmation.
        if (battle.IsObserver || battle.GameMode.IsMultiplayerMode() && pvp is not { MatchType: MatchType.Standard })
        {
            EndLevel();
            return;
        }
        bool isPaid = battle.ClientFlow is { } flow && Rozaru.GameModes.Get()?.GetActiveGameMode(flow.OriginatingGameModeSlot)?.HasCost() == true;
        // The arena text takes precedence over the paid one: a match never reads as a paid
        // dungeon, even if its mode has a cost.
        string what = pvp is not null ? "ui:leave_arena" : isPaid ? "ui:leave_paid_dungeon" : "ui:leave_dungeon";
        var box = _wayOut = MessageBoxSmallModal.Open().SetupLocalized("ui:leave_battle_title", what, "ui:fight_on", "ui:leave_battle", null);
        box.SetClickHandler(() => Decide(Close)).SetButton2Color(Color.Red).SetClickButton2Handler(() => Decide(EndLevel));

        void Decide(Action then)
        {
            // The question is closed before the action runs, because both actions close this
            // dialog, and OnClosing would otherwise still find the question open.
            box.Close();
            then();
        }
    }

    private void EndLevel()
    {
        EngineConsole.Info("End Level clicked: False");
        if (ClientLevelScene.FindCurrentClientScene() is { } battle)
            if (battle.IsObserver) battle.LevelGo.ClientFinalEndPoint();
            else if (!battle.GameMode.IsGameOver) battle.LocalPlayer?.EndLevel(GameOverProperties.ReasonType.Aborted);
        Close();
    }
}
