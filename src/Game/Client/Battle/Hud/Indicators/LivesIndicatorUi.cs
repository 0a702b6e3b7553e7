using Engine.Ui;
using Proto.Ui;

namespace Game.Client;

/// How often the run may still be tried: a heart for each life, a dark one for each that was lost.
public sealed partial class LivesIndicatorUi : LevelUiBase
{
    private static readonly Color _lost = new(0.3f, 0.25f, 0.45f);

    [Authored] private SceneObject[] _livesImages = [];

    private bool _showLivesLostAnimation;
    private int _most;      // since the run began

    public void Setup(IngameIndicatorConfig config) => _showLivesLostAnimation = config.LivesIndicatorConfig?.ShowLoseLifeAnimation == true;

    public void SetLives(int lives)
    {
        _most = Math.Max(_most, lives);
        for (int i = 0; i < _livesImages.Length; i++)
        {
            _livesImages[i].ActiveSelf = i < _most;
            _livesImages[i].Get<Image>()!.Color = i < lives ? Color.White : _lost;
        }
    }

    public Transform? GetLifeImageTransform(int life) => life >= 0 && life < _livesImages.Length ? _livesImages[life].Transform : null;
}
