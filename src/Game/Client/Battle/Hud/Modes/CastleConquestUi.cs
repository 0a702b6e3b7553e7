using Engine.Ui;
using Game.Ui;

namespace Game.Client;

/// The castles and towers of both sides, and who defends them.
public sealed partial class CastleConquestUi : LevelUiBase
{
    public sealed class Info
    {
        public int Index;
        public LevelUiHealthBar CastleHealthBar = null!, TowerHealthBar = null!;
        public Label PlayerName = null!;
        public PlayerIcon PlayerIcon = null!;
        public float OldCastleValue = -1, OldTowerValue = -1;
    }

    public const float FLASH_TIME = 0.6f, HIGHLIGHT_TIME = 0.9f;      // seconds

    [Authored] private LevelUiHealthBar[] _castleHealthBars = [], _towerHealthBars = [];
    [Authored] private Label[] _playerNames = [];
    [Authored] private PlayerIcon[] _playerIcons = [];
    [Authored] private Transform[] _playerInfoAnchors = [];
    [Authored] private ScalingButton _recallButton = null!;
    [Authored] private UiRect _recallButtonLowerPos = null!;
    [Authored] private Image _squadRecallDial = null!;

    private readonly List<Info> _infos = [];

    public ScalingButton RecallButton => _recallButton;

    protected override void OnCreated()
    {
        int count = Math.Min(Math.Min(_towerHealthBars.Length, _castleHealthBars.Length), _playerNames.Length);
        for (int i = 0; i < count; i++)
            _infos.Add(new Info { Index = i, CastleHealthBar = _castleHealthBars[i], TowerHealthBar = _towerHealthBars[i], PlayerName = _playerNames[i],
                PlayerIcon = _playerIcons[i] });
    }

    public void SetPlayerInfo(int idx, string playerName, int level, PlayerIconEnum icon, PlayerIconFrameEnum frame)
    {
        _infos[idx].PlayerName.Text = playerName;
        _infos[idx].PlayerIcon.SetIcon(icon);
        _infos[idx].PlayerIcon.SetFrame(frame);
    }

    public Transform GetPlayerInfoAnchor(int idx) => _playerInfoAnchors[idx];
}
