/*
 * Shows a hero card with its rank stars and can turn its images grey for a hero who is not to be
 * picked.
 */
using Engine.Ui;
using Game.Client;

namespace Game.Meta;

/// A hero that may come along.
public sealed class TeamSelectorCard : CardBasic
{
    public enum Mode { Normal, Greyed }

    private static readonly Material _greyScaleMaterial = new("Grey");

    [Authored] private SceneObject[] _rankStars = [];
    [Authored] private Image[] _greyScaleImages = [];

    private Mode _currentMode;

    public Mode CurrentMode => _currentMode;

    public override void Setup(CardSetup card, params CardLayoutOption[]? options)
    {
        base.Setup(card, options);
        SetupRankStars();
        // Setting a card up again takes the grey away, so SetMode has to follow Setup.
        SetMode(Mode.Normal);
    }

    private void SetupRankStars()
    {
        // A card that is no hero gets 0 stars. With rank 2, the stars at 0 and 1 light up.
        int stars = (CardSetup as HeroCardSetup)?.StarRank ?? 0;
        for (int i = 0; i < _rankStars.Length; i++) _rankStars[i].ActiveSelf = i < stars;
    }

    public void SetMode(Mode mode)
    {
        _currentMode = mode;
        foreach (var image in _greyScaleImages) image.Material = mode == Mode.Greyed ? _greyScaleMaterial : null;
    }
}
