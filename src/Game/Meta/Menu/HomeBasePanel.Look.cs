using Engine.Ui;
using Proto;

namespace Game.Meta;

/// The city's name and buttons. While something is carried about, only the way out of that is left.
public sealed partial class HomeBasePanel
{
    private LocalizedTextLabel _cityName = null!;
    private UiRect _idleUi = null!, _editModeRoot = null!;

    private void BuildButtons()
    {
        _idleUi = Rect.AddRect("Idle").Fill();
        var plank = Kit.Frame(_idleUi, "plank");
        plank.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -TopBarHeight - 8), new Vector2(370, 76));
        _cityName = GameKit.Print(plank.Transform, 34);
        _cityName.Rect.Fill(24, 6, 74, 0);
        (_cityName.Wraps, _cityName.SmallestSize) = (false, 20);
        var rename = GameKit.Icon(plank.Transform, "pencil", OnCityNameEditClicked);
        rename.Rect.Center(new Vector2(1, 0.5f), new Vector2(-52, 4), rename.Rect.Size);
        rename.Transform.LocalScale = new Vector3(0.6f, 0.6f, 1);

        Round("edit-town", "pencil", new Vector2(0, 0), new Vector2(66, NavigationHeight + 86), () => _homeBaseController.TryToStartEditMode());
        if (Repository.City?.GameCurrencyStorageUid is > 0) Round("store", "chest-silver", Vector2.One, new Vector2(-66, -TopBarHeight - 54), () => GameCurrencyStorageModal.Open(Repository.City!.GameCurrencyStorageUid));
        var build = GameKit.Button(_idleUi, "go", MenuTexts.Build, () => _homeBaseController.OpenAddBuilding(0), 52);
        build.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, NavigationHeight + 24), new Vector2(360, 126));

        _editModeRoot = Rect.AddRect("EditMode").Fill();
        var question = Kit.Frame(_editModeRoot, "plank");
        question.Rect.Place(new Vector2(0.5f, 1), new Vector2(0, -TopBarHeight - 8), new Vector2(430, 76));
        GameKit.Print(question.Transform, 34, HomeBaseTexts.WhereTo).Wraps = false;
        var done = GameKit.Button(_editModeRoot, "neutral", LocalizationEntries.UI_DONE, () => _homeBaseController.OnFinishEditMode(), 48);
        done.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, NavigationHeight + 24), new Vector2(320, 116));
        _editModeRoot.Object.ActiveSelf = false;
        _homeBaseController.OnEditModeChanged = isOn => (_idleUi.Object.ActiveSelf, _editModeRoot.Object.ActiveSelf) = (!isOn, isOn);
    }

    private void Round(string name, string icon, Vector2 anchor, Vector2 at, Action clicked)
    {
        var button = GameKit.Round<ScalingButton>(_idleUi, icon, clicked);
        button.Object.Name = name;
        button.Rect.Center(anchor, at, button.Rect.Size);
    }

    private void RefreshStats() => _cityName.SetNonLocalizedText(Repository.City?.Name ?? HomeBaseTexts.NoCity.GetLocalizedString());

    private void OnCityNameEditClicked()
    {
        if (Repository.City is { } city && Rozaru.GameData.Get()?.HomeBaseSettings?.Data?.CityNameRules is { } rules)
            ChangeNameModal.Open().Setup(city.Name, rules, city.ChangeNameProgress, OnChangeCityName);
    }

    private void OnChangeCityName(ChangeNameModal modal, string newName, bool isFree)
    {
        var player = Rozaru.Player.Get()!;
        var call = player.APIClient.UpdateHomeBaseName(new() { NewName = newName, IsFree = isFree });
        Init.Instance!.GameActions.Queue(GameActionWaitForServer.New(call, action =>
        {
            if (call.Response!.Error is { Error: not Error.Ok } fault)
            {
                if (fault.Error is Error.NameHasProfanity or Error.NameFreeChangeNotAllowed or Error.NameHasInvalidCharacters) MessageBoxSmallModal.Open().SetMessage_DevOnly("Not allowed", "Sorry, the name was not accepted.");
                else action.QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(fault, call)));
                if (modal.Exists()) modal.BlockForEdit(false);
                return;
            }
            player.ClientStateSnapshotUpdate(call.Response.SnapshotUpdate, "Change city name");
            RefreshStats();
            if (modal.Exists() && !modal.IsClosing) modal.Close();
        }));
        Init.Instance.GameActions.Start(false);
    }
}
