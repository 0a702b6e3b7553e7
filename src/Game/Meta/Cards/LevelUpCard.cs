/*
 * Runs the level-up show for a hero or spell whose new level is already in the inventory. Setup
 * fills the card with the state of one level ago and makes a row for each stat that grew; ShowCard
 * then plays the timeline and switches to the new level halfway. SkipToEnd jumps to the final
 * picture from wherever the timeline is. Setup has to come before both, as they use its rows, the
 * kept level text and _isSkillUnlocked.
 */
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using static Game.Floor.LocalizationEntries;

namespace Game.Meta;

/// A card that has just gained a level: it trembles, shrinks, pops back, and then lists what has grown.
public sealed partial class LevelUpCard : CardBasic
{
    private static readonly Color _newLevelColor = Color.Parse("#A7E134");

    /// <summary>
    /// The text for the new level, kept while the card shows the old one.
    /// </summary>
    private LocalizedKey? _originalLevelText;
    private bool _isSkillUnlocked;
    private readonly List<CardStatItem> _cardStats = [];
    /// <summary>
    /// Held in a field so that the end of the sequence and SkipToEnd share it, and whichever comes
    /// first uses it up.
    /// </summary>
    private Action? _whenShown;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Taken before any Setup can widen the cell for a single stat.
        _originalCellSize = _cardStatsRoot.Cell;
    }

    public override void Setup(CardSetup card, params CardLayoutOption[]? options)
    {
        // This changes the caller's model, and must come before base.Setup: BarConfig copies the
        // number, so a later change wouldn't reach the bar. With an Amount of -20 the count starts
        // at 0 + 20 and runs down to 0.
        card.CardsOwned = 0;      // the bar counts down what was spent
        base.Setup(card, options);
        _originalLevelText = card.LevelText;
        _isSkillUnlocked = false;
        // The same card can be set up again, so the rows of the last one go first.
        foreach (var row in _cardStats) row.Object.Destroy();
        _cardStats.Clear();
        ShowWho(card);
        // StatsBefore also puts the old level on the badge, so it must follow the line that keeps
        // the new text. Without stats the list stays empty.
        if (StatsBefore(card) is not { } stats) return;

        foreach (var (type, pair) in stats.StatValues)
        {
            // Stats that gained nothing get no row.
            if (!pair.BenefitValue.HasValue()) continue;
            var row = CreateStat(_cardStatsRoot.Transform);
            row.Setup(type, stats, true);
            _cardStats.Add(row);
        }
        _cardStatsRoot.Object.ActiveSelf = _cardStats.Count > 0;
        _panel.Enabled = _cardStats.Count > 0 || _isSkillUnlocked;      // some spells only grow in ways that have no number
        // A lone stat gets 150 more width, 480 instead of 330. Otherwise the size is put back, as
        // an earlier card may have changed it.
        _cardStatsRoot.Cell = _cardStats.Count == 1 ? _originalCellSize.WithX(_originalCellSize.X + 150) : _originalCellSize;
        PlaceOnPanel();
    }

    /// What it could do a level ago, with what has come since. None for cards that have no levels.
    private StatsOutputTools.StatsOutputData? StatsBefore(CardSetup card)
    {
        // Besides returning stats, this sets the level text and, for heroes, _isSkillUnlocked and
        // the skill row. The inventory holds the new level, hence the - 1 below: a hero now at
        // level 8 is first shown at 7.
        if (Rozaru.Player.Get() is not { Inventory: { } inventory } player) return null;
        switch (card)
        {
            case HeroCardSetup { HeroId: var id } when inventory.FindHero(id) is { } hero:
                SetLevel(hero.Level - 1);
                // Set before ShowSkill, which does nothing without it. With no MetaGame it counts
                // as false.
                _isSkillUnlocked = player.MetaGame?.OpensPassive(hero) == true;
                ShowSkill(hero);
                return HeroStats.Growth(hero);
            case SpellCardSetup { SpellId: var id } when inventory.FindSpell(id) is { } spell && NewCharacterAssets.Instance?.GetSpellAsset(id)?.Def is { } def:
                SetLevel(spell.Level - 1);
                return StatsOutputTools.CreateStatsOutput(def, spell.Level - 1, spell.Level - 1, 1, null, null);
            default: return null;
        }
    }

    private void SetLevel(int level)
    {
        SetLevelText(UI_LEVEL_NUMBER.CopyWithArguments(level));
        _levelText!.Color = Color.White;
    }

    private void ShowNewLevel()
    {
        SetLevelText(_originalLevelText);
        _levelText!.Color = _newLevelColor;
    }

    public void PrepareCardToShow(bool hide)
    {
        float shown = hide ? 0 : 1;
        if (_cardNameText is { } name) name.Transform.LocalScale = Vector3.One * shown;
        // Running tweens would go on writing over the pose set below. The turn is reset as well,
        // because a shake may have been cut short.
        Tweens.Kill(_cardRootCanvasGroup.Transform);
        (_cardRootCanvasGroup.Transform.LocalScale, _cardRootCanvasGroup.Transform.LocalRotation) = (Vector3.One * shown, Quaternion.Identity);
        (_cardRootCanvasGroup.Alpha, _progressPanelCanvasGroup.Alpha, _statsCanvasGroup.Alpha) = (shown, shown, shown);
        (_cardGlowFrontImage.Alpha, _backGlowCardImage.Alpha) = (0, 0);
        Tweens.Kill(_skillUnlocked);
        // Even in the final picture the skill row stays at zero size unless a skill was opened.
        _skillUnlocked.LocalScale = Vector3.One * (!hide && _isSkillUnlocked ? 1 : 0);
    }

    public void ShowCard(float delay, Action? callback)
    {
        PrepareCardToShow(true);
        var sequence = Tweens.Sequence();
        _whenShown = callback;
        sequence.OnEnd(Finish);
        sequence.SetDelay(delay);
        var root = _cardRootCanvasGroup.Transform;
        // Counted from delay: name, card and bar come in within 0.1 s, the card trembles from 0.45
        // to 1.15, pops back with its new level, and the stats appear at 1.55.
        sequence.InsertCall(delay, () => _cardNameText?.TolvenarkTweenShowOutBack(0.2f));
        sequence.InsertCall(delay + 0.05f, () => _cardRootCanvasGroup.TolvenarkTweenShowOutBack(0.2f));
        sequence.InsertCall(delay + 0.1f, () => _progressPanelCanvasGroup.TolvenarkTweenShowOutBack(0.2f));
        // Count, shake and shrinking each last 0.7 s, so they end at 1.15, just when the next step
        // pops the card. Change one and the others must follow.
        sequence.InsertCall(delay + 0.45f, () =>
        {
            _progressOfCardBar?.TriggerCardsToAddAnimation(0.7f);
            root.ShakeTurn(new Vector3(0, 0, 5.2359877f), 0.7f, 50, 1.5f);
            _cardGlowFrontImage.FadeTo(1, 0.45f);
            _backGlowCardImage.FadeTo(1, 0.45f);
            root.ScaleTo(0.25f, 0.7f);
        });
        sequence.InsertCall(delay + 1.15f, () =>
        {
            // The pop should start upright, wherever the shake left the card.
            root.LocalRotation = Quaternion.Identity;
            root.ScaleTo(1, 0.45f).SetEase(Ease.OutBack, 3);
            _sparklesVfx.Rain();
            _progressPanelCanvasGroup.TolvenarkTweenHideInBack(0.3f);
            ShowNewLevel();
            Cheer();
        });
        sequence.InsertCall(delay + 1.5f, () => _cardGlowFrontImage.FadeTo(0, 0.25f));
        sequence.InsertCall(delay + 1.55f, () => _statsCanvasGroup.TolvenarkTweenShowOutBack(0.5f));
        for (int i = 0; i < _cardStats.Count; i++)
        {
            var row = _cardStats[i];
            float late = 0.35f * i;
            // All rows are called at the same moment and each waits its own time: 0, 0.35 and 0.7
            // s for three. The locals inside the loop matter, since a lambda that used i would see
            // its last value.
            sequence.InsertCall(delay + 2.15f, () => row.TriggerUpgradeAnimation(late));
        }
        // Comes one step after the last row: for three rows at 2.15 + 1.05 = 3.2 s, for none at
        // 2.15 s.
        sequence.InsertCall(delay + 2.15f + 0.35f * _cardStats.Count, () =>
        {
            if (_isSkillUnlocked) _skillUnlocked.TolvenarkTweenShowOutBack(0.25f);
        });
        _showSeq = sequence;
    }

    private void Finish()
    {
        var done = _whenShown;
        // Cleared before the call, so that the callback runs once and may itself start another
        // show without losing the new callback.
        _whenShown = null;
        done?.Invoke();
    }

    public void SkipToEnd()
    {
        var sequence = _showSeq;
        _showSeq = null;
        if (sequence is { IsDone: false })
        {
            sequence.Kill();      // what has not come yet does not come any more
            // The caller still hears that the show is over. Should the sequence have reported its
            // end already, Finish finds no callback and does nothing.
            Finish();
        }
        // Done even when no sequence is running, so that the card ends in the same final state
        // either way.
        PrepareCardToShow(false);
        ShowNewLevel();
        foreach (var row in _cardStats) row.SkipToEnd();
    }
}
