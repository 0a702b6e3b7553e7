using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// Founds a clan, or changes the own one.
[Dialog("Clan/CreateClanModal")]
public sealed partial class CreateClanModal : Modal
{
    private static readonly ClanType[] ClanTypes = [ClanType.Open, ClanType.Closed];
    private static readonly Color TooDear = new(0.8f, 0.3408f, 0.24f);

    private string _currentSelectedBanner = "", _previousDescription = "";
    private int _currentSelectedTypeIndex;
    private ClanShortInfo? _previousClanInfo;

    private static int Cost => ClanScreens.Rules.CreationCost;
    private static bool CanPay => Rozaru.Currency.Get()?.GetGameCurrencyBalance(InventoryExtension.GameCurrencyEnumIdGold) >= Cost;

    public static CreateClanModal Open() => UIModalService.Open<CreateClanModal>();

    [NotAuthored]
    public string CurrentBanner
    {
        get => _currentSelectedBanner;
        set => ClanScreens.ShowBanner(CurrentSelectedBanner, _currentSelectedBanner = value);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (ClanScreens.Rules.ClanNameCharacterLimit is { Max: > 0 } limit) NameInputField.MostCharacters = limit.Max;
    }

    public void Setup(bool showEditSettingsModal, ClanShortInfo? clanInfo, string clanDescription)
    {
        CreateClanButton.Object.ActiveSelf = NameInputField.Object.ActiveSelf = !showEditSettingsModal;
        SaveCancelButtonGroup.Object.ActiveSelf = ClanNameOnEditText.Object.ActiveSelf = showEditSettingsModal;
        if (showEditSettingsModal && clanInfo is not null)
        {
            TitleText.SetLocalizationReference(LocalizationEntries.UI_CLAN_EDIT_TITLE);
            ClanNameOnEditText.SetNonLocalizedText(clanInfo.Name);
            DescriptionInputField.Text = clanDescription;
            CurrentBanner = clanInfo.BannerIcon;
            ShowType(Math.Max(0, Array.IndexOf(ClanTypes, clanInfo.ClanType)));
        }
        else
        {
            ShowType(0);
            CreateClanCostText.SetNonLocalizedText(CreateClanButton.Price = $"{Cost} <sprite name=\"gold\">");
            if (!CanPay)
            {
                CreateClanCostText.Color = TooDear;
                CreateClanButton.Interactable = false;
                CreateClanButton.SetDimmed(true);
            }
            CurrentBanner = "clan_banner_01";
        }
        (_previousClanInfo, _previousDescription) = (clanInfo, clanDescription);
    }

    private void ShowType(int index)
    {
        _currentSelectedTypeIndex = (index + ClanTypes.Length) % ClanTypes.Length;
        CurrentSelectedTypeText.SetLocalizationReference(
            LocalizationGlobals.General(LocalizationGlobals.GetClanTypeLocalizedKey(ClanTypes[_currentSelectedTypeIndex])));
    }

    public void OnPreviousClanTypePressed() => ShowType(_currentSelectedTypeIndex - 1);
    public void OnNextClanTypePressed() => ShowType(_currentSelectedTypeIndex + 1);
    public void OnBrowseClanBannerPressed() => SelectBannerModal.Open().Setup(CurrentBanner, (id, _) => CurrentBanner = id);

    /// Empty, or with signs that no font has.
    public bool IsInputTextValid(string? text, string type, out string errorMessage)
    {
        errorMessage = string.IsNullOrEmpty(text)
            ? "ui:error_empty" : text.EnumerateRunes().Any(sign => !ClanScreens.CanDraw(sign)) ? "ui:error_invalid_characters" : "";
        return errorMessage.Length == 0;
    }

    private bool CheckDescription()
    {
        if (IsInputTextValid(DescriptionInputField.Text, "clan description", out string error)) return true;
        ClanScreens.Correct("ui:clan_invalid_desc_title", error, _clanDescriptionLabel.Text);
        return false;
    }

    public void OnCreateClanButtonPressed()
    {
        var (name, description) = (NameInputField.Text.Trim(), DescriptionInputField.Text);
        var limit = ClanScreens.Rules.ClanNameCharacterLimit ?? new() { Min = 1, Max = int.MaxValue };
        if (!CanPay) ClanScreens.Correct("ui:clan_funds_error_title", "ui:clan_funds_error_message");
        else if (!IsInputTextValid(NameInputField.Text, "clan name", out string error))
            ClanScreens.Correct("ui:clan_invalid_name_title", error, _clanNameLabel.Text);
        else if (!CheckDescription()) return;
        else if (name.Length < limit.Min || name.Length > limit.Max) ClanScreens.Correct("ui:error", "ui:clan_name_length_error", limit.Min, limit.Max);
        else
        {
            var request = new CreateClanRequest { Name = name, Description = description, BannerIcon = CurrentBanner,
                ClanType = ClanTypes[_currentSelectedTypeIndex] };
            Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.CreateClan, request), _ => Close(),
                (refusal, _) => Explain(refusal, name, description.Trim()), Close);
        }
    }

    private static bool Explain(Error refusal, string name, string description)
    {
        switch (refusal)
        {
            case Error.ClanAlreadyExist: ClanScreens.Say("ui:clan_exists_error_title", "ui:clan_exists_error_message", name); return true;
            case Error.ClanNameAndDescHasProfanity:
                ClanScreens.Say("ui:clan_name_and_desc_profanity_title", "ui:clan_name_and_desc_profanity_body", name, description); return true;
            case Error.ClanNameHasProfanity: ClanScreens.Say("ui:clan_name_profanity_title", "ui:clan_name_profanity_body", name); return true;
            case Error.ClanDescHasProfanity: ClanScreens.Say("ui:clan_desc_profanity_title", "ui:clan_desc_profanity_body", description); return true;
            case Error.NameHasInvalidCharacters: ClanScreens.Say("ui:clan_invalid_name_title", "ui:error_only_letters_numbers", name); return true;
            default: return false;
        }
    }

    public void OnSaveButtonPressed()
    {
        if (_previousClanInfo is not { } clan) return;
        var type = ClanTypes[_currentSelectedTypeIndex];
        if (_previousDescription == CurrentClanDescriptionText.Text && clan.BannerIcon == CurrentBanner && clan.ClanType == type) Close();
        else if (CheckDescription())
        {
            var request = new ChangeClanSettingsRequest { ClanInfo = new() { Name = clan.Name, BannerIcon = CurrentBanner, ClanType = type },
                Description = DescriptionInputField.Text };
            Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.ChangeClanSettings, request), _ => Close(), failed: Close);
        }
    }

    public override void OnBackPressed() => OnClosePressed();
}
