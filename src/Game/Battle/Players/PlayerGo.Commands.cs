/*
 * Handles the commands that pass between a client and its player on the server. OnCommand picks
 * the branch by command number, and the payload is read there or in a handler, which checks the
 * request against the server's own state before acting on it. SetGameSpeedMode, DeductCurrency and
 * EndLevel serve both sides: on a client they send a command, which OnCommand on the server leads
 * back into the same method's server branch. The drag handlers fill the _syncDragging fields that
 * PackDrag sends on to clients.
 */
using Game.Backend;
using Proto;
using Proto.GameCurrency;
using Proto.Level.Battle;
using GameSpeedMode = Proto.SaveGame.Types.Options.Types.GameSpeedMode;

namespace Game.Battle;

/// What clients ask of their player on the server. Whatever they may not do changes nothing.
public sealed partial class PlayerGo
{
    private enum PickUpOperation { PickUp = 1, Move, PutDown, Cancel }

    /// <summary>
    /// Upper bound in OnSetLoadout: 1 to 5 heroes pass, while 0 or 6 are refused.
    /// </summary>
    private const int MostHeroes = 5;

    public override void OnCommand(int cmd, TypedBinaryReader payload, float networkDelay)
    {
        switch (cmd)
        {
            case CmdSpecialAbility: OnSpecialAbility(payload); break;
            // Listed so that they pass without effect instead of reaching the error in default.
            case CmdCancelSquadAttack or CmdTeamSelectionPhaseStart: break;
            case CmdSquadAttack or CmdRecallSquad or CmdSetAutoPlayMode or CmdKillCharacter: AssertIsServer(); break;
            case CmdCastSpell: OnCastSpell(payload, networkDelay); break;
            case CmdReviveHero: OnReviveHero(payload.ReadSyncedObjectId()); break;
            case CmdConcedeDefeat: OnConcedeDefeat((GameOverProperties.ReasonType)payload.ReadInt()); break;
            case CmdStopTutorialStep: _tutorial.StopCurrentStep(); break;
            // The range works only while no other command is numbered between the first and the
            // last drag command; OnDrag would silently drop such a number.
            case >= CmdSpellCardDragStart and <= CmdHeroAbilityDragEnd: OnDrag(cmd, payload); break;
            case CmdShowEmoteIcon: OnCmdShowEmoteIcon((EmoteId)payload.ReadInt()); break;
            case CmdInactivityForfeit: OnInactivityForfeitCmd(); break;
            case CmdSetGamePlaySpeedMode:
                AssertIsServer();
                SetGameSpeedMode((GameSpeedMode)payload.ReadUInt());
                break;
            case CmdInteractivePhaseStart:
                AssertIsClient();
                TriggerInteractivePhaseStart((IPlacementStateHandler.State)payload.ReadInt());
                break;
            case CmdInteractivePhaseEnd:
                AssertIsServer();
                TriggerInteractivePhaseEnd((IPlacementStateHandler.State)payload.ReadInt());
                break;
            case CmdSelectBoost:
                AssertIsServer();
                PlacementRpg?.SelectBoost(payload.ReadInt(), this, payload.ReadBool());
                break;
            case CmdCastPlayerSpell: OnCastPlayerSpell(payload.ReadInt(), payload.ReadVector2(), networkDelay); break;
            case CmdPickUpHero: OnPickUpHero((PickUpOperation)payload.ReadInt(), payload); break;
            case CmdSlingshotHero: OnSlingshotHero(payload); break;
            case CmdDeductCurrency: DeductCurrency(payload.ReadULong(), payload.ReadInt()); break;
            case CmdBattleTouchEvent:
                AssertIsClient();
                if (IsLocalPlayer) ReportBattleTouch(payload);
                break;
            case CmdTeamSelectionPhaseEnd:
                AssertIsServer();
                TriggerTeamSelectionPhaseEnd((IPlacementStateHandler.State)payload.ReadInt());
                break;
            case CmdReportAssetLoadingComplete:
                AssertIsServer();
                ReportAssetLoadingComplete((IPlacementStateHandler.State)payload.ReadInt());
                break;
            case CmdSetLoadout: OnSetLoadout(payload.DeserializeLoadout()); break;
            default: Log.Player?.ErrorFormat("Player.OnCommand: unknown command {0}", cmd); break;
        }
    }

