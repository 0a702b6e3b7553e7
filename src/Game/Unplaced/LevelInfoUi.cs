/*
 * Shows a level's title with an animation that Show starts and UpdateUi advances.
 */
namespace Game.Client;

public sealed partial class LevelInfoUi
{
    public void Show(string title, int level)
    {
        Initialize();
        _levelTitleAnim.Start();
        // A level below 1 leaves this text empty, so just the title appears.
        _levelTitleLevelText.Text = level >= 1 ? $"Level {level}" : "";
        _levelTitleText.Text = title;
    }

    public void UpdateUi()
    {
        // UpdateUi may run before the first Show; the flag keeps it off the animation until then.
        if (_hasBeenInitialized) _levelTitleAnim.Update();
    }
}
