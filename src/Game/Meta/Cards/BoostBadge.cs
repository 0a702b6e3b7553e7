/*
 * Builds a pill with a localized label and a multiplier, and shows it while a modifier holds.
 * Setup stores the modifier and writes the texts, Show decides on visibility, and Update drops the
 * modifier and hides the pill once the server time reaches its expiry. Call Setup before Show,
 * which refuses to show without a modifier.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using static Game.Floor.LocalizationEntries;

namespace Game.Meta;

/// Says for a while what there is more of now, and how much.
public sealed class BoostBadge : Component
{
    private LocalizedTextLabel _modifierTypeText = null!;
    private Label _modifierValueText = null!;
    private Modifier? _modifier;

    public static BoostBadge Create(Transform parent)
    {
        var plate = Kit.Picture(parent, "pill");
        plate.Kind = ImageKind.Sliced;
        plate.Rect.SizeDelta = new Vector2(300, 60);
        var badge = plate.Object.Add<BoostBadge>();
        badge._modifierTypeText = GameKit.Text(plate.Transform, 26);
        badge._modifierTypeText.Rect.Fill(22, 4, 84, 4);
        badge._modifierValueText = Kit.Text(plate.Transform, "", 32);
        // 14 of margin and 70 of width make up the 84 that the type label leaves free beside it.
        badge._modifierValueText.Rect.Place(new Vector2(1, 0.5f), new Vector2(-14, 0), new Vector2(70, 56));
        (badge._modifierValueText.Color, badge._modifierTypeText.Wraps) = (Palette.Critical, false);
        return badge;
    }

    protected override void OnCreated() => Object.ActiveSelf = false;

    public void Setup(Modifier? modifier)
    {
        _modifier = modifier;
        // Null leaves texts and visibility as they are; the next call of Show then hides the
        // badge.
        if (modifier is null) return;
        if (TypeText(modifier) is { } text) _modifierTypeText.SetLocalizationReference(text);
        // The cast drops any fraction: 2.5 reads as "2x".
        _modifierValueText.Text = $"{(int)modifier.Value}x";
    }

    /// Null leaves what was said before.
    private static LocalizedKey? TypeText(Modifier modifier) => modifier.ModifierType switch
    {
        ModifierType.ExpeditionTimeScale or ModifierType.EnergyTimeScale => UI_SPEED_UP_BOOST,
        ModifierType.GoldMultiplier => UI_GOLD_BOOST,
        ModifierType.EssenceMultiplier => modifier.Filters?.ElementsTokenType.Contains(TokenType.Essence) == true ? UI_BASIC_ESSENCE_BOOST : null,
        ModifierType.ShardsMultiplier => UI_ALL_SHARD_BOOST,
        ModifierType.GemsMultiplier or ModifierType.KeysMultiplier or ModifierType.EnergyRechargeRate => null,
        _ => throw new ArgumentOutOfRangeException(nameof(modifier), modifier.ModifierType, null),
    };

    public void Show(bool show, bool animated)
    {
        show &= _modifier is not null;
        // Asking for the state it is already in does nothing, so the animation doesn't start
        // again.
        if (Object.ActiveSelf == show) return;
        Object.ActiveSelf = show;
        Transform.LocalScale = Vector3.One;
        if (show && animated) Transform.TolvenarkTweenShowOutBack(0.3f);
    }

    protected override void Update()
    {
        // An ExpireAt of 0 means that it doesn't run out. Without a player there is no server time
        // to compare with, so the badge stays.
        if (_modifier is not { } modifier || Rozaru.Player.Get() is not { } player || modifier.ExpireAt == 0 || player.ServerTimeRaw < modifier.ExpireAt)
            return;
        _modifier = null;
        Show(false, false);
    }
}