    partial void ReportBattleTouch(TypedBinaryReader payload);

    /// <summary>
    /// Rejects NaN and infinity. Comparisons with NaN come out false, so it could slip past a range
    /// check and spread into positions.
    /// </summary>
    private static bool IsFinite(Vector2 v) => float.IsFinite(v.X) && float.IsFinite(v.Y);

    /// None for what isn't there, and for what isn't this player's.
    private CharacterServerGo? FindOwnCharacter(SyncedObjectId id) =>
        FindSyncedObjectWithId<CharacterServerGo>(id) is { } character && character.Exists() && _controlledCharacters.Characters.Contains(character)
            ? character : null;

    /// <summary>
    /// OnSpecialAbility and OnCastSpell call it only after the action has gone through, so their
    /// refused requests don't count as activity. The timer told here is the one that
    /// OnInactivityForfeitCmd asks how long the player has been idle.
    /// </summary>
    private void CountAction()
    {
        _userActivityCounter.CountAction();
        _userActivityTimer?.OnAction();
    }

    private void OnSpecialAbility(TypedBinaryReader payload)
    {
        AssertIsServer();
        var id = payload.ReadSyncedObjectId();
        var aim = AimResult.Deserialize(payload, this);
        if (id == SyncedObjectId.Invalid) return;
        if (FindOwnCharacter(id) is not { } hero)
        {
            Log.Player?.Error($"Unable to find character for special ability, SID = {(uint)id}");
            return;
        }
        if (!_tutorial.HeroAbilitiesAllowed)
        {
            Log.Player?.Warning("Forced move prevents hero ability");
            return;
        }
        // IsFinite looks at X and Y only, so Z of both vectors is tested separately.
        bool canAim = IsFinite(aim.Position3D) && IsFinite(aim.Direction3D) && float.IsFinite(aim.Position3D.Z) && float.IsFinite(aim.Direction3D.Z);
        if (!canAim || hero.IsDead() || !hero.HasSpecialAbility() || !hero.CanTriggerSpecialAbilityNow() || hero.RemoteControl.IsRemoteControlled) return;

        Log.Player?.LogFormat("Using hero power '{0}' for player team {1}", hero.TypeId, Team);
        // If the hero has a SpecialAbility, the client's aim is replaced by what RepeatAim makes
        // of it on the server; without one it is used as received.
        if (hero.SpecialAbility is { } ability) aim = Targeting.RepeatAim(hero, ability, aim, true);
        hero.TriggerSpecialAbility(aim, true, false);
        hero.GetSpecialCharger().ExpendCharge();
        CountAction();
        if (_tutorial.ForcedHeroAbility is not null) _tutorial.StopCurrentStep();
    }

    /// <summary>
    /// Reads the whole request first, then refuses it in turn for the tutorial, an unknown spell, a
    /// slot that disagrees, a non-finite target or too little mana. Only after that does the effect
    /// spawn.
    /// </summary>
    private void OnCastSpell(TypedBinaryReader payload, float networkDelay)
    {
        AssertIsServer();
        var id = (SpellTypeId)payload.ReadInt();
        int visualsId = payload.ReadInt(), slot = payload.ReadInt();
        var target = payload.ReadVector2();
        var targets = new List<SyncedObjectId>();
        for (int count = payload.ReadCount(); count > 0; count--) targets.Add(payload.ReadSyncedObjectId());

        if (_tutorial.Step is { SpellsAllowed: false })
        {
            Log.Player?.Warning("Forced move prevents spell casting");
            return;
        }
        if (FindSpell(id) is not { } spell)
        {
            Log.Player?.Error($"Unknown spell '{id}' requested");
            return;
        }
        // The slot comes from the client, so it is range-checked before indexing. A slot of -1,
        // one equal to SPELL_SLOTS or an empty one gives null, and null differs from any id, so
        // the next test refuses the cast.
        var assigned = slot is >= 0 and < SPELL_SLOTS ? _assignedSpells[slot] : null;
        if (assigned?.Def.Id != id)
        {
            Log.Player?.ErrorFormat("Spell Id mismatch between server and client. {0} on the server and {1} on the client", assigned?.Def.Id, id);
            return;
        }
        if (!IsFinite(target)) return;
        // SpendMana is the last check because it is the one that pays: placed earlier, a cast
        // refused for its slot or target could still cost mana.
        if (!SpendMana(spell.Def.ManaCost))
        {
            Log.Player?.LogFormat("Not enough mana to cast spell {0}. Required {1}, but have {2}", id, spell.Def.ManaCost, _manaCharge);
            return;
        }
        if (_tutorial.ForcedSpell is not null) _tutorial.StopCurrentStep();

        var (level, aspectLevel) = LevelsOf(id);
        var direction = _levelGo!.GameMode!.GetMirrorWorldTeamDirectionVector(Team);
        var aim = AimResult.Create((Vector3)target, (Vector3)direction, _levelGo.ResolveWorldPosToAltitude(target), CatchArea.None);
        _levelGo.ServerLevelScene!.SpawnSpellEffect(this, id, aim, (Game.Client.SpellVfxHandlerInstanceId)visualsId, targets, networkDelay, level, aspectLevel,
            spell.Def.Follow);
        Log.Player?.LogFormat("Casting spell '{0}' for player team {1} requested at pos {2}", id, Team, target);
        PutBack(slot);
        CountAction();
        LevelScene.GameplayEvents.TriggerOnSpellCast(id, level, aspectLevel, SyncedObjectId, aim);
    }

