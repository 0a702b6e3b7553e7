/*
 * Pairs the authored name labels and icons of a race by index into one Info per player, once, when
 * the component is created.
 */
using Engine.Ui;

namespace Game.Client;

/// The players of a race.
public sealed partial class RaceModeUi : LevelUiBase
{
    public sealed class Info
    {
        public int Index;
        public Label PlayerName = null!;
        public PlayerIcon PlayerIcon = null!;
    }

    [Authored] private Label[] _playerNames = [];
    [Authored] private PlayerIcon[] _playerIcons = [];

    private readonly List<Info> _infos = [];

    protected override void OnCreated()
    {
        // Starts out hidden, until its visibility is set from outside.
        Object.ActiveSelf = false;
        // The name labels decide how many players there are.
        for (int i = 0; i < _playerNames.Length; i++) _infos.Add(new Info { Index = i, PlayerName = _playerNames[i], PlayerIcon = _playerIcons[i] });
    }
}
