/*
 * Lets callers turn the modal to its frames tab.
 */
namespace Game.Meta;

public sealed partial class SelectPlayerIconModal
{
    public void SetFramesTab() => _tabs.SwitchTab(Tab.Frames);
}
