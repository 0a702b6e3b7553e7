using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class CreateClanModal
{
    private const int LongestDescription = 300;

    private LocalizedTextLabel TitleText = null!, ClanNameOnEditText = null!, CurrentSelectedTypeText = null!, CreateClanCostText = null!,
        _clanNameLabel = null!, _clanDescriptionLabel = null!;
    private Label CurrentClanDescriptionText = null!;
    private TextField NameInputField = null!, DescriptionInputField = null!;
    private Image CurrentSelectedBanner = null!;
    private ScalingButton CreateClanButton = null!;
    private UiRect SaveCancelButtonGroup = null!;

    protected override void Build()
    {
        var frame = ClanScreens.Frame(this, 790, out TitleText, LocalizationEntries.UI_CLAN_CREATE_TITLE);
        var banner = frame.AddRect("Banner").Place(new Vector2(0, 1), new Vector2(46, -100), new Vector2(220, 260));
        banner.Object.Add<Image>(image => (image.Color, image.CornerRadius) = (Palette.NightLight, 24));
        CurrentSelectedBanner = banner.AddRect("Picture").Fill(24, 24, 24, 16).Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        banner.Object.Add<ScalingButton>(button => button.DownScale = 0.96f).OnClick.AddListener(OnBrowseClanBannerPressed);
        var pencil = Kit.Picture(banner, "pencil");
        pencil.Rect.Center(new Vector2(1, 0), new Vector2(-26, 26), new Vector2(44, 44));

        _clanNameLabel = Caption(frame, "ui:clan_name", 284, 96);
        NameInputField = Field(frame, "Clan name", new Vector2(284, -134), new Vector2(386, 90));
        ClanNameOnEditText = ClanScreens.Written(frame, 38);
        ClanNameOnEditText.Rect.Place(new Vector2(0, 1), new Vector2(290, -150), new Vector2(380, 56));
        Caption(frame, "ui:clan_type", 284, 234);
        var before = GameKit.Arrow<ScalingButton>(frame, false, OnPreviousClanTypePressed);
        before.Rect.Place(new Vector2(0, 1), new Vector2(280, -272), before.Rect.Size);
        var next = GameKit.Arrow<ScalingButton>(frame, true, OnNextClanTypePressed);
        next.Rect.Place(new Vector2(0, 1), new Vector2(576, -272), next.Rect.Size);
        CurrentSelectedTypeText = GameKit.Print(frame, 30);
        CurrentSelectedTypeText.Rect.Place(new Vector2(0, 1), new Vector2(378, -284), new Vector2(196, 64));
        (CurrentSelectedTypeText.Wraps, CurrentSelectedTypeText.SmallestSize) = (false, 20);
        _clanDescriptionLabel = Caption(frame, "ui:clan_description", 50, 384);
        DescriptionInputField = Field(frame, "Clan description", new Vector2(46, -424), new Vector2(624, 96));
        DescriptionInputField.MostCharacters = LongestDescription;
        CurrentClanDescriptionText = DescriptionInputField.Label;

        CreateClanButton = GameKit.Button(frame, "go", LocalizationEntries.UI_CREATE, OnCreateClanButtonPressed, 46);
        CreateClanButton.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 74), new Vector2(480, 130));
        CreateClanButton.Object.GetInChildren<LocalizedTextLabel>()!.Rect.Fill(0, 0, 190, 0);
        CreateClanCostText = GameKit.Text(CreateClanButton.Transform, 40);
        CreateClanCostText.Rect.Fill(270, 24, 22, 10);
        CreateClanCostText.Wraps = false;
        SaveCancelButtonGroup = ClanScreens.Foot(frame, 74);
        ClanScreens.FootButton(SaveCancelButtonGroup, "neutral", LocalizationEntries.UI_CANCEL, OnClosePressed);
        ClanScreens.FootButton(SaveCancelButtonGroup, "go", LocalizationEntries.UI_SAVE, OnSaveButtonPressed);
    }

    private static LocalizedTextLabel Caption(UiRect frame, string key, float x, float y)
    {
        var caption = GameKit.Print(frame, 26, LocalizationGlobals.General(key), isSecond: true);
        caption.Rect.Place(new Vector2(0, 1), new Vector2(x, -y), new Vector2(380, 36));
        caption.Align = TextAlign.Left;
        return caption;
    }

    private static TextField Field(UiRect frame, string name, Vector2 place, Vector2 size)
    {
        var field = Kit.Field(frame, "", "");
        field.Name = name;
        field.Rect.Place(new Vector2(0, 1), place, size);
        return field;
    }
}
