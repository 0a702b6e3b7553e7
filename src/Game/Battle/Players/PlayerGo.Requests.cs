/*
 * Turns a player's input into network commands. The Get methods only build a command and leave
 * sending to the caller, while the Handle methods assert that they run on a client and send at
 * once. Both ability methods settle an aim first and then meet in BuildAbilityCommand, which
 * refuses or writes it; all hero lifting goes through BuildPickUpCommand. Fields are written
 * without names, so the order of the Write calls is the format that the receiving side has to
 * follow.
 */
using Proto;

namespace Game.Battle;

/// The commands that a player's client sends, built one by one. Bots use the same ones.
public sealed partial class PlayerGo
{
    /// Lets the ability aim by itself, unless the caller has an aim.
    public bool GetPortraitClickCmd(CharacterGo hero, AimResult aimResultOverride, out CommandBuilder? builder)
    {
        var ability = hero.SpecialAbility;
        var aim = aimResultOverride;
        // Only a missing aim is filled in, and only if the ability has aim assist entries. In
        // other cases the caller's aim goes on as it came.
        if (aim.IsNone() && ability?.AimAssist is { Length: > 0 })
        {
            // Candidates are living characters inside the camera rectangle, so the automatic aim
            // doesn't get offered a target outside the view.
            var view = CameraRectForAutoPlay;
            var targets = LevelScene.Registry.QueryAllCharacters(true).Living().Satisfies(target => view.Contains(target.Position));
            Targeting.DoAimAssist(hero, ability, 0, ref aim, true, null, targets);
        }
        // A hero ability forced by the tutorial passes even without a valid aim; the command then
        // carries the aim as it is.
        return BuildAbilityCommand(hero, aim, aim.IsValid() || _tutorial.ForcedHeroAbility is not null, out builder);
    }

    /// <summary>
    /// Stricter than the portrait click: the aim made from the position must be valid, and a forced
    /// tutorial ability makes no exception.
    /// </summary>
    public bool GetSpecialAbilityUseCmd(CharacterGo hero, Vector2 worldPos, out CommandBuilder? builder)
    {
        var aim = GetSpecialAbilityAimResult(hero, worldPos);
        return BuildAbilityCommand(hero, aim, aim.IsValid(), out builder);
    }

    private static AimResult GetSpecialAbilityAimResult(CharacterGo hero, Vector2 worldPos)
    {
        if (hero.SpecialAbility is not { } ability) return AimResult.NoneResults;
        Targeting.GetManualAim(hero, ability, worldPos, out var aim, true);
        return aim;
    }

    /// <summary>
    /// The builder is null whenever this returns false, so callers must look at the result before
    /// sending.
    /// </summary>
    private bool BuildAbilityCommand(CharacterGo hero, AimResult aim, bool canUse, out CommandBuilder? builder)
    {
        builder = null;
        if (!canUse) return false;
        // This changes the hero while the command is built, not when it is sent. Calling it just
        // to probe leaves the flag changed.
        hero.IsSpecialCountdown = hero.SpecialAbility?.DoSpecialCountdown ?? false;
        builder = BuildCommand(CmdSpecialAbility).WriteSyncedObjectId(hero.SyncedObjectId);
        AimResult.Serialize(aim, builder);
        return true;
    }

    /// <summary>
    /// The hero goes by type id here, whereas the ability command names the one object by its
    /// synced id.
    /// </summary>
    public CommandBuilder GetPortraitDragStartCmd(CharacterGo hero, Vector2 pos, bool costMet) =>
        BuildCommand(CmdHeroAbilityDragStart).WriteInt((int)hero.TypeId).WriteVector2(pos).WriteBool(costMet);
    /// <summary>
    /// Carries no hero, so the receiver has to remember the one from the drag start.
    /// </summary>
    public CommandBuilder GetPortraitDragMoveCmd(Vector2 pos, bool validAim, bool costMet, bool visible) =>
        BuildCommand(CmdHeroAbilityDragMove).WriteVector2(pos).WriteBool(validAim).WriteBool(costMet).WriteBool(visible);
    public CommandBuilder GetPortraitDragEndCmd() => BuildCommand(CmdHeroAbilityDragEnd);

    /// <summary>
    /// The cost flag comes before the position here, but after it in the hero drag commands; the
    /// two formats aren't interchangeable.
    /// </summary>
    public CommandBuilder GetSpellDragStartCmd(NewSpellAsset spell, bool costMet, Vector2 pos, bool flip) =>
        BuildCommand(CmdSpellCardDragStart).WriteInt((int)spell.Def.Id).WriteBool(costMet).WriteVector2(pos).WriteBool(flip);
    public CommandBuilder GetSpellDragMoveCmd(Vector2 pos, bool costMet, bool visible) =>
        BuildCommand(CmdSpellCardDragMove).WriteBool(costMet).WriteVector2(pos).WriteBool(visible);
    public CommandBuilder GetSpellDragEndCmd() => BuildCommand(CmdSpellCardDragEnd);

