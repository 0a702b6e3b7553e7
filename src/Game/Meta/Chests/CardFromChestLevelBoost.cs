using Engine.Ui;
using Game.Ui;

namespace Game.Meta;

/// A card that makes somebody better at once.
public sealed class CardFromChestLevelBoost : CardFromChest
{
    [Authored] private CanvasGroup? _boostBanner;
    [Authored] private Image? _backSparkleImage, _frontSparkleImage;

    public override void PrepareCardToShow(bool hide)
    {
        base.PrepareCardToShow(hide);
        if (_boostBanner is { } banner) banner.Alpha = hide ? 0 : 1;
    }

    public override void ShowCard(Vector3 startPosition, List<Vector3> waypoints)
    {
        StartShowing(startPosition, waypoints, 0.35f, Ease.OutQuad, isLate: true);
        if (_frontSparkleImage is { } sparkle) sparkle.Alpha = 0.2f;
        PopUp();
        Show(0.45f, () => _boostBanner?.TolvenarkTweenShowOutBack(0.3f));
        Show(1.1f, () => _isCardVisible = true);
    }

    protected override void Update()
    {
        NewCardSequence.Turn(_frontSparkleImage, 12, 0.4f);
        NewCardSequence.Turn(_backSparkleImage, -18, 0.3f);
    }
}
