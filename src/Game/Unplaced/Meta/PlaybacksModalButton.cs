using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// A button for one recorded battle: its title and who fought.
public sealed class PlaybacksModalButton : ScalingButton
{
    [Authored] private LocalizedTextLabel _titleText = null!, _player1NameText = null!, _player2NameText = null!;

    public IEnumerable<LocalizedTextLabel> Texts => [_titleText, _player1NameText, _player2NameText];
}
