/*
 * Shows one stat as an icon, a name and a value, with the gain of an upgrade beside it. Setup
 * comes first, as it keeps the pair of numbers that the later steps read. TriggerUpgradeAnimation
 * then shrinks the gain into the value, and SkipToEnd jumps to the end of that; both write the sum
 * through ShowSum.
 */
using System.Collections.Frozen;
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using static Game.Client.StatsOutputTools;
using static Game.Client.StatsOutputTools.StatsOutputData;

namespace Game.Meta;

/// A row of a stat list: what it is now, and what an upgrade adds.
public sealed class CardStatItem : Component
{
    private sealed record StatTypeSettings(int IconIndex, string BenefitFormat, string? BenefitLessOneFormat = null);

    private const float GainMargin = 20;
    private const string Whole = "{0:0}", OneDecimal = "{0:0.#}";

    /// <summary>
    /// A stat without an entry here gets neither an icon nor a gain from Setup, only its name and
    /// value.
    /// </summary>
    private static readonly FrozenDictionary<StatType, StatTypeSettings> _statsTypeSettings = new Dictionary<StatType, StatTypeSettings>
    {
        [StatType.Health] = new(0, Whole),
        [StatType.Damage] = new(1, Whole, OneDecimal),
        [StatType.Dps] = new(2, OneDecimal),
        [StatType.Healing] = new(3, Whole, OneDecimal),
        [StatType.Hps] = new(4, OneDecimal),
        [StatType.Protection] = new(5, Whole),
        [StatType.Defense] = new(6, Whole),
        [StatType.Duration] = new(7, OneDecimal),
        [StatType.SideEffect] = new(8, OneDecimal + "s"),
        [StatType.ChargeGain] = new(8, OneDecimal + "pp"),
        [StatType.SummonCount] = new(9, OneDecimal),
        [StatType.SummonLevel] = new(9, "{0}"),
        [StatType.Armor] = new(10, Whole),
    }.ToFrozenDictionary();

    [Authored] private ImageHost? _symbolImage;
    [Authored] private LocalizedTextLabel _nameText = null!, _valueText = null!;
    [Authored] private Label? _upgradeValueText, _upgradeValueGreyText;      // the grey one lies behind

    private StatType _statType;
    private StatsOutputData? _outputData;
    private StatsPair? _currentStatsPair;
    private Sequence? _animSeq;

    public void Setup(StatType statType, StatsOutputData outputData, bool showUpgrade)
    {
        (_statType, _outputData, _currentStatsPair) = (statType, outputData, outputData.GetStatPair(statType));
        if (_currentStatsPair is not { } pair) return;
        pair.SetupLocalizedName(_nameText);
        pair.SetupLocalizedValue(_valueText);

        var settings = _statsTypeSettings.GetValueOrDefault(statType);
        if (_symbolImage is not null)
        {
            _symbolImage.Image.Enabled = settings is not null;
            if (settings is not null) _symbolImage.SelectSpriteByIndex(settings.IconIndex, false, false);
        }
        if (_upgradeValueText is null || settings is null || !pair.BenefitValue.HasValue()) return;
        _upgradeValueText.Text = showUpgrade ? Gain(settings, pair.BenefitValue.Value) : "";
        // The width can only be measured once the text is set, as it depends on it.
        LeaveRoom(_upgradeValueText.PreferredSize.X);
        if (_upgradeValueGreyText is not null) _upgradeValueGreyText.Text = _upgradeValueText.Text;
    }

    /// <summary>
    /// A Damage gain of 0.5 uses the finer format and reads "+0.5", where the whole one would round
    /// the fraction away; 12.4 reads "+12". The culture decides the decimal sign.
    /// </summary>
    private static string Gain(StatTypeSettings settings, float benefit) =>
        "+" + string.Format(Engine.Texts.Culture, benefit < 1 && settings.BenefitLessOneFormat is { } small ? small : settings.BenefitFormat, benefit);

    /// The gain flies into the value.
    public void TriggerUpgradeAnimation(float delay)
    {
        if (_upgradeValueText is not { } gain) return;
        // Without this, a second trigger would leave two sequences pulling at the same labels.
        _animSeq?.Kill();
        _animSeq = Tweens.Sequence();
        _animSeq.SetTarget(this);
        _animSeq.Insert(delay, gain.FadeTo(0, 0.54f));
        _animSeq.Insert(delay, gain.Transform.ScaleTo(0, 0.45f).SetEase(Ease.InBack, 4.5f));
        _animSeq.Insert(delay + 0.15f, gain.Transform.MoveTo(_valueText.Transform.Position, 0.2f).SetEase(Ease.OutQuad));
        // The sum appears while the gain is still on its way, since the move runs from 0.15 to
        // 0.35 seconds after the delay; the value jumps at the same moment.
        _animSeq.InsertCall(delay + 0.2f, ShowSum);
        _animSeq.Insert(delay + 0.2f, _valueText.Transform.PunchScale(new Vector3(0.35f, 0.75f, 0), 0.45f, 5));
        _animSeq.Insert(delay + 0.3f, _valueText.ColorTo(gain.Color.WithAlpha(1), 0.2f));
    }

    public void SkipToEnd()
    {
        // Killing the sequence leaves the labels as they were at that moment, so the end state is
        // set by hand below.
        _animSeq?.Kill();
        _valueText.Transform.LocalScale = Vector3.One;      // it may have been caught in its jump
        // The sum is written from the stored pair and not from the text on show, so it comes out
        // the same if the animation has already written it.
        ShowSum();
        if (_upgradeValueText is not { } gain) return;
        gain.Transform.LocalScale = Vector3.Zero;
        // The gain may be half faded by now, so its alpha is put back to 1 before the value takes
        // its colour.
        _valueText.Color = gain.Color.WithAlpha(1);
    }

    private void ShowSum()
    {
        LeaveRoom(0);
        _currentStatsPair?.SetupLocalizedValuePlusBenefit(_valueText);
    }

    /// <summary>
    /// A negative offset pulls the right edge of the value inwards: a gain 45 wide gives -45 - 20 =
    /// -65, and no gain still leaves the margin of 20.
    /// </summary>
    private void LeaveRoom(float gain) => _valueText.Rect.OffsetMax = _valueText.Rect.OffsetMax.WithX(-gain - GainMargin);
}
