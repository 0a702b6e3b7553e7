/*
 * Shows the player's mana as a number and a bar, with a pop when a whole drop is gained and a glow
 * when it is full. BuildManaAnimations must run first, as it creates the two animations that
 * UpdateManaBar plays. UpdateManaBar compares the whole charge with _previousVisibleManaCharge to
 * notice a gain. It also advances the animations, so they stand still while it is not called.
 */
using Game.Battle;
using Game.Ui;

namespace Game.Client;

/// Mana in whole drops, and the next one on its way.
public sealed partial class BottomLayoutDef
{
    private const float FirstSegment = 54, SegmentStep = 68.2f, SegmentAlpha = 0.8f, SegmentFade = 0.2f;      // logical units, seconds

    public bool ManaBarVisible
    {
        // A layout without a bar counts as visible, and setting the value does nothing there.
        get => _manaBar?.Object.ActiveSelf ?? true;
        set { if (_manaBar is { } bar) bar.Object.ActiveSelf = value; }
    }

    private void BuildManaAnimations()
    {
        if (_manaBar is { } bar) TutorialUiElement.Mark(bar.Object, Proto.UIElementId.ElementLevelManaBar);
        _manaBarLightSegment.Alpha = 0;
        _manaCounterScaleAnim = new TimelineAnim(ScaleManaCounter);
        _manaCounterScaleAnim.AddKey(0, 0, 1);
        _manaCounterScaleAnim.AddKey(0, 0.1f, 1.4f, Easing.CubicEaseInOut);
        AddKeys(_manaCounterScaleAnim, 0, (0.3f, 1), (0.4f, 1.1f), (0.6f, 1));
        AddKeys(_manaCounterScaleAnim, 1, (0, 1), (0.1f, 1.2f), (0.3f, 1));
        AddKeys(_manaCounterScaleAnim, 2, (0, 1), (0.1f, 1.3f), (0.15f, 1));
        _fullManaGlowAnim = new TimelineAnim();
        // Track 0 is the glow's width and track 1 its x position: it widens to 200, travels to 705
        // and then shrinks to nothing.
        AddKeys(_fullManaGlowAnim, 0, (0, 10), (0.24f, 200), (0.9f, 200), (1.2f, 0));
        AddKeys(_fullManaGlowAnim, 1, (0, 0), (0.9f, 705), (1.2f, 705));
    }

    private static void AddKeys(TimelineAnim anim, int timeline, params ReadOnlySpan<(float Time, float Value)> keys)
    {
        foreach (var (time, value) in keys) anim.AddKey(timeline, time, value);
    }

    private void ScaleManaCounter(TimelineAnim anim)
    {
        _manaNumber.Transform.LocalScale = Vector3.One * anim.GetValue(0);
        _manaDrop.Transform.LocalScale = Vector3.One * anim.GetValue(1);
        _manaBarLightSegment.Transform.LocalScale = Vector3.One * anim.GetValue(2);
        // Stays at 0.8 for 0.2 seconds and is gone at 0.4; at 0.3 it is 0.8 * 0.5 = 0.4.
        _manaBarLightSegment.Alpha = SegmentAlpha * (anim.Animating ? 1 - Maths.Clamp01((anim.Time - SegmentFade) / SegmentFade) : 0);
    }

    private void UpdateManaBar(PlayerGo player)
    {
        int whole = (int)player.ManaCharge;
        _manaNumber.SetNumber(whole);
        if (!_manaChargeBar.Object.IsActive)
        {
            // With a charge of 3.4 the drop is filled to 0.4.
            _manaDrop.Fill = player.ManaCharge - whole;
            return;
        }
        bool isFull = whole >= PlayerGo.MANA_CHARGE_MAX;
        if (whole > _previousVisibleManaCharge)
        {
            // Lights the first segment gained: from 3 drops, 3 * 68.2 + 54 = 258.6.
            _manaBarLightSegment.Rect.AnchoredPosition = new Vector2(_previousVisibleManaCharge * SegmentStep + FirstSegment, 1.5f);
            _manaCounterScaleAnim.Start();
            if (isFull) _fullManaGlowAnim.Restart();
        }
        _previousVisibleManaCharge = whole;
        ShowFullMana(isFull);
        _manaChargeBar.Transform.LocalScale = new Vector3(whole / PlayerGo.MANA_CHARGE_MAX, 1, 0);
        _manaChargeBarServer.Transform.LocalScale = new Vector3(player.ManaCharge / PlayerGo.MANA_CHARGE_MAX, 1, 0);
        _manaCounterScaleAnim.Update();
    }

    private void ShowFullMana(bool isFull)
    {
        if (_fullManaGlow is not { } glow) return;
        glow.Object.ActiveSelf = isFull;
        if (!isFull)
        {
            _fullManaGlowAnim.Stop();
            return;
        }
        // Starting it again whenever it has ended makes the glow repeat for as long as mana is
        // full.
        if (!_fullManaGlowAnim.Animating) _fullManaGlowAnim.Restart();
        glow.Rect.SetWidth(_fullManaGlowAnim.GetValue(0));
        glow.Rect.AnchoredPosition = new Vector2(_fullManaGlowAnim.GetValue(1), 0);
        _fullManaGlowAnim.Update();
    }
}
