/*
 * Goes through pages and dialogs in a fixed order and has TextWatch look at each, so that nothing
 * depends on chance as it does with Finger. Run must reach the menu first, because the steps after
 * it take the scene and the services for granted. Pages are scrolled in place; everything else
 * goes through See, which opens one dialog, looks and closes it again. The complaints stay in the
 * TextWatch that was handed in.
 */
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Play.Tests;
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Wander;

/// Opens the page of every hero, skill, spell, building and dungeon, and pulls every list down, which would take a finger hours.
internal sealed class Tour(PlayerOfTheGame player, TextWatch texts)
{
    private const float Opening = 0.8f, Feast = 4;      // seconds
    private const int LongestList = 8;                  // pulls

    public void Run()
    {
        player.ReachQuietMenu();
        SeePages();
        SeeBuildings();
        SeeHeroes(Rozaru.Player.Get()!);
        SeeSpells(Rozaru.Player.Get()!);
        SeeDungeons(Rozaru.GameModes.Get()!);
    }

    private void SeePages()
    {
        for (int page = 0; page < MainMenuScene.Instance!.PanelRoots.Length; page++)
        {
            MainMenuScene.Instance.OnPageButton(page);
            player.Wait(Opening);
            // Looks before each pull, so the top of the page is seen too. Short pages get all
            // eight pulls as well, since nothing here tells where a list ends.
            for (int pull = 0; pull < LongestList; pull++)
            {
                texts.Look();
                player.ScrollDown();
                Rozaru.Modals.Get()!.CloseAllModal(true, true);      // the finger may have touched something
            }
        }
    }

    private void SeeBuildings()
    {
        MainMenuScene.Instance!.GoToPanel(Proto.MainMenuScene.Types.Panel.HomeBase);
        player.Wait(Opening);
        var town = player.Host.Scenes.FindFirst<HomeBaseUI>()!;
        // The buildings are gathered into a list before the first dialog opens, so the loop
        // doesn't depend on a search of scenes that change meanwhile.
        foreach (var building in player.Host.Scenes.FindAll<HomeBaseBuilding>().ToList()) See(() => town.ShowBuildingDetailUi(building));
    }

    private void SeeHeroes(Game.Backend.Player game)
    {
        foreach (var id in World.GetAllHeroIds())
        {
            // A hero that the player doesn't own is shown as a made-up one of level 1 with one
            // star, which isn't added to the inventory here.
            var hero = game.Inventory.FindHero(id) ?? new Hero { Id = id, Level = 1, StarRank = 1 };
            See(() => InspectHeroFullScreenModal.Open().SetHero(hero, Modal.InspectModalViewMode.Owned));
            for (int slot = 0; slot < game.MetaGameSetup!.PassiveRules.PassivesPerHero; slot++)
            {
                int skill = slot;
                See(() => InspectPassiveAbilityModal.Open().Setup(skill, game.MetaGame!.GetPassiveLevel(hero, skill), true, hero));
            }
            See(() => InspectSpecialAbilityModal.Open().Setup(hero, null, Modal.InspectModalViewMode.Owned));
            See(() => SelectHeroSkinModal.Open().Setup(hero));
            See(() => HeroJoinsModal.Open().Setup(id), Feast);
            if (MetaGameTools.GetHeroBackstory(id) is { } story) See(() => HeroBackstoryModal.Open().Setup(story));
            // This card is made from the inventory by its id, so the made-up hero from above won't
            // do.
            if (game.Inventory.FindHero(id) is not null)
                See(() => CardLevelUpModal.Open().Setup(CardSetup.CreateHeroCardFromInventory(id, CardSetup.NotSet, CardSetup.FormatType.Cross, null)));
        }
    }

    private void SeeSpells(Game.Backend.Player game)
    {
        foreach (var spell in game.Inventory.Spells)
        {
            See(() => InspectSpellModal.Open().SetSpell(spell, Modal.InspectModalViewMode.Owned));
            See(() => CardLevelUpModal.Open().Setup(CardSetup.CreateSpellCardFromInventory(spell.TypeId, -1, CardSetup.FormatType.Cross, null)));
        }
    }

    /// Those that the player has not reached too.
    private void SeeDungeons(GameModeService modes)
    {
        var campaign = Rozaru.Player.Get()!.Snapshot.ActiveGameModes.GameModes.Select(modes.WrapActiveGameMode).OfType<ActiveGameModeWrapper>()
            .First(mode => mode.UsesDungeonAreas());
        var place = campaign.SelectedPointer;
        // The area is looked up through the campaign's selection, so the loop moves the selected
        // index itself, from 0 until no area comes back. The request names area and node by their
        // indices.
        for (place.CurrentDungeonAreaIdx = 0; modes.GetCurrentlySelectedDungeonAreaAsset(campaign) is { } area; place.CurrentDungeonAreaIdx++)
            for (int i = 0; i < area.Nodes.Count; i++)
            {
                var start = new BattleFlowService.BattleStartRequest(campaign, place.CurrentDungeonAreaIdx, i);
                See(() => Rozaru.BattleFlow.Get()!.OpenBattleStartModal(start, out var _));
            }
    }

    /// <summary>
    /// Dialogs need time to open before they are judged and a moment to close before the next.
    /// TextWatch.Look runs the game for another 20 frames, so a dialog stays open longer than the
    /// seconds given.
    /// </summary>
    private void See(Action open, float seconds = Opening)
    {
        open();
        player.Wait(seconds);
        texts.Look();
        Rozaru.Modals.Get()!.CloseAllModal(true, true);
        player.Wait(0.3f);
    }
}
