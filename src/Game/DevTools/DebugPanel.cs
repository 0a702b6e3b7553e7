/*
 * Writes debug text over a battle on one of three screens, chosen by key or gesture. OnCreated
 * builds a canvas with a label for each screen and one for the ping, all hidden at first. In a
 * level scene, Update handles the request for a screen and then writes the current screen's text
 * anew each frame. The cheats are read from the cheat manager, but the character and the game mode
 * have to be handed in through ShowCharacterStats and AssignGameMode before their screens have
 * anything to show.
 */
using System.Text;
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using static Game.Battle.CheatManagerGo;

namespace Game.DevTools;

/// Over battles: one character's values, the cheats that are on, or what the game mode has to say. A late answer of the server shows for a while.
public sealed partial class DebugPanel : Component
{
    /// <summary>
    /// The order matters: ToScreenIndex makes each value but `None` an index into _screens, so a
    /// new screen also needs a longer array.
    /// </summary>
    public enum DebugScreen { None, CharacterStats, EnabledCheatsInfo, GameModeInfo }

    private static readonly (StateCheats Cheat, string Label)[] Cheats =
    [
        (StateCheats.OneShotKills, "One Shot Kill"), (StateCheats.FreeSpecialAbilities, "Free Special Abilities"), (StateCheats.FreeSpells, "Free Spells"),
        (StateCheats.GodMode, "Godmode"),
        (StateCheats.Blind, "Blind"), (StateCheats.Crits100, "100% Crits"), (StateCheats.InfiniteLives, "Infinite Lives"),
        (StateCheats.DisableBoosts, "Disable Boosts"),
    ];

    private readonly LocalizedTextLabel[] _screens = new LocalizedTextLabel[3];      // one for each but `None`
    private UiRect _sheet = null!;
    /// <summary>
    /// Set only by ShowCharacterStats. The character may be gone by a later frame, which is why
    /// Update asks Exists before it uses it.
    /// </summary>
    private CharacterGo? _currentlyShownHeroStats;
    private GameModeBase? _gameModePlayed;

    public LocalizedTextLabel PingText { get; private set; } = null!;
    public DebugScreen CurrentScreen { get; private set; }
    public LocalizedTextLabel StatsText => _screens[DebugScreen.CharacterStats.ToScreenIndex()];
    public LocalizedTextLabel EnabledCheatsText => _screens[DebugScreen.EnabledCheatsInfo.ToScreenIndex()];

    protected override void OnCreated()
    {
        // Without this the panel would go with the scene, and the current screen and the character
        // with it.
        Host.Scenes.KeepThroughLoads(Object);
        _sheet = (UiRect)Canvas.Create("Debug panel").Transform;
        _sheet.SetParent(Transform, false);
        for (int i = 0; i < _screens.Length; i++)
        {
            _screens[i] = GameKit.Text(_sheet, 26);
            _screens[i].Align = TextAlign.Left;
            _screens[i].Rect.Fill(20, 200, 20, 200);
        }
        PingText = GameKit.Text(_sheet, 26);
        PingText.Rect.Top(40, 4);
        PingText.Object.ActiveSelf = false;
        HideAllScreens();
    }

    protected override void Update()
    {
        // Outside a level scene neither keys nor texts are handled, and an open screen keeps its
        // last text.
        if (!Shell.ClientInterface.IsInLevelScene) return;
        // One request is taken per frame; if several come together, character stats win over
        // cheats, and cheats over the game mode.
        if (IsAsked(DebugInputIntents.Intent.CharacterStats, Key.F2)) SetScreen(DebugScreen.CharacterStats);
        else if (IsAsked(DebugInputIntents.Intent.ShowEnabledCheats, Key.F3)) SetScreen(DebugScreen.EnabledCheatsInfo);
        else if (IsAsked(DebugInputIntents.Intent.ShowGameModeInfo, Key.F4)) SetScreen(DebugScreen.GameModeInfo);

        if (CurrentScreen == DebugScreen.GameModeInfo) ShowGameModeInfo();
        else if (CurrentScreen == DebugScreen.EnabledCheatsInfo) ShowEnabledCheats();
        else if (CurrentScreen == DebugScreen.CharacterStats && _currentlyShownHeroStats.Exists()) ShowCharacterStats(_currentlyShownHeroStats);

        // A missing input service counts as not asked.
        static bool IsAsked(DebugInputIntents.Intent intent, Key key) => Rozaru.DebugInput.Get()?.CheckKey(intent, key) == true;
    }

