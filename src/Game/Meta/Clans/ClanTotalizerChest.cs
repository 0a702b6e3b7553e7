using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// The chest that a clan fills with its wins, week by week.
public sealed class ClanTotalizerChest : Component
{
    private static readonly Color Dimmed = new(0.5f, 0.5f, 0.5f);

    private const float AllBelowStage = 945;      // and above the page, in logical units

    private Image _chestImage = null!, _waitingChestImage = null!, _collectButtonChestImage = null!;
    private ScalingButton _chestButton = null!, _infoButton = null!, _collectButton = null!;
    private UiRect ProgressBar = null!;
    private Engine.Ui.ProgressBar _progressBarTopImage = null!;
    private LocalizedTextLabel _winsProgressText = null!, _chestIndexText = null!, _tallyingText = null!;
    private ClockTimer _endsInTimer = null!;
    private ClanChestInfo? _clanChestInfo;

    private static Player Player => ClanScreens.Player;

    /// Last week's, for the own clan.
    public static int CountWaiting() => Rozaru.Player.Get()?.PlayerClanInfo?.ChestInfo?.PendingChest is { Length: > 0 } ? 1 : 0;

    public static ClanTotalizerChest Create(UiRect area, bool isSmall = false)
    {
        var made = area.Object.Add<ClanTotalizerChest>();
        made.BuildLook(area, isSmall);
        return made;
    }

