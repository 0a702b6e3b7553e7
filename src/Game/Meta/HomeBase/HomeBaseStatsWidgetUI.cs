using Engine.Ui;
using Proto;

namespace Game.Meta;

/// The city's name on its plank, and the way to another one.
public sealed class HomeBaseStatsWidgetUI : Component
{
    private HomeBaseServerRepository _repository = null!;
    private LocalizedTextLabel _cityName = null!;

    protected override void OnCreated()
    {
        var plank = Kit.Frame(Transform, "plank");
        plank.Rect.Fill();
        _cityName = GameKit.Print(plank.Transform, 34);
        _cityName.Rect.Fill(24, 6, 74, 0);
        (_cityName.Wraps, _cityName.SmallestSize) = (false, 20);
        var edit = GameKit.Icon(plank.Transform, "pencil", OnCityNameEditClicked);
        edit.Object.Name = "rename-town";
        edit.Rect.Center(new Vector2(1, 0.5f), new Vector2(-52, 4), edit.Rect.Size);
        edit.Transform.LocalScale = new Vector3(0.6f, 0.6f, 1);
        edit.Object.ActiveSelf = Backend.Sdk.Consents.IsFeatureEligible(Backend.Sdk.Consents.Fev.TextInput);
    }

    public void Setup(HomeBaseServerRepository repository)
    {
        _repository = repository;
        RefreshStats();
    }

    public void RefreshStats() => _cityName.SetNonLocalizedText(_repository.City?.Name ?? HomeBaseTexts.NoCity.GetLocalizedString());

    private void OnCityNameEditClicked()
    {
        if (_repository.City is { } city && Rozaru.GameData.Get()?.HomeBaseSettings?.Data?.CityNameRules is { } rules)
            ChangeNameModal.Open().Setup(city.Name, rules, city.ChangeNameProgress, OnChangeCityName);
    }

    private void OnChangeCityName(ChangeNameModal modal, string newName, bool isFree)
    {
        var player = Rozaru.Player.Get()!;
        var call = player.APIClient.UpdateHomeBaseName(new() { NewName = newName, IsFree = isFree });
        Shell.Instance!.GameActions.Queue(GameActionWaitForServer.New(call, action =>
        {
            if (call.Reply.Error is { Error: not Error.Ok } fault)
            {
                if (fault.Error is Error.NameHasProfanity or Error.NameFreeChangeNotAllowed or Error.NameHasInvalidCharacters) MessageBoxSmallModal.Open().SetMessage_DevOnly("Not allowed", "Sorry, the name was not accepted.");
                else action.QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(fault, call)));
                if (modal.Exists()) modal.BlockForEdit(false);
                return;
            }
            player.ClientStateSnapshotUpdate(call.Reply.SnapshotUpdate, "Change city name");
            RefreshStats();
            if (modal.Exists() && !modal.IsClosing) modal.Close();
        }));
        Shell.Instance.GameActions.Start(false);
    }
}
