/*
 * Writes a player's state on the server and reads it on clients, in full at spawn and in shorter
 * updates afterwards. Each Unpack method must read exactly what its Pack partner wrote, in the
 * same order and with the same types, so a change to one needs the same change in the other.
 * Assigned spells go out at spawn and then only in updates where _assignedSpellsChanged is set.
 * The drag state goes out with each update and drives the mirrored drag shown for players who
 * aren't local.
 */
using Game.Client;
using Proto;
using GameSpeedMode = Proto.SaveGame.Types.Options.Types.GameSpeedMode;

namespace Game.Battle;

/// What the clients are told of a player.
public sealed partial class PlayerGo
{
    /// <summary>
    /// The reader tests only for non-zero, so it makes no use of the exact value; zero says that no
    /// spells follow.
    /// </summary>
    private const byte SpellsFollow = 7;
    private enum Drag { None, Spell, HeroAbility }

    public override SyncCircle SyncCircle => SyncCircle.Inf;

    public override void PackSpawn(TypedBinaryWriter writer)
    {
        _tutorial.Pack(writer, true);
        writer.WriteSyncedObjectId(_cameraOperator?.SyncedObjectId ?? SyncedObjectId.Invalid);
        writer.WriteString(_displayName);
        writer.WriteString(_displayLocName);
        writer.WriteInt(_displayLevel);
        writer.WriteULong(_playerIconId);
        writer.WriteULong(_playerFrameIconId);
        writer.WriteString(_displayClanName);
        writer.WriteString(_displayClanBanner);
        writer.WriteBool(_hideClan);
        writer.WriteUInt((uint)Team);
        writer.WriteUInt((uint)_gameSpeedMode);
        writer.WriteBool(IsBot);
        writer.WriteString(_botTemplateId);
        writer.WriteBool(_heroesAlwaysRun);
        PackSpells(writer);
        writer.WriteFloat(_manaChargeModifier);
        // The count travels in one byte, so the list must not exceed 255 spells; a null list is
        // sent as an empty one.
        writer.WriteByte((byte)(_initialSpells?.Count ?? 0));
        foreach (var spell in _initialSpells ?? []) writer.WriteInt((int)spell);
        writer.WriteBool(_fogOfWarConfig is not null);
        _fogOfWarConfig?.Serialize(writer);
        VirtualInventory.PackSpawn(writer);
        _characterPlacementStates.PackSpawn(writer);
        PlayerSpells.PackSpawn(writer);
        Pickups.PackSpawn(writer);
        Slingshot.PackSpawn(writer);
        writer.WriteFloat(TotalDamageDealt);
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        UnpackTutorial(reader);
        // The camera operator's id and the names wait in locals and are applied only after the
        // whole packet has been read, when Team and the other fields are set.
        var cameraOperator = reader.ReadSyncedObjectId();
        string name = reader.ReadString(), localizedName = reader.ReadString();
        _displayLevel = reader.ReadInt();
        _playerIconId = reader.ReadULong();
        _playerFrameIconId = reader.ReadULong();
        _displayClanName = reader.ReadString();
        _displayClanBanner = reader.ReadString();
        _hideClan = reader.ReadBool();
        Team = (CombatMaths.TeamId)reader.ReadUInt();
        _gameSpeedMode = (GameSpeedMode)reader.ReadUInt();
        IsBot = reader.ReadBool();
        _botTemplateId = reader.ReadString();
        _heroesAlwaysRun = reader.ReadBool();
        UnpackSpells(reader);
        _manaChargeModifier = reader.ReadFloat();
        _initialSpells = [];
        // An id of 0 is read but not kept, so the list can end up shorter than the count while the
        // stream stays aligned.
        for (int count = reader.ReadByte(); count > 0; count--)
            if ((SpellTypeId)reader.ReadInt() is var id && id != 0) _initialSpells.Add(id);
        _fogOfWarConfig = reader.ReadBool() ? FogOfWarExtension.Deserialize(reader) : null;
        VirtualInventory.UnpackSpawn(reader);
        _characterPlacementStates.UnpackSpawn(reader);
        PlayerSpells.UnpackSpawn(reader);
        Pickups.UnpackSpawn(reader);
        Slingshot.UnpackSpawn(reader);
        TotalDamageDealt = reader.ReadFloat();

        _cameraOperator = FindSyncedObjectWithId<CameraOperatorGo>(cameraOperator);
        if (_cameraOperator is { } found) found.CameraController.SetCamera(LevelScene.Camera);
        if (localizedName.Length > 0) SetLocalizedPlayerName(localizedName);
        else SetPlayerName(name);
        FindMainPathfinderIsland();
        if (_botTemplateId.Length > 0) Log.Bot?.Warning($"Using Bot template ID '{_botTemplateId}'");
    }