    private void BuildLook(UiRect area, bool isSmall)
    {
        float stageHeight = isSmall ? 250 : Math.Clamp(Host.Screen.Size.Y / Host.Screen.Scale - AllBelowStage, 220, 420);      // the button stays in sight
        var stage = area.AddRect("Stage").Top(stageHeight);
        stage.Object.Add<Image>(image => (image.Color, image.CornerRadius) = (Color.Parse("#8A5CE0"), 20));
        stage.Object.Add<ClipArea>();
        var rays = Kit.Picture(stage, "rays", 2.6f);
        (rays.Color, rays.Blend) = (Color.Parse("#B98CF5"), Blend.Screen);
        _chestButton = ChestOn(stage, stageHeight - 90, out _chestImage);
        _waitingChestImage = stage.AddRect("Waiting chest").Center(ClanScreens.Centre, new Vector2(0, -20), _chestButton.Rect.Size)
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _waitingChestImage.Object.ActiveSelf = false;
        if (!isSmall) GameKit.Text(stage, 44, LocalizationEntries.UI_CLAN_CHEST).Rect.Top(60, 14);
        var steps = Kit.Picture(stage, "level", isSmall ? 0.9f : 1.1f);
        steps.Rect.Place(Vector2.One, new Vector2(-30, -16), steps.Rect.Size);
        _chestIndexText = GameKit.Text(steps.Transform, 28);
        _chestIndexText.Wraps = false;

        ProgressBar = area.AddRect("Wins").Top(116, stageHeight + 14, 24);
        var wins = ProgressBar.AddRect("Words").Top(52);
        wins.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(12, 0), new Vector2(0.5f, 0.5f)));
        var sign = Kit.Picture(wins, "page-battle");
        sign.KeepsAspect = true;
        sign.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(52, 52));
        GameKit.Print(wins, 30, LocalizationEntries.MENU_CLAN_CHEST_WINS).Wraps = false;
        _winsProgressText = GameKit.Print(wins, 36);
        _winsProgressText.Wraps = false;
        _progressBarTopImage = Kit.Bar(ProgressBar);
        _progressBarTopImage.Rect.Top(50, 58);

        var clock = area.AddRect("Clock").Top(48, stageHeight + 138, 20);
        _endsInTimer = ClockTimer.Print(clock, new Vector2(0.5f, 0.5f));
        _tallyingText = GameKit.Print(area.AddRect("Counting").Top(48, stageHeight + 138, 20), 28, LocalizationEntries.UI_CLAN_TALLYING_TITLE, isSecond: true);

        var buttons = ClanScreens.Spread(area.AddRect("Buttons").Top(120, stageHeight + 200, 14));
        _infoButton = ClanScreens.FootButton(buttons, "neutral", LocalizationEntries.UI_CLAN_MEMBERS, () => { });
        _collectButton = ClanScreens.FootButton(buttons, "reward", LocalizationEntries.UI_COLLECT, OnCollectClicked);
        _collectButton.Object.GetInChildren<LocalizedTextLabel>()!.Rect.Fill(90, 0, 0, 0);
        _collectButtonChestImage = _collectButton.Transform.AddRect("Chest").Place(new Vector2(0, 0.5f), new Vector2(22, 6), new Vector2(84, 76))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _infoButton.Object.ActiveSelf = !isSmall;
        _collectButton.Object.ActiveSelf = _tallyingText.Object.ActiveSelf = false;
    }

    private static ScalingButton ChestOn(UiRect stage, float height, out Image picture)
    {
        var place = stage.AddRect("Chest").Center(ClanScreens.Centre, new Vector2(0, -20), new Vector2(height * 1.2f, height));
        place.Object.Add<HitArea>();
        picture = place.AddRect("Picture").Fill().Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        return place.Object.Add<ScalingButton>(button => button.DownScale = 0.96f);
    }

    protected override void OnCreated()
    {
        if (Rozaru.Player.Get() is { } player) player.PlayerClanInfoChangedEvent += OnPlayerClanInfoChanged;
    }

    protected override void OnDestroyed()
    {
        if (Rozaru.Player.Get() is { } player) player.PlayerClanInfoChangedEvent -= OnPlayerClanInfoChanged;
    }

    public void OnPlayerClanInfoChanged(PlayerClanInfo? oldPlayerClanInfo, PlayerClanInfo? newPlayerClanInfo)
    {
        if (Player.PlayerClanInfo is { } clan) Setup(clan.ChestInfo);
    }

    public void Setup(ClanChestInfo? clanChestInfo)
    {
        _clanChestInfo = clanChestInfo;
        if (clanChestInfo is null) return;
        bool isWaiting = clanChestInfo.PendingChest.Length > 0;
        _collectButton.Object.ActiveSelf = _waitingChestImage.Object.ActiveSelf = isWaiting;
        _chestButton.Object.ActiveSelf = ProgressBar.Object.ActiveSelf = !isWaiting;
        ListenTo(_infoButton, () => InspectClanTotalizerChestModal.Open().Setup(Player.PlayerClanInfo!.ClanInfo.ClanDbKey));
        _chestIndexText.Transform.Parent!.Object.ActiveSelf = !isWaiting;
        _endsInTimer.Show(false, LocalizationEntries.UI_ENDS_IN);
        if (isWaiting)
        {
            Show(_collectButtonChestImage, clanChestInfo.PendingChest);
            Show(_waitingChestImage, clanChestInfo.PendingChest);
        }
        else ShowLadder(clanChestInfo.ArenaWins);
    }

    private void ShowLadder(int remaining)
    {
        var ladder = ClanScreens.Rules.TotalizerChests;
        if (ladder.Count == 0)
        {
            _chestButton.Object.ActiveSelf = ProgressBar.Object.ActiveSelf = false;
            return;
        }
        int reached = 0;
        for (; reached < ladder.Count && remaining >= ladder[reached].WinRequirement; reached++) remaining -= ladder[reached].WinRequirement;
        string shown = ladder[Math.Max(0, reached - 1)].ChestId;
        _chestImage.Color = reached == 0 ? Dimmed : Color.White;
        Show(_chestImage, shown);
        if (reached == ladder.Count)
        {
            _winsProgressText.SetLocalizationReference(LocalizationEntries.UI_COMPLETED);
            _progressBarTopImage.Value = 1;
        }
        else
        {
            int needed = ladder[reached].WinRequirement;
            _winsProgressText.SetNonLocalizedText($"{remaining}/{needed}");
            _progressBarTopImage.Value = Math.Min(remaining / (float)needed, 1);
        }
        _chestIndexText.SetNonLocalizedText($"{reached}/{ladder.Count}");
        ListenTo(_chestButton, () => PurchaseChestModal.Open().SetupChest(shown).SetupCallback(LocalizedKey.Empty, null));
    }

    private static void Show(Image image, string chest) =>
        Shell.Instance?.LoadSpriteFromAddress(image, Globals.GetChestSpriteAddressById(chest), releaseAfterLoad: true);

    private static void ListenTo(ScalingButton button, Action pressed)
    {
        button.OnClick.RemoveAllListeners();
        button.OnClick.AddListener(pressed);
    }

    protected override void Update()
    {
        bool isCounting = _clanChestInfo?.TallyingInProgress == true;
        _tallyingText.Object.ActiveSelf = isCounting;
        if (_clanChestInfo is not { } info || isCounting)
        {
            _endsInTimer.Hide(false, false);
            return;
        }
        _endsInTimer.Show(false, null);
        long left = info.NewChestTimestamp - Player.ServerTimeRaw;
        if (left > 0) _endsInTimer.UpdateTimer(left);
        else info.TallyingInProgress = true;
    }

    public void OnCollectClicked()
    {
        if (_clanChestInfo is null) return;
        Ask.Backend(Player.APIClient.Queue(Operations.ConsumeClanChest, new()), reply =>
        {
            if (reply.ChestReward is not null) OpenChestModal.Open(reply.ChestReward);
        });
    }
}
