namespace Game.Ui;

public sealed partial class MessageBoxSmallModal
{
    public MessageBoxSmallModal SetTimeout(float seconds, Action? onTimeout)
    {
        (_timeout, _onTimeout) = (seconds, onTimeout);
        return this;
    }
}