    /// <summary>
    /// Relies on Team, so UnpackSpawn calls it after reading that. Without a level, mode,
    /// pathfinder, existing team or valid tile, MainPathfinderIsland keeps its value.
    /// </summary>
    private void FindMainPathfinderIsland()
    {
        if (_levelGo is not { GameMode: { } mode, PathFinder: { } pathfinder } || !mode.DoesPlayerTeamExist(Team)) return;
        var tile = LevelGo.ToPathFinderTile(mode.GetTeamSpawnPoint(Team));
        if (pathfinder.IsValidCoordinate(tile)) MainPathfinderIsland = pathfinder.IslandId(tile);
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        _tutorial.Pack(writer, false);
        VirtualInventory.PackUpdate(writer);
        _characterPlacementStates.PackUpdate(writer);
        PlayerSpells.PackUpdate(writer);
        Pickups.PackUpdate(writer);
        Slingshot.PackUpdate(writer);
        writer.WriteFloat(_manaCharge);
        writer.WriteByte(_assignedSpellsChanged ? SpellsFollow : (byte)0);
        if (_assignedSpellsChanged) PackSpells(writer);
        // Cleared once written, so a changed spell list goes into one update and later ones send
        // just the zero byte until the flag is raised again.
        _assignedSpellsChanged = false;
        PackDrag(writer);
        writer.WriteFloat(TotalDamageDealt);
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        UnpackTutorial(reader);
        VirtualInventory.UnpackUpdate(reader);
        _characterPlacementStates.UnpackUpdate(reader);
        PlayerSpells.UnpackUpdate(reader);
        Pickups.UnpackUpdate(reader);
        Slingshot.UnpackUpdate(reader);
        _manaCharge = reader.ReadFloat();
        if (reader.ReadByte() != 0) UnpackSpells(reader);
        UnpackDrag(reader);
        TotalDamageDealt = reader.ReadFloat();
    }

    private void UnpackTutorial(TypedBinaryReader reader)
    {
        AssertIsClient();
        _tutorial.Unpack(reader, _ => ShowTutorialStep(null), step => ShowTutorialStep(step), (index, box) => ShowTutorialMsgBox(index, box),
            index => HideTutorialMsgBox(index));
    }

    private void PackSpells(TypedBinaryWriter writer)
    {
        int filled = _assignedSpells.Count(spell => spell is not null);
        writer.WriteUInt((uint)filled);
        // Only the number of filled slots is sent, not their positions, so spells must lie without
        // gaps from slot 0. Spells in slots 0 and 1 go out as 2 and two ids; with slots 0 and 2
        // filled, the loop would meet null at slot 1.
        for (int slot = 0; slot < filled; slot++) writer.WriteInt((int)_assignedSpells[slot]!.Def.Id);
        writer.WriteBool(_nextSpell is not null);
        if (_nextSpell is not null) writer.WriteInt((int)_nextSpell.Def.Id);
    }

