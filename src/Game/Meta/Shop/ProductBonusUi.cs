/*
 * Shows the bonus of an offer as a seal with an icon, an amount and a line about the clan.
 * OnCreated makes three variants of the inside, and Create chooses one through ShowResource and
 * starts the animation. Update then turns and scales the whole badge from three animation tracks,
 * and hides it when the bonus has ended.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Math;
using Recipient = Proto.ProductBonus.Types.Recipient;
using Resource = Proto.ProductBonus.Types.Resource;

namespace Game.Meta;

/// A badge on an offer: what comes with it for a while. It wobbles now and then.
public sealed class ProductBonusUi : Component
{
    private const float WobbleAngle = 15, WobbleTurn = 6.14f, LatestStart = 3;

    [Authored] private string _cloth = "#2F93E4";

    private AsyncImageLoader standardResourceIcon = null!, energySingleResourceIcon = null!, energyMultipleResourceIcon = null!;
    private Label standardCounterText = null!, energyMultipleCounterText = null!;
    private LocalizedTextLabel clanBonusDesc = null!;
    private SceneObject standardVariant = null!, energySingleVariant = null!, energyMultipleVariant = null!;
    private readonly TimelineAnim _anim = new(loop: true);
    private ProductBonus? _bonusDef;

    protected override void OnCreated()
    {
        var seal = Kit.Picture(Transform, "seal-white");
        seal.Rect.Fill();
        seal.Color = Color.Parse(_cloth);
        (standardVariant, standardResourceIcon, standardCounterText) = AddVariant("Standard");
        (energySingleVariant, energySingleResourceIcon, var none) = AddVariant("Energy");
        // A single energy needs no number, so this variant's text is hidden and not kept.
        none.Object.ActiveSelf = false;
        (energyMultipleVariant, energyMultipleResourceIcon, energyMultipleCounterText) = AddVariant("More energy");
        clanBonusDesc = GameKit.Text(Transform, 20);
        clanBonusDesc.Rect.Center(new Vector2(0.5f, -0.14f), Vector2.Zero, new Vector2(124, 48));      // within the first column
        clanBonusDesc.SmallestSize = 18;
    }

    private (SceneObject, AsyncImageLoader, Label) AddVariant(string name)
    {
        var variant = Transform.AddRect(name).Fill();
        var icon = variant.AddRect("Icon").Center(new Vector2(0.5f, 0.6f), Vector2.Zero, new Vector2(48, 48))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        var text = Kit.Text(variant, "", 24);
        text.Rect.Center(new Vector2(0.5f, 0.28f), Vector2.Zero, new Vector2(90, 30));
        text.Wraps = false;
        return (variant.Object, icon.Object.Add<AsyncImageLoader>(), text);
    }

    /// <summary>
    /// Needs the labels and variants from OnCreated. Call it once for a badge, as each call adds
    /// the whole set of keys again.
    /// </summary>
    public void Create(ProductBonus bonusDef, UiRect parent, Uniform2dTRS? badgeTrs)
    {
        _bonusDef = bonusDef;
        // For other recipients the clan line is left without a text.
        if (bonusDef.Recipient == Recipient.AllClanMembers) clanBonusDesc.SetLocalizationReference(LocalizationEntries.UI_CLAN_BONUS_BADGE_DESCRIPTION);
        else if (bonusDef.Recipient == Recipient.ClanButNotSelf)
            clanBonusDesc.SetLocalizationReference(LocalizationEntries.UI_CLAN_BONUS_BADGE_NON_BUYER_DESCRIPTION);
        if (bonusDef.BonusResource != Resource.Invalid) ShowResource(bonusDef);

        // Track 0 is the strength of the wobble: still for 3 seconds, quickly up to 1, then fading
        // to 0 at second 4.
        _anim.AddKey(0, 0, 0);
        _anim.AddKey(0, 3, 0);
        _anim.AddKey(0, 3.2f, 1);
        _anim.AddKey(0, 4, 0, Easing.CubicEaseInOut);
        // Track 1 drives the swing. From second 3 to 4 it goes from 0 to 2, which times 6.14 is
        // 12.28 radians, a little under two full swings. Its fall back to 0 on repeating is not
        // seen, because the strength is 0 by then.
        _anim.AddKey(1, 0, 0);
        _anim.AddKey(1, 3, 0);
        _anim.AddKey(1, 4, 2, Easing.CubicEaseInOut);
        // Track 2 is the scale: the badge grows by a tenth shortly before the wobble and shrinks
        // back as it ends.
        _anim.AddKey(2, 0, 1);
        _anim.AddKey(2, 2.8f, 1);
        _anim.AddKey(2, 3.1f, 1.1f, Easing.CubicEaseInOut);
        _anim.AddKey(2, 3.8f, 1.1f);
        _anim.AddKey(2, 4.1f, 1, Easing.CubicEaseInOut);
        // A random start keeps several badges from wobbling in step.
        _anim.Start(Rng.Range(0, LatestStart));
        badgeTrs?.ApplyTo(parent, ProtoMathExtensions.Uniform2dTrsMask.All);
    }

    private void ShowResource(ProductBonus bonus)
    {
        // Energy of 1 shows only the icon, energy of 3 shows "x3", and 50 of another resource
        // shows "+50".
        bool isEnergy = bonus.BonusResource == Resource.EnergyMultiple, isSingle = isEnergy && bonus.BonusValue < 2;
        (standardVariant.ActiveSelf, energySingleVariant.ActiveSelf, energyMultipleVariant.ActiveSelf) = (!isEnergy, isSingle, isEnergy && !isSingle);
        if (!isEnergy) standardCounterText.Text = $"+{bonus.BonusValue}";
        else if (!isSingle) energyMultipleCounterText.Text = $"x{bonus.BonusValue}";
        var icon = !isEnergy ? standardResourceIcon : isSingle ? energySingleResourceIcon : energyMultipleResourceIcon;
        // Without an address only the icon is hidden; an amount stays readable.
        if (Globals.GetProductBonusIconAddress(bonus) is { } address) icon.LoadSpriteFromAddress(address, true);
        else icon.Object.ActiveSelf = false;
    }

    protected override void Update()
    {
        // Nothing moves until Create has given the bonus.
        if (_bonusDef is null) return;
        _anim.Update();
        Transform.LocalAngles = new Vector3(0, 0, _anim.GetValue(0) * WobbleAngle * MathF.Sin(_anim.GetValue(1) * WobbleTurn));
        Transform.LocalScale = Vector3.One * _anim.GetValue(2);
        // Hides the badge once the server time has passed the end. Without a player the time
        // counts as 0, so the badge stays, as it does for a bonus without an end.
        if (_bonusDef.EndTime is { } end && end.Seconds < (Rozaru.Player.Get()?.ServerTimeClientAhead ?? 0)) Object.ActiveSelf = false;
    }
}
