using Proto.Ui;

namespace Game.Client;

/// How often the run may still be tried: a heart for each life.
public sealed partial class LivesIndicatorUi : LevelUiBase
{
    [Authored] private SceneObject[] _livesImages = [];

    private bool _showLivesLostAnimation;

    public void Setup(IngameIndicatorConfig config) => _showLivesLostAnimation = config.LivesIndicatorConfig?.ShowLoseLifeAnimation == true;

    public void SetLives(int lives)
    {
        for (int i = 0; i < _livesImages.Length; i++) _livesImages[i].ActiveSelf = i < lives;
    }

    public Transform? GetLifeImageTransform(int life) => life >= 0 && life < _livesImages.Length ? _livesImages[life].Transform : null;
}
