using Game.Ui;

namespace Game.Meta;

public abstract partial class MainMenuPanelBase
{
    public TopBarLayoutConfig? TopBarLayout => _topBarLayout;

    public int MenuRootIndex => _myMenuRootIndex;
}
