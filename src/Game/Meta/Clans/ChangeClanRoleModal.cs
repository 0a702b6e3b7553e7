using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Chooses a member's new role. Whoever opens it sends it.
[Dialog("Clan/ChangeClanRoleModal")]
public sealed class ChangeClanRoleModal : Modal
{
    private UiRect _rolesButtonRoot = null!;
    private ScalingButton _acceptButton = null!;
    private LocalizedTextLabel _currentRoleText = null!, _newRoleText = null!;
    private ScalingButton? _currentCheckedButton;
    private ClanMemberRole _newSelectedRole, _roleOfLocalPlayer;
    private Action<ClanMemberRole>? _selectedRoleCallback;

    public static ChangeClanRoleModal Open() => UIModalService.Open<ChangeClanRoleModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_CLAN_SELECT_ROLE);
        frame.Body.Spacing = new Vector2(0, 20);
        _currentRoleText = AddLine("ui:clan_current_role");
        _newRoleText = AddLine("ui:clan_new_role");
        _rolesButtonRoot = frame.AddAbove(frame.Transform.AddRect("Roles").Object.Add<Column>(column => column.Spacing = new Vector2(0, 8))).Rect;
        _acceptButton = frame.AddButton<ScalingButton>("go", key: LocalizationEntries.UI_ACCEPT);

        LocalizedTextLabel AddLine(string caption)
        {
            var line = frame.AddRoom(caption, 44);
            var name = GameKit.Print(line, 28, LocalizationGlobals.General(caption), isSecond: true);
            name.Align = TextAlign.Left;
            var value = GameKit.Print(line, 32);
            value.Align = TextAlign.Right;
            return value;
        }
    }

    public void Setup(ClanMemberRole currentRole, List<ClanMemberRole> rolesToDisplay, ClanMemberRole roleOfLocalPlayer, Action<ClanMemberRole> callback)
    {
        (_roleOfLocalPlayer, _newSelectedRole, _selectedRoleCallback) = (roleOfLocalPlayer, ClanMemberRole.NotMember, callback);
        _acceptButton.Interactable = false;
        _currentRoleText.SetLocalizationReference(KeyOf(currentRole));
        _newRoleText.SetNonLocalizedText("-");
        _acceptButton.OnClick.AddListener(OnAcceptPressed);
        foreach (var role in rolesToDisplay)
        {
            var button = GameKit.Button(_rolesButtonRoot, "neutral", KeyOf(role));
            button.SetSize(-1, 112);
            button.OnClick.AddListener(() => Pick(button, role));
        }
    }

    private static LocalizedKey KeyOf(ClanMemberRole role) => LocalizationGlobals.General(LocalizationGlobals.GetClanRoleLocalizedKey(role));

    private void Pick(ScalingButton button, ClanMemberRole role)
    {
        if (_currentCheckedButton is { } old) ClanScreens.Choose(old, false);
        ClanScreens.Choose(_currentCheckedButton = button, true);
        _newSelectedRole = role;
        _newRoleText.SetLocalizationReference(KeyOf(role));
        _acceptButton.Interactable = true;
    }

    private void OnAcceptPressed()
    {
        if (_newSelectedRole == ClanMemberRole.Leader && _roleOfLocalPlayer == ClanMemberRole.Leader)
            MessageBoxSmallModal.Confirm(LocalizationEntries.UI_CLAN_TRANSFER_LEADER_TITLE, LocalizationEntries.UI_CLAN_TRANSFER_LEADER_MESSAGE, Accept);
        else Accept();
    }

    private void Accept()
    {
        _selectedRoleCallback?.Invoke(_newSelectedRole);
        Close();
    }
}