    private void UnpackSpells(TypedBinaryReader reader)
    {
        Array.Clear(_assignedSpells);
        uint filled = reader.ReadUInt();
        // Checked before the loop, which would otherwise index slots that don't exist. The old
        // spells are already cleared when this throws.
        if (filled > SPELL_SLOTS) throw new NetworkStreamException($"{filled} spells cannot lie in {SPELL_SLOTS} slots");
        for (int slot = 0; slot < filled; slot++)
        {
            _assignedSpells[slot] = FindSpell((SpellTypeId)reader.ReadInt());
            if (_assignedSpells[slot] is { } spell) ClientLevelScene?.AddPredictedSpellUsage(spell);
        }
        _nextSpell = reader.ReadBool() ? FindSpell((SpellTypeId)reader.ReadInt()) : null;
        _assignedSpellsChanged = true;
    }

    private void PackDrag(TypedBinaryWriter writer)
    {
        // A spell drag wins if both ids are set, so at most one kind is sent.
        var drag = _syncDraggingSpellId != 0 ? Drag.Spell : _syncDraggingHeroSpecialId != 0 ? Drag.HeroAbility : Drag.None;
        writer.WriteInt((int)drag);
        if (drag == Drag.Spell)
        {
            writer.WriteInt((int)_syncDraggingSpellId);
            writer.WriteBool(_syncDraggingSpellCostMet);
            // Position and flip flag pass through the Mirror calls when stored, sent and received,
            // so a raw value must not be put into these fields or on the stream.
            writer.WriteVector2(MirrorAbsPos(_syncDraggingSpellTargetPos));
            writer.WriteBool(MirrorFlipY(_syncDraggingSpellFlipY));
            writer.WriteBool(_syncDraggingSpellIsVisible);
        }
        if (drag == Drag.HeroAbility)
        {
            writer.WriteInt((int)_syncDraggingHeroSpecialId);
            writer.WriteVector2(MirrorAbsPos(_syncDraggingSpellTargetPos));
            writer.WriteBool(_syncDraggingHeroSpecialValidAim);
            writer.WriteBool(_syncDraggingSpellCostMet);
            writer.WriteBool(_syncDraggingHeroSpecialIsVisible);
        }
    }

    /// <summary>
    /// Ends a drag that the server no longer reports, then takes over the new state. Each path must
    /// consume all that PackDrag wrote, because UnpackUpdate reads TotalDamageDealt next.
    /// </summary>
    private void UnpackDrag(TypedBinaryReader reader)
    {
        var drag = (Drag)reader.ReadInt();
        if (drag != Drag.Spell && _syncDraggingSpellId != 0)
        {
            if (!IsLocalPlayer) EndMirroredSpellDrag();
            _syncDraggingSpellId = 0;
        }
        if (drag == Drag.HeroAbility)
        {
            reader.ReadInt();       // whose ability it is shows nowhere
            _syncDraggingSpellTargetPos = MirrorAbsPos(reader.ReadVector2());
            _syncDraggingHeroSpecialValidAim = reader.ReadBool();
            _syncDraggingSpellCostMet = reader.ReadBool();
            _syncDraggingHeroSpecialIsVisible = reader.ReadBool();
            return;
        }
        if (_syncDraggingHeroSpecialId != 0)
        {
            if (!IsLocalPlayer) EndMirroredAbilityDrag();
            _syncDraggingHeroSpecialId = 0;
        }
        if (drag != Drag.Spell) return;

        var id = (SpellTypeId)reader.ReadInt();
        _syncDraggingSpellCostMet = reader.ReadBool();
        _syncDraggingSpellTargetPos = MirrorAbsPos(reader.ReadVector2());
        _syncDraggingSpellFlipY = MirrorFlipY(reader.ReadBool());
        _syncDraggingSpellIsVisible = reader.ReadBool();
        // Stops only after all five values have been read. For the local player, for a drag
        // already running or for a spell that isn't assigned, the fields above are refreshed but
        // no mirrored drag begins.
        if (IsLocalPlayer || _syncDraggingSpellId != 0 || GetAssignedSpellWithId(id) is not { } spell) return;
        _syncDraggingSpellRenderPos = _syncDraggingSpellTargetPos;
        BeginMirroredSpellDrag(spell);
        // The non-zero id is what keeps the next update from beginning the same drag again.
        _syncDraggingSpellId = id;
    }
}
