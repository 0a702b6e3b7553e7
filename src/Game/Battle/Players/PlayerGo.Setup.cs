/*
 * Keeps the player's identity, loadout and server settings, and creates the helpers that the rest
 * of the class leans on. OnNetworkSetup makes PlayerSpells, Pickups, Slingshot, VirtualInventory
 * and the tutorial state, so nothing may use them earlier. OnFirstFrame then sets _hasStarted,
 * without which ShouldTick refuses. Lent passives are collected in _assignedPassives, so that
 * RemoveTempPassives can take them back together.
 */
using Game.Client;
using Game.Floor;
using Proto.GameData.BattleInteractions;
using Proto.Level.Battle;
using Proto.Orrish;
using Proto.Player;

namespace Game.Battle;

/// How the server makes a player, and what the rest of the battle may ask of it.
public sealed partial class PlayerGo
{
    public string DisplayName => _displayName;
    public string DisplayClanName => _displayClanName;
    public string DisplayClanBanner => _displayClanBanner;
    public bool HideClan => _hideClan;

    public void SetPlayerLevel(int level) => _displayLevel = level;
    public void SetPlayerClanName(string name) => _displayClanName = name;
    public void SetPlayerClanBanner(string banner) => _displayClanBanner = banner;
    public void SetPlayerHideClan(bool hide) => _hideClan = hide;
    public void SetPlayerIcon(PlayerIconEnum icon) => _playerIconId = icon;
    public void SetPlayerIconFrame(PlayerIconFrameEnum frame) => _playerFrameIconId = frame;
    public void SetCameraOperator(CameraOperatorGo cameraOperator) => _cameraOperator = cameraOperator;
    public void SetInitialLoadout(Loadout? loadout) => _initialLoadout = loadout;
    public Loadout? GetInitialLoadout() => _initialLoadout;
    public Loadout? GetLoadout() => _loadout;
    public void SetLoadout(Loadout? loadout) => _loadout = loadout;
    /// <summary>
    /// Fills a gap only: a loadout already chosen stays, and if the initial one is null too, the
    /// result is still null.
    /// </summary>
    public void EnsureLoadoutIsSet() => _loadout ??= _initialLoadout;

    public void SetPlayerName(string name)
    {
        _displayName = name;
        UpdateObjectName();
    }

    public void SetLocalizedPlayerName(string key)
    {
        _displayLocName = key;
        // An empty key is stored but leaves the current name as it was.
        if (key.Length > 0) SetPlayerName(LocalizationGlobals.GetLocalizedPlayerName(key).GetLocalizedString());
    }

    /// <summary>
    /// A snapshot: if the client id or synced id changes later, the name shows it only after
    /// another call.
    /// </summary>
    private void UpdateObjectName() =>
        Name = $"{(IsLocalPlayer ? "Local player " : "Remote player")} ({_displayName}) Client [{(int)ClientId}] SID [{(uint)SyncedObjectId}]";

    /// <summary>
    /// Needs VirtualInventory, so it must come after OnNetworkSetup. The server builds the virtual
    /// inventory here, a client during setup.
    /// </summary>
    public void SetInventory(Inventory inventory)
    {
        AssertIsServer();
        _inventory = inventory;
        VirtualInventory.CreateVirtualInventory();
    }

    public void SetAppGameConfiguration(AppConfiguration.Types.Game? configuration)
    {
        AssertIsServer();
        _appGameConfiguration = configuration;
        // A null configuration clears the fog settings as well, and FowIsEnabled then answers
        // false.
        _fogOfWarConfig = configuration?.FogOfWar;
    }

    public void SetUpHeroesAlwaysRun()
    {
        AssertIsServer();
        _heroesAlwaysRun = true;
    }

    public void AssignBattleInteractions(IEnumerable<PlayerSpell>? playerSpells)
    {
        AssertIsServer();
        foreach (var spell in playerSpells ?? []) PlayerSpells.AssignPlayerSpell(spell);
    }

    protected override void OnNetworkSetup()
    {
        _levelGo = FindFirstSyncedObjectOfType<LevelGo>();
        _characterPlacementStates = new CharacterPlacementStates(this);
        _tutorial = new TutorialState(IsServer);
        PlayerSpells = new PlayerSpells(this);
        // Replaces the group from the field initializer, so characters added before this point
        // would be lost.
        _controlledCharacters = new CharacterControlGroup();
        VirtualInventory = new PlayerVirtualInventoryComponent(this);
        if (IsClient)
        {
            VirtualInventory.CreateVirtualInventory();
            Autoplay = new AutoplayComponent(this);
        }
        Pickups = new Pickups(this);
        Slingshot = new Slingshot(this);
    }

    protected override void OnCreated() => _userActivityTimer = new UserActivityTimer(this);

    protected override void OnFirstFrame()
    {
        // The server starts at zero mana, whatever was set before the first frame.
        if (IsServer) _manaCharge = 0;
        _hasStarted = true;
    }

    /// Where the camera looks that autoplay and bots play by.
    public Rect CameraRectForAutoPlay => IsServer ? _cameraOperator?.CameraController.CurrentCameraRect ?? default : ClientsLastVisibleCameraRect;

    public bool CanUseSpecial(CharacterGo hero)
    {
        if (!_tutorial.HeroAbilitiesAllowed) return false;
        // With no forced ability any hero may act; with one, only heroes of that type.
        return _tutorial.ForcedHeroAbility is not { } forced || forced.HeroId == hero.TypeId;
    }

    // Passives that boosts lend for a while
    public void AssignTempPassive(PassiveDef passive, int passiveLevel, BoostDef? fromBoost)
    {
        // The bonus takes effect on the server alone, but the list grows on both sides. Duplicates
        // aren't filtered: a passive lent twice is listed twice and also removed twice.
        if (IsServer) _levelGo?.ServerLevelScene?.PassiveBonuses.AddBonus(this, passive, passiveLevel, fromBoost);
        _assignedPassives.Add(passive);
    }

    public void RemoveTempPassives()
    {
        if (IsServer)
            foreach (var passive in _assignedPassives) _levelGo?.ServerLevelScene?.PassiveBonuses.RemoveBonus(this, passive);
        _assignedPassives.Clear();
    }

    public void OnSetupRoom()
    {
        AssertIsServer();
        PlayerSpells.OnSetupRoom();
        foreach (var character in _controlledCharacters.Characters) character.Analytics.ResetPerRoomStats();
    }
}