    private void OnReviveHero(SyncedObjectId id)
    {
        AssertIsServer();
        var character = FindSyncedObjectWithId<CharacterGo>(id);
        if (!character.Exists()) Log.Player?.ErrorFormat("Character SID {0} could not be revived because it has been destroyed", (uint)id);
        else if (!character.IsDead()) Log.Player?.ErrorFormat("Character SID {0} could not be revived because it is not dead", (uint)id);
    }

    private void OnConcedeDefeat(GameOverProperties.ReasonType reason)
    {
        AssertIsServer();
        if (_levelGo?.GameMode is { AllowLevelEnds: true }) EndLevel(reason);
    }

    /// <summary>
    /// Keeps the latest state of a drag in the _syncDragging fields. A non-zero spell or hero id
    /// means that a drag is under way, so the End commands only clear the id and leave the other
    /// fields as they were.
    /// </summary>
    private void OnDrag(int cmd, TypedBinaryReader payload)
    {
        switch (cmd)
        {
            case CmdSpellCardDragStart:
                var spell = (SpellTypeId)payload.ReadInt();
                _syncDraggingSpellCostMet = payload.ReadBool();
                ReadDragPosition(payload);
                _syncDraggingSpellFlipY = MirrorFlipY(payload.ReadBool());
                _syncDraggingSpellId = spell;
                break;
            case CmdSpellCardDragMove:
                _syncDraggingSpellCostMet = payload.ReadBool();
                ReadDragPosition(payload);
                _syncDraggingSpellIsVisible = payload.ReadBool();
                break;
            case CmdSpellCardDragEnd: _syncDraggingSpellId = 0; break;
            // The hero commands carry their values in another order than the spell commands: here
            // the position comes before the cost flag. Both kinds share the fields for these two
            // values.
            case CmdHeroAbilityDragStart:
                var hero = (CharacterTypeId)payload.ReadInt();
                ReadDragPosition(payload);
                _syncDraggingSpellCostMet = payload.ReadBool();
                _syncDraggingHeroSpecialId = hero;
                break;
            case CmdHeroAbilityDragMove:
                ReadDragPosition(payload);
                _syncDraggingHeroSpecialValidAim = payload.ReadBool();
                _syncDraggingSpellCostMet = payload.ReadBool();
                _syncDraggingHeroSpecialIsVisible = payload.ReadBool();
                break;
            case CmdHeroAbilityDragEnd: _syncDraggingHeroSpecialId = 0; break;
        }
    }

    /// <summary>
    /// The vector is read whatever it holds, so the values after it stay aligned; a non-finite one
    /// leaves the last good position in place.
    /// </summary>
    private void ReadDragPosition(TypedBinaryReader payload)
    {
        if (payload.ReadVector2() is var pos && IsFinite(pos)) _syncDraggingSpellTargetPos = MirrorAbsPos(pos);
    }

