using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Google.Protobuf.Collections;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

/// Finds clans by a part of their name.
[Dialog("Clan/ClanSearchModal")]
public sealed class ClanSearchModal : Modal
{
    private TextField _clanNameInput = null!;
    private ScalingButton _searchButton = null!;
    private Action<RepeatedField<ClanShortInfo>>? _onSearchClicked;

    public static ClanSearchModal Open() => UIModalService.Open<ClanSearchModal>();
    public void SetOnSearchSuccess(Action<RepeatedField<ClanShortInfo>> callback) => _onSearchClicked = callback;

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_CLAN_SEARCH_TITLE);
        frame.AddMessage().SetLocalizationReference(LocalizationEntries.UI_CLAN_SEARCH_MESSAGE);
        _clanNameInput = Kit.Field(frame.AddRoom("Name", 100), "");
        _clanNameInput.Rect.Fill();
        _clanNameInput.Name = "Clan name";
        _searchButton = frame.AddButton<ScalingButton>("go", key: LocalizationEntries.UI_CLAN_SEARCH);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _searchButton.OnClick.AddListener(Search);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _clanNameInput.Focus();
    }

    private void Search()
    {
        string query = _clanNameInput.Text;
        Ask.Backend(ClanScreens.Player.APIClient.Queue(Operations.FindClan, new() { QueryString = query }), reply =>
        {
            if (this.Exists()) Close();
            if (reply.Clans.Count == 0) ClanScreens.Say("msg:no_clan_found", "msg:found_no_clan", query);
            else _onSearchClicked?.Invoke(reply.Clans);
        });
    }
}
