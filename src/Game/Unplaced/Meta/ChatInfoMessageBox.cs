/*
 * Shows one clan chat line about a player's progress, a received card or a clan gift, with an icon
 * and sometimes a button. Setup stores the message, registers its player through Describe and lets
 * ShowText choose text, icon and button state. PatchPlayer runs ShowText again when that player's
 * name changes, and OnClicked opens the dialog that fits the stored message. ShowText and
 * OnClicked test hero and spell definitions alike, so the button is on just where a click has
 * something to open.
 */
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.OrrishChat;

namespace Game.Meta;

public sealed partial class ChatInfoMessageBox
{
    /// <summary>
    /// A type without an entry here gets no icon: ShowText disables the image when the lookup
    /// fails.
    /// </summary>
    private static readonly Dictionary<InfoMessageType, string> _iconAddresses = new()
    {
        [InfoMessageType.PlayerLevelUp] = "player_level_icon", [InfoMessageType.AreaCompleted] = "area_icon",
        [InfoMessageType.DungeonFloorCompleted] = "elemental_icon",
        [InfoMessageType.HeroReceived] = "epic_rare_card_icon", [InfoMessageType.SpellReceived] = "epic_rare_card_icon",
        [InfoMessageType.TrophyMilestoneReached] = "trophy_road_icon",
        [InfoMessageType.ProductBonusForClan] = "chat_gift_icon",
    };

    /// <summary>
    /// Null until Setup has run; PatchPlayer and OnClicked then do nothing.
    /// </summary>
    private ChatInfoMessage? _infoMessage;

    public ChatInfoMessageBox Setup(ChatInfoMessage infoMessage)
    {
        _infoMessage = infoMessage;
        Describe(new ChatPlayerInfo(infoMessage.PlayerId, infoMessage.PlayerName, null));
        SetAlignment(ChatMessageAlignment.Middle);
        ShowText(infoMessage);
        return this;
    }

    private void ShowText(ChatInfoMessage info)
    {
        // Starts from the gift case on every run; the hero and spell cases switch the button on
        // later, once their definition is found.
        SetButtonEnabled(info.Type == InfoMessageType.ProductBonusForClan);
        _messageText.SetNonLocalizedText("");      // a line of no known kind says nothing
        switch (info.Type)
        {
            case InfoMessageType.PlayerLevelUp: Say("reached_level", info.PlayerLevel); break;
            case InfoMessageType.DungeonFloorCompleted: Say("completed_floor", info.DungeonFloor); break;
            case InfoMessageType.TrophyMilestoneReached: Say("reached_trophies", info.Trophies); break;
            case InfoMessageType.ProductBonusForClan: Say("clan_wide_reward_generic"); break;
            // An unknown hero fails this guard and matches no other case, so the text stays blank
            // and the button off.
            case InfoMessageType.HeroReceived when World.GetHeroDef(info.Hero) is { } hero:
                Say("got_hero", LocalizationGlobals.GetLocalizedKey(hero.Rarity).GetLocalizedString(),
                    CardSetup.CreateHeroCard(info.Hero, 1, 0, 0, false, CardSetup.NotSet, CardSetup.FormatType.Cross,
                        null).LocalizedName?.GetLocalizedString());
                SetButtonEnabled(true);
                break;
            case InfoMessageType.SpellReceived when World.GetSpellDef(info.Spell) is { } spell:
                Say("got_spell", LocalizationGlobals.GetLocalizedKey(spell.Rarity).GetLocalizedString(),
                    CardSetup.CreateSpellCard(info.Spell, 1, 0, false, CardSetup.NotSet, CardSetup.FormatType.Cross, null).LocalizedName?.GetLocalizedString());
                SetButtonEnabled(true);
                break;
        }
        _messageIcon.Enabled = _iconAddresses.TryGetValue(info.Type, out string? icon);
        // A failed lookup leaves icon null, which skips the load.
        if (icon is not null)
            Shell.Instance?.LoadSpriteFromAddress(_messageIcon, Globals.GetChatInfoMessageIcon(icon), releaseAfterLoad: true);

        // The player name is the first argument in each text. Say("reached_level", 12) uses the
        // key "ui:clan_message_reached_level" with the name and 12.
        void Say(string key, params object?[] arguments) =>
            _messageText.SetLocalizationReference(LocalizationGlobals.General("ui:clan_message_" + key), [info.PlayerName, .. arguments]);
    }

    public override void PatchPlayer(ChatPlayerInfo newInfo)
    {
        if (!_describedPlayers.ContainsKey(newInfo.id) || _infoMessage is not { } info || info.PlayerName == newInfo.displayName) return;
        // Changes the message object handed to Setup, so whoever else holds it sees the new name
        // too.
        info.PlayerName = newInfo.displayName;
        ShowText(info);
    }

    public override void OnClicked()
    {
        switch (_infoMessage?.Type)
        {
            case InfoMessageType.HeroReceived when World.GetHeroDef(_infoMessage.Hero) is not null:
                InspectHeroFullScreenModal.Open()
                    .SetHero(InspectModalTools.CreateHero(_infoMessage.Hero, 1), InspectHeroFullScreenModal.InspectModalViewMode.Examine); break;
            case InfoMessageType.SpellReceived when World.GetSpellDef(_infoMessage.Spell) is not null:
                InspectSpellModal.Open().SetSpell(InspectModalTools.CreateSpell(_infoMessage.Spell, 1), Modal.InspectModalViewMode.Examine); break;
            case InfoMessageType.ProductBonusForClan: InboxModal.Open(); break;
        }
    }
}