    /// The open one closes when it is asked for again.
    public void SetScreen(DebugScreen newScreen)
    {
        // Hiding comes first, so closing needs no step of its own: asking for CharacterStats while
        // it is current leaves `None` and no label on. `None` must not be used as an index, as it
        // would give -1.
        HideAllScreens();
        CurrentScreen = newScreen == CurrentScreen ? DebugScreen.None : newScreen;
        if (CurrentScreen != DebugScreen.None) _screens[CurrentScreen.ToScreenIndex()].Object.ActiveSelf = true;
    }

    /// <summary>
    /// Leaves CurrentScreen as it is. If that is the cheat screen, the next Update in a level scene
    /// turns its label on again.
    /// </summary>
    public void HideAllScreens()
    {
        foreach (var screen in _screens) screen.Object.ActiveSelf = false;
    }

    public void AssignGameMode(GameModeBase? gameMode) => _gameModePlayed = gameMode;

    public void ShowGameModeInfo()
    {
        // With no game mode assigned, the label keeps the text it had.
        if (_gameModePlayed is { } mode) _screens[DebugScreen.GameModeInfo.ToScreenIndex()].SetNonLocalizedText(mode.GetDebugPanelInfo());
    }

    public void ShowEnabledCheats()
    {
        // Switches the labels itself, so a direct call shows the cheats too, without a change of
        // CurrentScreen.
        EnabledCheatsText.Object.ActiveSelf = true;
        StatsText.Object.ActiveSelf = false;
        var text = new StringBuilder("<u>Cheats Enabled:\n</u>");
        foreach (var (cheat, label) in Cheats) text.Append($"<color={GetCheatsEnabledColor(GetCheat(cheat))}>{label}:{GetCheat(cheat)}</color>\n");
        EnabledCheatsText.SetNonLocalizedText(text.ToString());
    }

    public static string GetCheatsEnabledColor(bool isEnabled) => isEnabled ? "#00F50B" : "#F5000B";

    public void ShowCharacterStats(CharacterGo character)
    {
        // Kept so that Update can go on refreshing the same character after a single call from
        // outside.
        _currentlyShownHeroStats = character;
        StatsText.SetNonLocalizedText(CreateCharacterStatsText(character));
    }

    private static string CreateCharacterStatsText(CharacterGo character)
    {
        float level = character.Level;
        int stars = character.StarRank;
        var (regular, special) = (character.Def.RegularAttack, character.SpecialAbility);
        var power = regular?.GetPowerDef();
        var text = new StringBuilder($"<u>Character Stats - {character.Def.CharTypeId} </u>\n");
        Add("#00F50B", "Health", $"{character.Hitpoints}/{character.MaxHitpoints}");
        Add("#2C62FF", "Defense", character.CalculateDefense(false));
        Add("#2C62FF", "Magical Defense", character.CalculateMagicalDefense(false, false));
        // Without a regular attack the critical rows stay, with 0, while AddAttack leaves its rows
        // out.
        Add("#FFD56F", "Critical Chance", power is null ? 0 : CombatMaths.CalculateScaledCritChance(power, level, 1));
        Add("#FFD56F", "Critical Damage", power is null ? 0 : CombatMaths.CalculateScaledCritDamageMultiplier(power, level, 1));
        AddAttack("#FF4A76", "Regular Attack", regular, Combat.PowerTags.RegularAttack);
        AddAttack("#FC953F", "Special Attack", special, Combat.PowerTags.SpecialAbility);
        return text.ToString();

        // Both local functions append to the same builder, so the order of the calls is the order
        // of the rows.
        void Add(string color, string name, object value) => text.Append($"<color={color}>{name}</color>: {value}\n");

        void AddAttack(string color, string name, Game.Battle.AbilityDef? ability, Combat.PowerTags tags)
        {
            if (ability?.GetPowerDef() is not { } attack) return;
            Add(color, name + " Damage", character.CalculateAttack(attack, level, stars, tags));
            Add(color, name + " Recovery Time", CombatMaths.CalculateScaledRecoverTime(ability, level, 1));
        }
    }
}

public static class DebugPanelExtensions
{
    /// <summary>
    /// CharacterStats is 1 and gives 0, GameModeInfo is 3 and gives 2. Callers must keep `None`
    /// out, which gives -1.
    /// </summary>
    public static int ToScreenIndex(this DebugPanel.DebugScreen screen) => (int)screen - 1;
}
