using Game.Ui;

namespace Game.Meta;

/// Players, or clans.
public sealed class LeaderboardTabController : PanelTabController<LeaderboardView.ELeaderboardTabs>;
