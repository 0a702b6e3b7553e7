/*
 * Groups the authored widgets of castle conquest by position, so that one Info holds all that
 * belongs to one participant. OnCreated builds the list from parallel arrays, where the same index
 * must mean the same participant.
 */
using Engine.Ui;
using Game.Ui;

namespace Game.Client;

/// The castles and towers of both sides, and who defends them.
public sealed partial class CastleConquestUi : LevelUiBase
{
    public sealed partial class Info
    {
        /// <summary>
        /// Equals the position in _infos and in the authored arrays.
        /// </summary>
        public int Index;
        public LevelUiHealthBar CastleHealthBar = null!, TowerHealthBar = null!;
        public Label PlayerName = null!;
        public PlayerIcon PlayerIcon = null!;
    }

    [Authored] private LevelUiHealthBar[] _castleHealthBars = [], _towerHealthBars = [];
    [Authored] private Label[] _playerNames = [];
    [Authored] private PlayerIcon[] _playerIcons = [];
    [Authored] private ScalingButton _recallButton = null!;

    private readonly List<Info> _infos = [];

    public ScalingButton RecallButton => _recallButton;

    protected override void OnCreated()
    {
        // Only positions with a tower bar, a castle bar and a name count: lengths of 2, 2 and 3
        // give two infos.
        int count = Math.Min(Math.Min(_towerHealthBars.Length, _castleHealthBars.Length), _playerNames.Length);
        for (int i = 0; i < count; i++)
            _infos.Add(new Info { Index = i, CastleHealthBar = _castleHealthBars[i], TowerHealthBar = _towerHealthBars[i], PlayerName = _playerNames[i],
                PlayerIcon = _playerIcons[i] });
    }
}
