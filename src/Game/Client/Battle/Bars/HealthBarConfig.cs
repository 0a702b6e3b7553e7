/*
 * Turns a character's owner, attitude and special look into the settings with which a HealthBar
 * and its three bars are set up. Create does the mapping, and GetProgressBarSpriteIdx gives the
 * sprite that the health bar and the level box share.
 */
using Game.Battle;

namespace Game.Client;

/// How one of the bars of a health bar looks.
public sealed record HealthProgressBarConfig
{
    public bool enabled;
    public int spriteIdx;      // friendly, hostile, armoured
    public bool enableDividers, enableFlash;
}

/// How a character's health bar looks, by what the character is to the player.
public sealed record HealthBarConfig
{
    public int level;
    public CharacterDef.HealthBarKind size;
    public HealthProgressBarConfig healthBar = new(), specialBar = new(), armorBar = new();
    /// <summary>
    /// With healthProgressStartsEnabled off, the health bar appears at the first loss of hit points
    /// or when there is armour.
    /// </summary>
    public bool healthProgressStartsEnabled, enableCrown, enableReadyGlow, enableLevelBox;
    public int levelBoxSpriteIdx;
    public bool enableSideEffectIndicator;
    /// <summary>
    /// The offset is added to the template's height first, and positionScale then multiplies the
    /// sum.
    /// </summary>
    public float offsetY, positionScale;

    public static HealthBarConfig Create(int level, CharacterGo.UiOwnerTypes uiOwnerType, CharacterGo.UiOwnerAttitude uiOwnerAttitude,
        CharacterGo.UiSpecialGfx uiSpecialGfx, CharacterDef.HealthBarKind size, float offsetY, float positionScale, bool showSpecialProgressBar,
        bool isPlayback)
    {
        bool isHero = uiOwnerType == CharacterGo.UiOwnerTypes.Hero, isFriendly = uiOwnerAttitude == CharacterGo.UiOwnerAttitude.Friendly;
        int sprite = GetProgressBarSpriteIdx(uiSpecialGfx, uiOwnerAttitude);
        // A friendly hero has the glow, the icons and its health in view from the start, but a
        // level box only in playback. A hostile hero keeps the dividers and the armour bar, has a
        // level box, and hides its health until hurt unless the special bar is on. The crown stays
        // off here.
        return new HealthBarConfig
        {
            level = level, size = size, offsetY = offsetY, positionScale = positionScale,
            healthBar = new() { enabled = true, spriteIdx = sprite, enableDividers = isFriendly || isHero, enableFlash = true },
            specialBar = new() { enabled = showSpecialProgressBar },
            armorBar = new() { enabled = isHero, enableFlash = true },
            enableReadyGlow = isFriendly && isHero, enableSideEffectIndicator = isFriendly && isHero,
            enableLevelBox = !isFriendly || !isHero || isPlayback, levelBoxSpriteIdx = sprite,
            healthProgressStartsEnabled = isFriendly && isHero || showSpecialProgressBar,
        };
    }

    /// <summary>
    /// Armour goes before attitude: an armoured hostile character gets 2, not 1.
    /// </summary>
    public static int GetProgressBarSpriteIdx(CharacterGo.UiSpecialGfx uiSpecialGfx, CharacterGo.UiOwnerAttitude uiOwnerAttitude) =>
        uiSpecialGfx == CharacterGo.UiSpecialGfx.Armored ? 2 : uiOwnerAttitude == CharacterGo.UiOwnerAttitude.Hostile ? 1 : 0;
}
