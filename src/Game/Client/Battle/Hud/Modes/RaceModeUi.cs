using Engine.Ui;

namespace Game.Client;

/// The players of a race.
public sealed class RaceModeUi : LevelUiBase
{
    public sealed class Info
    {
        public int Index;
        public Label PlayerName = null!;
        public PlayerIcon PlayerIcon = null!;
    }

    [Authored] private Label[] _playerNames = [];
    [Authored] private PlayerIcon[] _playerIcons = [];
    [Authored] private Transform[] _playerInfoAnchors = [];

    private readonly List<Info> _infos = [];

    protected override void OnCreated()
    {
        Object.ActiveSelf = false;
        for (int i = 0; i < _playerNames.Length; i++) _infos.Add(new Info { Index = i, PlayerName = _playerNames[i], PlayerIcon = _playerIcons[i] });
    }

    public void SetPlayerInfo(int idx, string playerName, int level, PlayerIconEnum icon, PlayerIconFrameEnum frame)
    {
        _infos[idx].PlayerName.Text = playerName;
        _infos[idx].PlayerIcon.Setup(icon, frame);
    }

    public Transform GetPlayerInfoAnchor(int idx) => _playerInfoAnchors[idx];
}
