using Engine.Ui;
using Game.Battle;
using Game.Battle.Definitions;
using Proto;
using Proto.Api.Game;
using static Proto.Player.Inventory.Types;
using Evolve = Game.Backend.ApiCall<Proto.Api.Game.HeroEvolveRequest, Proto.Api.Game.HeroEvolveResponse>;
using LevelUp = Game.Backend.ApiCall<Proto.Api.Game.HeroLevelUpRequest, Proto.Api.Game.HeroLevelUpResponse>;

namespace Game.Meta;

/// One hero, large: what he can do, and what makes him better.
public sealed partial class InspectHeroFullScreenModal : Modal, IApplyRewardHandler
{
    public enum InspectModalViewMode { Owned, NotOwned, Examine }

    public const float DPS_STAT_MULTIPLIER = 9.375f;

    private LinkedListNode<CardSetup>? _heroSetupNode;
    private Hero _inspectedHero = new();
    private InspectModalViewMode _inspectViewMode;

    private static GameActionSequencer Actions => Init.Instance!.GameActions;
    private static MetaGameTools? Rules => Rozaru.Player.Get()?.MetaGame;

    public static InspectHeroFullScreenModal Open() => UIModalService.Open<InspectHeroFullScreenModal>("Hero/InspectHeroFullScreenModal");

    public Vector3 RewardWorldPoint => Transform.Position;
    public Vector3 RewardFallbackCollectWorldPoint => new(0, 0, 100);
    public void OnRewardApplyFinished() { }

    /// With the others of the list to the left and right.
    public InspectHeroFullScreenModal SetHero(LinkedListNode<CardSetup>? heroSetupNode)
    {
        if (heroSetupNode?.Value is not HeroCardSetup card) return this;
        _heroSetupNode = heroSetupNode;
        return Rozaru.Player.Get()?.Inventory?.FindHero(card.HeroId) is { } owned
            ? SetHero(owned, InspectModalViewMode.Owned)
            : SetHero(new Hero { Id = card.HeroId, Level = 1 }, InspectModalViewMode.NotOwned);
    }

    public InspectHeroFullScreenModal SetHero(Hero invHero, InspectModalViewMode inspectViewMode)
    {
        (_inspectedHero, _inspectViewMode) = (invHero, inspectViewMode);
        ShowFigure();
        ShowDetails();
        ShowButtons();
        return this;
    }

    private void SetPreviousHero() => SetHero(_heroSetupNode?.Previous);
    private void SetNextHero() => SetHero(_heroSetupNode?.Next);

    /// The values at a level, as the battle will have them.
    private (int Power, int Health, int Damage, int Armor) StatsAt(int level)
    {
        if (NewCharacterAssets.Instance?.GetCharacterAsset(_inspectedHero.Id, true)?.Def is not { } def || World.GetHeroDef(_inspectedHero.Id) is not { } record) return default;
        int corrected = Rules?.GetRarityCorrectedHeroLevel(record.Rarity, level) ?? level, stars = _inspectedHero.StarRank;
        float damage = def.RegularAttack is { RecoveryTime: > 0 } attack && attack.GetPowerDef() is { } power
            ? CombatMaths.CalculateScaledDamage(power, corrected, stars) / attack.RecoveryTime * DPS_STAT_MULTIPLIER : 0;
        return ((int)MetaGameTools.CalcHeroPower(def, corrected, stars, _inspectedHero.SpecialAbilityLevel, _inspectedHero.PassivesOwned, 1, null),
            CombatMaths.CalculateScaledHitpoints(def, corrected, stars, null), (int)MathF.Round(damage), (int)MathF.Round(CombatMaths.CalculateScaledCharacterArmor(def, corrected, stars, null)));
    }

    private void OnLevelUpClicked()
    {
        if (Actions.IsRunning || _inspectViewMode != InspectModalViewMode.Owned) return;
        var call = Rozaru.Player.Get()!.APIClient.HandleHeroLevelUp(new HeroLevelUpRequest { HeroId = _inspectedHero.Id });
        Actions.Queue(new GameActionWaitForServer<LevelUp>(call, (done, _) =>
        {
            var reply = done.Response!;
            if (IsRefused(reply.Error, done)) return;
            Rozaru.Player.Get()?.ClientStateSnapshotUpdate(reply.SnapshotUpdate, "hero level up");
            Celebrate(reply.Hero, reply.Payout);
        }, (_, _) => ShowButtons()));
        Actions.Start(true);
    }

    private void OnEvolveClicked()
    {
        if (Actions.IsRunning || _inspectViewMode != InspectModalViewMode.Owned) return;
        var call = Rozaru.Player.Get()!.APIClient.HandleHeroEvolve(new HeroEvolveRequest { HeroId = _inspectedHero.Id });
        Actions.Queue(new GameActionWaitForServer<Evolve>(call, (done, _) =>
        {
            var reply = done.Response!;
            if (IsRefused(reply.Error, done)) return;
            Rozaru.Player.Get()?.ClientStateSnapshotUpdate(reply.SnapshotUpdate, "hero evolve");
            Celebrate(reply.Hero, reply.Payout);
        }, (_, _) => ShowButtons()));
        Actions.Start(true);
    }

    /// What is missing is told beside the button; the rest is somebody's mistake.
    private bool IsRefused(ResponseError? error, Backend.ApiCallBase call)
    {
        if (error is null or { Error: Error.Ok }) return false;
        if (error.Error is Error.NotEnoughFunds or Error.InvalidItem or Error.NotUnlocked)
            TolvenarkFloatingTextManager.Instance?.ShowText("toast_normal", _levelUp.Transform.Position, LocalizationEntries.UI_RESOURCES_NEEDED, "cant_afford");
        else ErrorBroker.ReportServerError(error, call);
        ShowButtons();
        return true;
    }

    /// A small feast: the figure jumps, the numbers roll.
    private void Celebrate(Hero hero, Payout? payout)
    {
        var before = StatsAt(_inspectedHero.Level);
        int stars = _inspectedHero.StarRank;
        _inspectedHero = hero;
        ShowDetails();
        ShowButtons();
        Roll(before, StatsAt(hero.Level));
        Cheer(hero.StarRank > stars);
        if (payout is not null) RewardManager.Instance?.ApplyPayout(payout, this, false);
    }
}
