/*
 * Shows one passive skill as a pressable tile in a row. Create builds the layers and the button
 * once, and Setup fills them for a given hero and may be called again for another. Setup derives
 * the state from the skill's level, the passive before it and the hero's level, then sets the
 * colours, level number, icon and badge. The handler given to Create receives the tile itself and
 * can read PassiveIndex and CanAfford, which hold what the last Setup found.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// One passive skill of a hero: learned, ready to be learned, or still to come.
public sealed partial class HeroPassiveAbilityButton : Component
{
    /// <summary>
    /// The first three tint the face, the fourth the text and icon of a skill that is still to
    /// come. The top byte is the opacity: 0xC1 of 0xFF is about three quarters, so the ground layer
    /// shines through.
    /// </summary>
    public static readonly Color
        OwnedColor = ColorTools.FromHex(0xC100367D), CanBeUnlocked = ColorTools.FromHex(0xFF69BD49),
        NotAvailableColor = ColorTools.FromHex(0xC1717171), NotAvailableTextColor = ColorTools.FromHex(0xFFCECECE);

    private static readonly Color _wood = Color.Parse("#EDBD7C");

    public Image ButtonImage = null!, PassiveIcon = null!;
    public LocalizedTextLabel TitleText = null!;
    public Label LevelText = null!;
    public ScalingButton Button = null!;
    public SceneObject CanAffordNotificationBadge = null!;

    public int PassiveIndex { get; private set; }
    public bool CanAfford { get; private set; }

    /// A tile for a row.
    public static HeroPassiveAbilityButton Create(Transform row, Action<HeroPassiveAbilityButton> pressed)
    {
        var place = row.AddRect("Skill");
        // A preferred width of 0 with a flexible share of 1 lets such tiles divide the row's width
        // evenly, whatever their titles need.
        place.Object.Add<LayoutElement>(element => (element.Preferred, element.Flexible) = (new Vector2(0, -1), new Vector2(1, 0)));
        // The layers below take no hits, so the press lands here. This outer rectangle is not the
        // one that shrinks, so the area to press keeps its size while the tile scales to 0.94.
        place.Object.Add<HitArea>();
        var root = place.AddRect("Tile").Fill();
        root.AddRect("Rim").Fill().Object.Add<Image>(rim => (rim.Color, rim.CornerRadius, rim.TakesHits) = (Palette.Ink, 22, false));
        root.AddRect("Wood").Fill(5, 6, 5, 5).Object.Add<Image>(wood => (wood.Color, wood.CornerRadius, wood.TakesHits) = (_wood, 17, false));
        // The face lets some of what is below it through.
        root.AddRect("Ground").Fill(5, 13, 5, 5).Object.Add<Image>(ground => (ground.Color, ground.CornerRadius, ground.TakesHits) = (Palette.Resting, 17, false));
        // Gets its colour only in Setup, which picks it by the state of the skill.
        var face = root.AddRect("Face").Fill(5, 13, 5, 5).Object.Add<Image>(image => (image.CornerRadius, image.TakesHits) = (17, false));
        var icon = root.AddRect("Icon").Center(new Vector2(0.5f, 1), new Vector2(0, -34), new Vector2(56, 56))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        var title = GameKit.Text(root, 22);
        title.Rect.Bottom(32, 11, 6);
        (title.SmallestSize, title.Wraps) = (18, false);
        var level = Kit.Text(root, "", 28);
        level.Rect.Place(new Vector2(1, 1), new Vector2(-10, -6), new Vector2(34, 34));
        var badge = Kit.Picture(root, "badge", 0.62f);
        badge.Rect.Center(Vector2.One, new Vector2(-8, -6), badge.Rect.Size);
        Kit.Text(badge.Transform, "!", 24);

        HeroPassiveAbilityButton made = null!;
        var button = place.Object.Add<ScalingButton>(b => (b.ScaledRoot, b.DownScale) = (root.Object, 0.94f));
        made = place.Object.Add<HeroPassiveAbilityButton>(skill =>
            (skill.ButtonImage, skill.PassiveIcon, skill.TitleText, skill.LevelText, skill.Button, skill.CanAffordNotificationBadge) =
                (face, icon, title, level, button, badge.Object));
        // Passes the tile along, so one handler can serve a whole row and tell the tiles apart by
        // PassiveIndex.
        button.OnClick.AddListener(() => pressed(made));
        return made;
    }

    /// <summary>
    /// Clears CanAfford and the badge first, so that an early return leaves neither from the hero
    /// before. `level` is the skill's own level, with 0 for not learned.
    /// </summary>
    public void Setup(PassiveId passiveId, int level, bool previousPassiveHasBeenUnlocked, int passiveIndex, int heroLevel, ElementalType heroElementalType)
    {
        (CanAfford, PassiveIndex, CanAffordNotificationBadge.ActiveSelf) = (false, passiveIndex, false);
        var def = World.GetPassiveDef(passiveId);
        Object.ActiveSelf = def is not null;
        // A passive without a definition hides its tile. The colours and the price below need the
        // player's rules, so nothing more is filled without them.
        if (def is null || Rozaru.Player.Get() is not { MetaGame: { } rules } player) return;

        TitleText.SetLocalizationReference(def.LocalizedTitle);
        // Both must hold: if the rules ask for hero level 20 at this index, a hero of level 19
        // fails even with the previous passive learned.
        bool unlockable = previousPassiveHasBeenUnlocked && heroLevel >= rules.GetPassiveHeroLevelUnlockRequirement(passiveIndex);
        var text = level > 0 || unlockable ? Color.White : NotAvailableTextColor;
        // Learned wins over unlockable: a skill at level 2 keeps the owned colour even when its
        // next level can be bought.
        ButtonImage.Color = level > 0 ? OwnedColor : unlockable ? CanBeUnlocked : NotAvailableColor;
        (PassiveIcon.Color, LevelText.Color, TitleText.Color) = (text, text, text);
        LevelText.SetNumber(level);
        LevelText.Object.ActiveSelf = level > 0;

        // Off first, so that a passive without an icon name does not show the picture of the one
        // before.
        PassiveIcon.Enabled = false;
        if (!string.IsNullOrEmpty(def.IconName))
        {
            Shell.Instance?.LoadSpriteFromAddress(PassiveIcon, Globals.GetCharacterPassiveSpriteAddress(def.IconName), null, true);
            PassiveIcon.Enabled = true;
        }
        // Asks for the price of the next level: a skill at 2 asks for 3. A missing maximum counts
        // as 0, so nothing can be bought then.
        CanAfford = unlockable && level < (player.MetaGameSetup?.PassiveRules?.MaxLevel ?? 0)
            && rules.CanAffordPassiveAtLevel(heroElementalType, level + 1, passiveIndex);
        CanAffordNotificationBadge.ActiveSelf = CanAfford;
    }
}
