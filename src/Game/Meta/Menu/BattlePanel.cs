namespace Game.Meta;

/// The battle page: the way through the dungeon, and the daily features around it.
public sealed partial class BattlePanel : MainMenuPanelBase
{
    public override MenuPanel TutorialPanelId => MenuPanel.Battle;

    protected override void OnCreated()
    {
        base.OnCreated();
        BuildLook();
    }

    public override void OnInit(int rootIndex, MainMenuScene menuScene, MainMenuSubPanelBookmark? bookmark)
    {
        base.OnInit(rootIndex, menuScene, bookmark);
        if (Rozaru.Player.Get() is { } player) _map.Show(DungeonMap.TeamOf(player), 1);
    }
}
