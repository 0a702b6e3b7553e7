using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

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
        _cityName.Rect.Fill(42, 6, 112, 0);
        (_cityName.Wraps, _cityName.SmallestSize) = (false, 20);
        var edit = GameKit.Icon(plank.Transform, "pencil", OnCityNameEditClicked);
        edit.Object.Name = "rename-town";
        edit.Rect.Center(new Vector2(1, 0.5f), new Vector2(-76, 4), edit.Rect.Size);
        edit.Transform.LocalScale = new Vector3(0.6f, 0.6f, 1);
        edit.Object.ActiveSelf = Game.Backend.Sdk.Consents.IsFeatureEligible(Game.Backend.Sdk.Consents.Fev.TextInput);
    }

    public void Setup(HomeBaseServerRepository repository)
    {
        _repository = repository;
        RefreshStats();
    }

    public void RefreshStats() => _cityName.SetNonLocalizedText(_repository.GetCity()?.Name ?? LocalizationEntries.MENU_HOME_NO_CITY.GetLocalizedString());

    private void OnCityNameEditClicked()
    {
        if (_repository.GetCity() is { } city && Rozaru.GameData.Get()?.HomeBaseSettings?.Data?.CityNameRules is { } rules)
            ChangeNameModal.Open().Setup(city.Name, rules, city.ChangeNameProgress, OnChangeCityName);
    }

    private void OnChangeCityName(ChangeNameModal modal, string newName, bool isFree)
    {
        Ask.Backend(Rozaru.Player.Get()!.APIClient.Queue(Operations.HomeBaseNameUpdate, new() { NewName = newName, IsFree = isFree }), _ =>
        {
            RefreshStats();
            if (modal.Exists() && !modal.IsClosing) modal.Close();
        }, (error, _) => TakesRefusal(error), AllowAgain);

        bool TakesRefusal(Error error)
        {
            if (error is not (Error.NameHasProfanity or Error.NameFreeChangeNotAllowed or Error.NameHasInvalidCharacters)) return false;
            MessageBoxSmallModal.Open().SetLocalizedTitle(LocalizationEntries.MENU_NAME_REFUSED_TITLE)
                .SetLocalizedMessage(LocalizationEntries.MENU_NAME_REFUSED);
            AllowAgain();
            return true;
        }

        void AllowAgain()
        {
            if (modal.Exists()) modal.BlockForEdit(false);
        }
    }
}
