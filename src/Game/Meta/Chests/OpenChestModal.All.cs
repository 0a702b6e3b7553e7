using Engine.Ui;

namespace Game.Meta;

/// Who doesn't want to take card by card sees all of them at once, by a button or by holding the finger down.
public sealed partial class OpenChestModal
{
    private ScalingButton _allButton = null!;
    private bool _wasHeld;

    private void BuildAllButton(UiRect screen)
    {
        _allButton = GameKit.Round<ScalingButton>(screen, "fast", ShowAll);
        _allButton.Rect.Center(new Vector2(1, 0), new Vector2(-74, 107), _allButton.Rect.Size);
        _allButton.Name = "All";
        var text = GameKit.Text(_allButton.Transform, 28, ClanScreens.MenuKey("all_cards"));
        text.Rect.Center(new Vector2(0.5f, 0), new Vector2(0, -16), new Vector2(130, 36));
        text.Wraps = false;
        _allButton.Object.ActiveSelf = false;
    }

    /// While more than one is still to come.
    private void ShowAllButton() => _allButton.Object.ActiveSelf = HasChest && !_isInSummary && _currentCardIndex >= 0 && _cardsSequence.Count - _currentCardIndex > 2;

    private void ShowAll()
    {
        if (!_allButton.Object.ActiveSelf || !CanSkipCard || IsClosing) return;
        _lastTouchTime = Clock.UnscaledTime;
        int next = _cardsSequence.FindIndex(_currentCardIndex + 1, card => Joins(card.CardSetup));
        ShowNextCard(playChestClickAnim: true, leftOut: (next < 0 ? _cardsSequence.Count : next) - _currentCardIndex - 1);
    }

    private void OnFingerHeld()
    {
        _wasHeld = true;
        ShowAll();
    }

    /// The end of a long touch is no tap.
    private void OnFingerLifted()
    {
        if (!_wasHeld) OnTapOnScreen();
        _wasHeld = false;
    }

    /// Whoever comes to stay is still met alone.
    private static bool Joins(CardSetup card) => card is HeroCardSetup { IsItNewCard: true } hero && Rozaru.Player.Get()?.Inventory?.FindHero(hero.HeroId) is not null;
}
