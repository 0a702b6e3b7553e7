using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Lets the player choose a picture and a frame. Whoever opens it sends the choice.
[Dialog("Player/SelectPlayerIconModal")]
public sealed partial class SelectPlayerIconModal : Modal
{
    private enum Tab { Images, Frames }

    private readonly List<PlayerIcon> _iconButtons = [];      // of both tabs
    private Action<PlayerIconEnum, PlayerIconFrameEnum>? _callback;
    private PlayerIconEnum _selectedIcon;
    private PlayerIconFrameEnum _selectedFrame;

    private static Proto.Player.Inventory? Inventory => Rozaru.Player.Get()?.Inventory;

    public static SelectPlayerIconModal Open() => UIModalService.Open<SelectPlayerIconModal>();

    public void Setup(PlayerIconEnum currentIcon, PlayerIconFrameEnum currentFrame, Action<PlayerIconEnum, PlayerIconFrameEnum> callback)
    {
        (_callback, _selectedIcon, _selectedFrame) = (callback, currentIcon, currentFrame);
        _previewIcon.Setup(currentIcon, currentFrame);
        SetImagesTab();
    }

    public void SetImagesTab() => _tabs.SwitchTab(Tab.Images);

    private void ShowTab(Tab tab)
    {
        TabStrips.Join(_tabs, tab, 6);
        if (Inventory?.Customizations is not { } owned) return;
        if (tab == Tab.Images) ShowChoices(owned.PlayerIconsV2.Count, index => Show(index, (PlayerIconEnum)owned.PlayerIconsV2[index], _selectedFrame));
        else ShowChoices(owned.PlayerIconFramesV2.Count, index => Show(index, _selectedIcon, (PlayerIconFrameEnum)owned.PlayerIconFramesV2[index]));
    }

    private void ShowChoices(int count, Action<int> show)
    {
        while (_iconButtons.Count < count) _iconButtons.Add(AddIconButton());
        for (int i = 0; i < _iconButtons.Count; i++)
        {
            _iconButtons[i].Object.ActiveSelf = i < count;
            if (i < count) show(i);
        }
        ShowSelected();
    }

    private void Show(int index, PlayerIconEnum icon, PlayerIconFrameEnum frame) => _iconButtons[index].Setup(icon, frame);

    private void SetSelectedButton(PlayerIcon button)
    {
        (_selectedIcon, _selectedFrame) = (button.ShownPlayerIconId, button.ShownPlayerIconFrameId);
        _previewIcon.Setup(_selectedIcon, _selectedFrame);
        _previewIcon.Rect.PunchScale(Vector3.One * 0.12f, 0.3f);
        ShowSelected();
    }

    private void OnSetIcon()
    {
        Close();
        _callback?.Invoke(_selectedIcon, _selectedFrame);
    }
}