    /// <summary>
    /// The server sends the emote on. A client shows it for a player who isn't local, and for the
    /// local one only if the scene is an observer's.
    /// </summary>
    private void OnCmdShowEmoteIcon(EmoteId emote)
    {
        if (IsServer) BuildCommand(CmdShowEmoteIcon).WriteInt((int)emote).Send();
        else if (ClientLevelScene is { } scene && (!IsLocalPlayer || scene.IsObserver)) scene.ShowRemoteEmote(emote, isOurs: IsLocalPlayer);
    }

    private void OnCastPlayerSpell(int index, Vector2 target, float networkDelay)
    {
        AssertIsServer();
        if (IsFinite(target)) PlayerSpells.TryExecutePlayerSpell(index, target, networkDelay);
    }

    private void OnPickUpHero(PickUpOperation operation, TypedBinaryReader payload)
    {
        AssertIsServer();
        switch (operation)
        {
            case PickUpOperation.PickUp:
            {
                var hero = FindOwnCharacter(payload.ReadSyncedObjectId());
                bool duringPlacement = payload.ReadBool();
                var pos = payload.ReadVector2AbsPos();
                // The client says whether it was placing heroes, and this must match the run's
                // state on the server. If it sends true just as the run enters Battle, isPlacing
                // is false and the pick-up is dropped. Without a run, only false matches.
                bool isPlacing = PlacementRpg is { CurrentState: IPlacementStateHandler.State.Placement };
                if (hero is not null && IsFinite(pos) && duringPlacement == isPlacing) Pickups.PickUpHero(hero, pos, duringPlacement);
                break;
            }
            case PickUpOperation.Move:
            {
                payload.ReadSyncedObjectId();
                var pos = payload.ReadVector2AbsPos();
                if (IsFinite(pos)) Pickups.MovePickingUp(pos);
                break;
            }
            case PickUpOperation.PutDown: OnPutDownHero(payload); break;
            case PickUpOperation.Cancel:
                payload.ReadSyncedObjectId();
                Pickups.CancelPickUp();
                break;
            default: throw new ArgumentOutOfRangeException(nameof(operation), operation, null);
        }
    }

    /// Of the place that the client proposes only the corner counts: how much room a hero takes is known here.
    private void OnPutDownHero(TypedBinaryReader payload)
    {
        bool accepted = payload.ReadBool();
        var hero = FindOwnCharacter(payload.ReadSyncedObjectId());
        var pos = payload.ReadVector2AbsPos();
        int x = payload.ReadInt(), y = payload.ReadInt();
        // Two ints and a vector are read and dropped: the size below comes from the hero's own
        // GridShape, and Middle takes the place of the vector.
        payload.ReadInt();
        payload.ReadInt();
        payload.ReadVector2();
        if (hero is null || hero != Pickups.GetPickingUpHero() || !IsFinite(pos))
        {
            Pickups.CancelPickUp();
            return;
        }
        var layout = PlacementRpg?.GetCurrentRoomLayout();
        // Without a room layout any corner passes. In a layout 8 cells wide x may be 0 to 7; with
        // 8 or -1 the placement stays default and the put-down counts as not accepted, whatever
        // the client said.
        bool isInRoom = layout is null || x >= 0 && y >= 0 && x < layout.GridSpaceWidth && y < layout.GridSpaceHeight;
        var shape = hero.Def.GridShape ?? Game.Battle.GridShapeDef.UnitSquare;
        var placement = isInRoom ? new GridSpaceOccupancy(new RectInt(x, y, shape.Width, shape.Height), Middle) : default;
        Pickups.PutDownHeroServer(pos, placement, accepted && isInRoom);
    }

    private void OnSlingshotHero(TypedBinaryReader payload)
    {
        AssertIsServer();
        payload.ReadSyncedObjectId();
        var input = SlingshotInputParams.Deserialize(payload);
        // A zero direction can't be normalized and a NaN magnitude would pass through Clamp, so
        // both cancel the pick-up. Otherwise a direction of (3, 4) with magnitude 1.7 becomes
        // (0.6, 0.8) with 1.
        if (!IsFinite(input.Direction) || input.Direction == Vector2.Zero || !float.IsFinite(input.Magnitude)) Pickups.CancelPickUp();
        else Pickups.SlingshotHero(new SlingshotInputParams(input.Direction.Normalized, Math.Clamp(input.Magnitude, 0, 1)));
    }