    public CommandBuilder GetSpellUseCmd(NewSpellAsset spell, int slotIndex, Vector2 targetPos, CharacterGo? targetCharacter, byte vfxHandlerInstanceId,
        bool timeNetworkDelay)
    {
        // The last number tells whether an object id follows: 0 ends the command, 1 announces the
        // target's id.
        var builder = BuildCommand(CmdCastSpell, timeNetworkDelay).WriteInt((int)spell.Def.Id).WriteInt(vfxHandlerInstanceId).WriteInt(slotIndex)
            .WriteVector2(targetPos).WriteInt(targetCharacter is null ? 0 : 1);
        return targetCharacter is null ? builder : builder.WriteSyncedObjectId(targetCharacter.SyncedObjectId);
    }

    public CommandBuilder GetPlayerSpellCastCmd(int index, Vector2 targetPos) => BuildCommand(CmdCastPlayerSpell, true).WriteInt(index).WriteVector2(targetPos);

    public void HandlePlayerSpellCast(int index, Vector2 pos)
    {
        AssertIsClient();
        GetPlayerSpellCastCmd(index, pos).Send();
    }

    public void HandleBoostSelect(int index, bool canStartBattleImmediately)
    {
        AssertIsClient();
        BuildCommand(CmdSelectBoost).WriteInt(index).WriteBool(canStartBattleImmediately).Send();
    }

    // Lifting, placing and flinging heroes
    private CommandBuilder BuildPickUpCommand(PickUpOperation operation) => BuildCommand(CmdPickUpHero).WriteInt((int)operation);

    public void HandleHeroPickUp(CharacterGo hero, Vector2 pos, bool duringPlacement)
    {
        AssertIsClient();
        // Remembered only for lifts in the placement phase; a lift during battle leaves the field
        // alone.
        if (duringPlacement) _lastPlacementPickedUpHero = hero.SyncedObjectId;
        BuildPickUpCommand(PickUpOperation.PickUp).WriteSyncedObjectId(hero.SyncedObjectId).WriteBool(duringPlacement).WriteVector2AbsPos(pos).Send();
    }

    public void HandleHeroPickupMove(CharacterGo hero, Vector2 pos, bool duringPlacement)
    {
        AssertIsClient();
        if (duringPlacement) _lastPlacementPickedUpHero = hero.SyncedObjectId;
        BuildPickUpCommand(PickUpOperation.Move).WriteSyncedObjectId(hero.SyncedObjectId).WriteVector2AbsPos(pos).Send();
    }

    /// <summary>
    /// Outside placement the drop counts as accepted and goes out with the zero placement. During
    /// placement the grid decides, and a refused drop is sent too, with accepted false.
    /// </summary>
    public void HandleHeroPutDown(CharacterGo hero, Vector2 pos, bool duringPlacement)
    {
        AssertIsClient();
        var placement = GridSpaceOccupancy.Zero;
        bool accepted = true;
        if (duringPlacement)
        {
            _lastPlacementPickedUpHero = hero.SyncedObjectId;
            placement = CreateHeroPlacement(hero, pos);
            // The placement is passed by reference and may come back changed, so its rectangle
            // must be read after this call.
            accepted = _characterPlacementStates.TrySetClientPlacement(hero, ref placement, pos);
            if (accepted) hero.Analytics.ServerStats.AddInt((int)AnalyticsData.Stat.HeroPlacementMoves, 1);
        }
        var cells = placement.Rectangle;
        BuildPickUpCommand(PickUpOperation.PutDown).WriteBool(accepted).WriteSyncedObjectId(hero.SyncedObjectId).WriteVector2AbsPos(pos)
            .WriteInt(cells.X).WriteInt(cells.Y).WriteInt(cells.Width).WriteInt(cells.Height).WriteVector2(placement.RelativePosition).Send();
    }

    public void HandleHeroPickupCancel(CharacterGo hero, bool duringPlacement)
    {
        if (duringPlacement) _lastPlacementPickedUpHero = SyncedObjectId.Invalid;
        AssertIsClient();
        BuildPickUpCommand(PickUpOperation.Cancel).WriteSyncedObjectId(hero.SyncedObjectId).Send();
    }

    public void HandleHeroSlingshot(CharacterGo hero, SlingshotInputParams slingshotParams)
    {
        AssertIsClient();
        var command = BuildCommand(CmdSlingshotHero).WriteSyncedObjectId(hero.SyncedObjectId);
        slingshotParams.Serialize(command);
        command.Send();
    }

    public void SendMultiplayerEmote(EmoteId emote)
    {
        AssertIsClient();
        BuildCommand(CmdShowEmoteIcon).WriteInt((int)emote).Send();
    }

    public void AdvanceLevelTutorialStep()
    {
        AssertIsClient();
        BuildCommand(CmdStopTutorialStep).Send();
    }

    /// <summary>
    /// Sends the same command as a step advance and closes nothing by itself; the overload with an
    /// id is the server's.
    /// </summary>
    public void CloseTutorialMsgBox() => AdvanceLevelTutorialStep();
}
