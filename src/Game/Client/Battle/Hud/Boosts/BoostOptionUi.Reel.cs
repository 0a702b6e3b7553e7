/*
 * Runs a strip of cards past the player and stops it on the real offer. FillReel loads the slots
 * and names, StartSpin asks for the Spinning state, and SetState answers by calling BeginSpin.
 * FixedUpdate then waits out the delay, advances one TimelineAnim and copies its tracks to the
 * strip, blur, name, description and aside. When the animation ends, SetClickable changes the
 * state, which calls EndSpin to set the exact final look.
 */
using Engine.Ui;
using Game.Floor;
using BoostTools = Game.Battle.BoostTools;

namespace Game.Client;

/// The strip of cards that runs by and comes to rest on the offer.
public sealed partial class BoostOptionUi
{
    private const float SpinTime = 1.2f, SpinBackTime = 0.4f;      // seconds
    private const float MaxBlurAmount = 0.04f, SpinBackAmount = 0.12f;
    private const float BoostUiHeight = 90;      // logical units
    /// <summary>
    /// With the offer in slot 1, the strip needs at least two slots.
    /// </summary>
    private const int OfferSlot = 1, MostNames = 7;

    private const int StripTrack = 0, BlurTrack = 1, NameTrack = 2, DescriptionTrack = 3, AlphaTrack = 4;
    private const string BlurAmount = "_BlurVerticalAmount";

    /// <summary>
    /// Five slots rest at (2 - 5) * 90 = -270, three card heights from the start.
    /// </summary>
    private float RestingPlace => (2 - _boostInstanceUis.Count) * BoostUiHeight;

    private void CreateBlur()
    {
        // Each option has its own material, so changing the blur as it spins leaves the other
        // options alone.
        _blurMaterialCopy = new Material("Blur");
        _blurMaterialCopy.Switch("BLUR", true);
        _blurMaterialCopy.Set(BlurAmount, 0);
        _blurMaterialCopy.Set("_BlurSamples", 15);
    }

    /// Only while it runs: else everything is drawn in one go.
    private void SetBlurred(bool isBlurred)
    {
        // Inactive images are included, so that one switched on later does not carry the wrong
        // material.
        foreach (var slot in _boostInstanceUis)
            foreach (var image in slot.Object.GetAllInChildren<Image>(inactiveToo: true)) image.Material = isBlurred ? _blurMaterialCopy : null;
    }

    private TimelineAnim CreateSpinAnim()
    {
        const float end = SpinTime + SpinBackTime, reveal = 1.1f;
        int slots = _boostInstanceUis.Count;
        var spin = new TimelineAnim();
        spin.AddKey(StripTrack, 0, 0);
        // Five slots run to -(3 + 0.12) * 90 = -280.8, past the resting place of -270, and the
        // next key brings them back.
        spin.AddKey(StripTrack, SpinTime, -(slots - 2 + SpinBackAmount) * BoostUiHeight);
        spin.AddKey(StripTrack, end, RestingPlace, Easing.ExpoEaseIn);
        spin.AddKey(BlurTrack, 0, MaxBlurAmount);
        spin.AddKey(BlurTrack, 1.08f, MaxBlurAmount);
        spin.AddKey(BlurTrack, SpinTime, 0.002f);
        spin.AddKey(BlurTrack, end, 0);
        // Runs through the last MostNames names at most: ten slots go from 3 to 9, five from 0 to
        // 4.
        spin.AddKey(NameTrack, 0, Math.Max(slots - MostNames, 0));
        spin.AddKey(NameTrack, 1, slots - 1);
        foreach (var (track, ease) in new (int, TimelineAnim.RemapFn?)[] { (DescriptionTrack, Easing.CubicEaseInOut), (AlphaTrack, null) })
        {
            spin.AddKey(track, 0, 0);
            // Description and aside stay hidden until 1.1 seconds and are fully there at 1.6.
            spin.AddKey(track, reveal, 0);
            spin.AddKey(track, end, 1, ease);
        }
        return spin;
    }

    /// What else a run might have had runs by; the offer's name comes last.
    private void FillReel(GameDataService? data)
    {
        var run = _level.GameMode as Game.Battle.GameModePlacementRpg;
        _boostNamesToShow.Clear();
        for (int i = 0; i < _boostInstanceUis.Count; i++)
        {
            if (i == OfferSlot) continue;
            // Outside a placement run, or when it has no junk boost to give, the offer itself
            // fills the slot.
            var junk = run?.Boosts.GetRandomJunkBoost() ?? _boostInstance;
            _boostInstanceUis[i].Setup(junk, _potentialTargets, _activatedByTeam, _level);
            _boostNamesToShow.Add(NameOf(junk));
        }
        _boostInstanceUis[OfferSlot].Setup(_boostInstance, _potentialTargets, _activatedByTeam, _level);
        _boostNamesToShow.Add(NameOf(_boostInstance));
        // Forgetting the shown index makes ShowName write again even if the new reel starts at the
        // same number.
        _shownName = -1;

        string NameOf(Proto.BoostInstance boost) =>
            data is null ? "" : BoostTools.GetBoostNameString(boost, false, _potentialTargets, _activatedByTeam, _level, data.BoostAssets);
    }

    private void ShowName(int index)
    {
        // With no names EndSpin asks for index -1, which must not reach the list.
        if (index == _shownName || _boostNamesToShow.Count == 0) return;
        _shownName = index;
        _boostNameText.SetNonLocalizedText(_boostNamesToShow[index]);
    }

    public void StartSpin(AnimationType type, float delay)
    {
        if (type == AnimationType.None)
        {
            SetClickable();
            return;
        }
        _scrollable.AnchoredPosition = Vector2.Zero;
        SetState(State.Spinning);
        _spinDelay = delay;
    }

    private void BeginSpin()
    {
        ShowName(0);
        // Rewound here, but it stands still until FixedUpdate has used up the delay.
        _spinAnim!.Restart();
        SetBlurred(true);
        SetDurationAndLevelAlpha(0);
        _lowerDescriptionRoot.Object.ActiveSelf = false;
    }

    private void EndSpin()
    {
        ShowName(_boostNamesToShow.Count - 1);
        SetBlurred(false);
        _scrollable.AnchoredPosition = new Vector2(0, RestingPlace);
        _lowerDescriptionRoot.Object.ActiveSelf = true;
        _lowerDescriptionAnimRoot.AnchoredPosition = Vector2.Zero;
    }

    protected override void FixedUpdate()
    {
        if (_currentState != State.Spinning || (_spinDelay -= Clock.FixedDelta) > 0 || _spinAnim is not { } spin) return;
        float strip = spin.GetValue(StripTrack);
        spin.Update(Clock.FixedDelta);
        _scrollable.AnchoredPosition = new Vector2(0, strip);
        _blurMaterialCopy.Set(BlurAmount, spin.GetValue(BlurTrack));
        ShowName((int)spin.GetValue(NameTrack) % _boostNamesToShow.Count);

        float revealed = spin.GetValue(DescriptionTrack);
        _lowerDescriptionRoot.Object.ActiveSelf = revealed > 0;
        // At 0.25 revealed, the text is still three quarters of its root's height away from its
        // place.
        _lowerDescriptionAnimRoot.AnchoredPosition = new Vector2(0, (1 - revealed) * _lowerDescriptionRoot.Height);
        SetDurationAndLevelAlpha(spin.GetValue(AlphaTrack));
        if (!spin.Animating) SetClickable();
    }
}