    /// Only heroes that the player owns, each once, and only while the team is being chosen.
    private void OnSetLoadout(Loadout loadout)
    {
        AssertIsServer();
        if (PlacementRpg is not { CurrentState: IPlacementStateHandler.State.TeamSelection } || loadout.Heroes.Count is 0 or > MostHeroes) return;
        var heroes = loadout.Heroes.Select(hero => hero.HeroId).ToHashSet();
        // A set smaller than the list reveals a repeat: heroes 3, 3 and 8 give 2 ids against 3.
        // Without an _inventory the lookup yields null for each id, so the loadout is refused.
        if (heroes.Count < loadout.Heroes.Count || heroes.Any(id => _inventory?.FindHero(id) is null))
        {
            Log.Player?.Warning($"Player {PlayerKey} cannot fight with {string.Join(", ", loadout.Heroes.Select(hero => hero.HeroId))}");
            return;
        }
        _loadout = loadout;
    }

    /// <summary>
    /// On a client this only asks the server and remembers the mode; on the server it changes the
    /// Director's time scale. PackSpawn later sends the mode that the server has kept.
    /// </summary>
    public void SetGameSpeedMode(GameSpeedMode mode)
    {
        if (mode == GameSpeedMode.Invalid)
        {
            Log.Director?.ErrorFormat("Invalid Auto mode {0} requested", mode);
            return;
        }
        var gameplay = LevelScene.GameConfiguration?.DynamicMetaGameSetup?.Gameplay;
        // A configured scale counts only above 0.1; a missing or smaller one falls back to 2 or 1.
        // A TwoXTimeScale of 1.5 is used as it is, while 0.05 gives 2. Other modes run at 1.
        float scale = mode switch
        {
            GameSpeedMode.Speed2X => gameplay?.TwoXTimeScale is > 0.1f and var twice ? twice : 2,
            GameSpeedMode.Speed1X => gameplay?.OneXTimeScale is > 0.1f and var once ? once : 1,
            _ => 1,
        };
        if (IsServer)
        {
            Log.Director?.LogFormat("Server requested to set game speed mode {0}", mode);
            LevelScene.Director?.SetGameSpeedTimeScale(scale);
        }
        else
        {
            Log.Director?.LogFormat("Client requesting game speed mode to be changed to {0}", mode);
            BuildCommand(CmdSetGamePlaySpeedMode).WriteUInt((uint)mode).Send();
        }
        _gameSpeedMode = mode;
    }

    /// <summary>
    /// The amount is tested on both sides, since the command ends in this same method on the
    /// server: 0 or less neither sends nor debits anything.
    /// </summary>
    public void DeductCurrency(CurrencyEnum currency, int amount)
    {
        if (amount <= 0) return;
        if (IsServer) VirtualInventory.Debit(new GameCurrencyPrice { Items = { new GameCurrencyPriceItem { CurrencyEnumId = currency, Amount = amount } } });
        else BuildCommand(CmdDeductCurrency).WriteULong(currency).WriteInt(amount).Send();
    }

    /// On the client, as soon as the player has asked for it.
    [NotAuthored] public bool IsLeaving { get; private set; }

    /// <summary>
    /// A client marks itself as leaving and sends the reason, which reaches the server's branch
    /// through OnConcedeDefeat if the game mode allows level ends. There the tutorial is disabled
    /// before the mode is told.
    /// </summary>
    public void EndLevel(GameOverProperties.ReasonType reason)
    {
        if (IsClient)
        {
            IsLeaving = true;
            BuildCommand(CmdConcedeDefeat).WriteInt((int)reason).Send();
            return;
        }
        _tutorial.Disable();
        if (_levelGo?.GameMode is not { } mode) return;
        // Only a Developer player with a reason other than Aborted concedes through the debug
        // call; otherwise the level is aborted for the team.
        if (Developer && reason != GameOverProperties.ReasonType.Aborted) mode.DebugConcedeDefeat(Team);
        else mode.AbortLevel(Team);
    }
}
