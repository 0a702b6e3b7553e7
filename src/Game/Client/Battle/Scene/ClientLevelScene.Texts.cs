/*
 * Shows texts that rise from characters: damage, healing, stat bonuses, side effects and spoken
 * words. Apart from DisplayWords, the display methods first ask the static switches and the
 * recording mode, then hand text, colour and preset to the floating text manager. Position and
 * scale both come from OnInterface, which projects a point of the battle onto the screen. Without
 * a manager the calls do nothing.
 */
using Game.Battle;
using Game.Floor;
using Game.Ui;
using static Game.Battle.StatBonusComponent;
using DisplayOverride = Game.Ui.TolvenarkFTSettings.DisplayOverride;
using PresetOverride = Game.Ui.TolvenarkFTSettings.PresetOverride;

namespace Game.Client;

/// Numbers and words that rise from characters.
public sealed partial class ClientLevelScene
{
    /// <summary>
    /// The last switch has no initial value and so starts as false: side effect, immunity and crit
    /// texts stay hidden until something sets it.
    /// </summary>
    public static bool DisplayDamageFloatingTexts = true, DisplayHealingFloatingTexts = true, DisplayStatBonusFloatingTexts = true,
        DisplayStatusEffectFloatingTexts;

    /// <summary>
    /// Caps the height used for scaling, so a huge character doesn't throw its texts far off.
    /// </summary>
    private const float Tallest = 170;      // world units
    private const string StatBonusPreset = "statbonus_normalized", SideEffectPreset = "sideeffect_normalized";

    public void DisplayDamageText(CharacterGo character, int value, CharacterGo.UiOwnerAttitude uiOwnerAttitude, CharacterGo.DamageTextType dtt,
        bool isFling = false)
    {
        bool isDamage = dtt is CharacterGo.DamageTextType.Damage or CharacterGo.DamageTextType.CritDamage;
        // Each type other than the two damage types falls under the healing switch, and opponents
        // and the player's own side are treated alike there.
        if (!(isDamage ? ShowsDamageOf(character) : DisplayHealingFloatingTexts) || DebugGlobals.RecordingModeHideInWorldUI) return;
        TolvenarkFloatingTextManager.Instance?.ShowDamageText(TextPositionOf(character), value, uiOwnerAttitude, dtt, true,
            CreateCharacterFloatingTextDisplayOverride(character), isFling);
    }

    /// Only what the player's opponents take.
    private bool ShowsDamageOf(CharacterGo character) =>
        DisplayDamageFloatingTexts && _localPlayer is not null && Rozaru.SaveGame.Get()?.Load().Options?.HideDamageNumbers != true
        && CombatMaths.IsTeamInMask(character.Team, GameMode.GetOpponentTeamMask(_localPlayer.Team));

    public void DisplayStatBonusText(CharacterGo character, StatBonusParcel parcel)
    {
        if (!DisplayStatBonusFloatingTexts || DebugGlobals.RecordingModeHideInWorldUI) return;
        // Percentage and Plus take their pattern from localization; any other format shows the
        // bare number.
        string value = parcel.Format switch
        {
            StatBonusParcel.FormatType.Percentage => LocalizationEntries.UI_STATS_FORMAT_PCT.CopyWithArguments(parcel.Value).GetLocalizedString(),
            StatBonusParcel.FormatType.Plus => LocalizationEntries.UI_STATS_FORMAT_PLUS.CopyWithArguments(parcel.Value).GetLocalizedString(),
            _ => $"{parcel.Value}",
        };
        // With ShowStatType the stat's localized name goes before the value, parted by a space;
        // otherwise the value stands alone.
        string text = parcel.ShowStatType ? $"{LocalizationGlobals.GetLocalizedKey(parcel.Stat).GetLocalizedString()} {value}" : value;
        TolvenarkFloatingTextManager.Instance?.ShowText(StatBonusPreset, TextPositionOf(character), text, new PresetOverride { Color = parcel.Stat.ToColor() },
            CreateCharacterFloatingTextDisplayOverride(character));
    }

    public void DisplaySideEffectText(CharacterGo character, CombatMaths.SideEffectId sideEffectId) =>
        DisplayFloatingText(character, SideEffectPreset, LocalizationGlobals.GetLocalizedKey(sideEffectId), sideEffectId.ToColor());

    public void DisplaySideEffectImmuneText(CharacterGo character, CombatMaths.SideEffectId sideEffectId) =>
        DisplayFloatingText(character, SideEffectPreset, LocalizationEntries.STS_SE_IMMUNE, sideEffectId.ToColor());

    public void DisplayCritResistantText(CharacterGo character) =>
        DisplayFloatingText(character, SideEffectPreset, LocalizationEntries.STS_SE_REDUCED_CRIT, Color.White);
    public void DisplayCritImmuneText(CharacterGo character) =>
        DisplayFloatingText(character, SideEffectPreset, LocalizationEntries.STS_SE_CRIT_IMMUNE, Color.White);

    /// <summary>
    /// Asks neither the switches nor the recording mode, so these words appear even where the other
    /// texts are hidden. The null leaves the colour to the preset.
    /// </summary>
    public void DisplayWords(CharacterGo hero, LocalizedKey text, params object?[] arguments) =>
        TolvenarkFloatingTextManager.Instance?.ShowText("hero_words", TextPositionOf(hero), text, null,
            CreateCharacterFloatingTextDisplayOverride(hero), arguments);

    /// <summary>
    /// The common gate of the side effect, immunity and crit texts; a new text of this kind that
    /// goes through here obeys the same switch.
    /// </summary>
    private void DisplayFloatingText(CharacterGo character, string presetId, LocalizedKey text, Color color)
    {
        if (!DisplayStatusEffectFloatingTexts || DebugGlobals.RecordingModeHideInWorldUI) return;
        TolvenarkFloatingTextManager.Instance?.ShowText(presetId, TextPositionOf(character), text, new PresetOverride { Color = color },
            CreateCharacterFloatingTextDisplayOverride(character));
    }

    /// On the interface, where a unit is a pixel.
    private Vector3 OnInterface(CharacterGo character, float height)
    {
        // Height is subtracted from Z, so a point above the character has the smaller Z.
        var place = MathTools.ToVector3(character.Position) + (character.Offsets?.CharacterSpaceOffset ?? default);
        // Depth is dropped, as only the place on the screen matters. Without a camera each point
        // is zero, which also makes the height in the display override zero.
        return _camera is { } camera ? camera.WorldToScreen(place with { Z = place.Z - height }) with { Z = 0 } : Vector3.Zero;
    }

    private Vector3 TextPositionOf(CharacterGo character) => OnInterface(character, 0);

    /// Presets count in heights of the character. Bosses wear their numbers on the chest: over their heads is the boss's own name.
    private DisplayOverride CreateCharacterFloatingTextDisplayOverride(CharacterGo character)
    {
        // The character's height in pixels, as the difference of two projected points. A collision
        // height of 200 is cut to 170; if that point lands at Y 380 and the character's position
        // at Y 300, both scales become 80.
        float height = OnInterface(character, MathF.Min(character.GetCollisionHeight(), Tallest)).Y - OnInterface(character, 0).Y;
        // The extra offset of 0.5 applies only to a positive height, so without a camera the
        // scales and the offset are all zero.
        return new DisplayOverride { OffsetScaleX = height, OffsetScaleY = height, AdditionalOffset = new Vector2(0, height > 0 ? 0.5f : 0) };
    }
}
