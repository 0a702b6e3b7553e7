/*
 * Registers ad placements with the SDK, shows ads and tells the caller whether a reward was
 * earned. Placements named before InitAds wait in _adPlacements and are handed over once a session
 * exists. The SDK's two handlers only write to _completedPlacements and _adRewardResults.
 * ShowRewardAd clears the old entries of its placement, shows the ad and starts a routine that
 * looks into these collections once per frame, until it can call back.
 */
using System.Collections;
using Game.Backend.Sdk;
using Game.Floor;
using Proto.Ad;

namespace Game.Backend;

/// Videos for rewards, and those between levels.
public partial class OrrishIntegration
{
    /// <summary>
    /// They share the prefix held in Interstitial, so ShowRewardAd waits for their end and not for
    /// a reward. InitAds registers them itself.
    /// </summary>
    public const string
        AdEndOfLevelSurvey = "LevelStartInterstitial.end_of_level_survey",
        AdEndOfLevelSurvey1 = "LevelStartInterstitial.end_of_level_survey_1",
        AdEndOfLevelSurvey2 = "LevelStartInterstitial.end_of_level_survey_2",
        AdEndOfLevelSurvey3 = "LevelStartInterstitial.end_of_level_survey_3";

    private const string Interstitial = "LevelStartInterstitial";
    /// <summary>
    /// Counted in steps of the waiting routines: at 60 frames a second, one log line about every
    /// ten seconds.
    /// </summary>
    private const int ReportEvery = 600;      // frames

    /// <summary>
    /// Failed also stands for "no ads yet" and "not registered", so the SDK is only asked about
    /// placements in the list.
    /// </summary>
    private Ads.State CurrentState(string placement) => _ads is null || !_adPlacements.Contains(placement) ? Ads.State.Failed : _ads.GetState(placement);

    /// <summary>
    /// Before InitAds the name is only queued; afterwards it goes to the SDK at once. Blank and
    /// known names are ignored.
    /// </summary>
    public void RegisterAdPlacement(string placement)
    {
        if (string.IsNullOrWhiteSpace(placement) || _adPlacements.Contains(placement)) return;
        if (_ads is not null)
        {
            Log.Ad?.Log($"RegisterAdPlacement: {placement} called");
            AddFullScreen(placement);
        }
        _adPlacements.Add(placement);
        Log.Ad?.Log($"RegisterAdPlacement: {placement} {(_ads is null ? "queued" : "completed")}");
    }

    private void AddFullScreen(string placement) => _ads!.AddPlacementNormalized(placement, 0, 0, 1, 1);

    /// <summary>
    /// Needs the session, and does nothing without one. The handlers are set before the placements
    /// are added, so that a state reported early finds them.
    /// </summary>
    public void InitAds()
    {
        if (_session is not { } session) return;
        _ads = new Ads(session);
        _ads.SetStateChangedHandler(OnAdStateChanged);
        _ads.SetRewardResultHandler(OnAdReward);
        // The queue goes straight to AddFullScreen, because RegisterAdPlacement turns away names
        // that are already in the list.
        foreach (string placement in _adPlacements)
        {
            Log.Ad?.Log($"InitAds: adding queued {placement}");
            AddFullScreen(placement);
        }
        // This must follow the loop above: registering adds to both the SDK and the list, so the
        // loop would otherwise add the surveys a second time.
        foreach (string survey in new[] { AdEndOfLevelSurvey, AdEndOfLevelSurvey1, AdEndOfLevelSurvey2, AdEndOfLevelSurvey3 }) RegisterAdPlacement(survey);
    }

    private void OnAdStateChanged(string placement, Ads.State state)
    {
        Log.Ad?.Log($"AdStateChangedHandler {placement} {state}");
        // A failed ad counts as ended too, or WaitForEnd would go on waiting for it.
        if (state is Ads.State.Hidden or Ads.State.Failed) _completedPlacements.Add(placement);
        // TryAdd keeps a result that came earlier: a RewardConfirmed still unread is not turned
        // into RewardFailed.
        if (state == Ads.State.Failed) _adRewardResults.TryAdd(placement, Ads.RewardResult.RewardFailed);
    }

    private void OnAdReward(string placement, Ads.RewardResult result, string text)
    {
        Log.Ad?.Log($"AdRewardResultHandler {placement} {result}");
        // The newest result wins, so a confirmation replaces a completion that the routine has not
        // read yet.
        _adRewardResults[placement] = result;
    }

    private bool IsRegistered(string placement, string asker)
    {
        if (_adPlacements.Contains(placement)) return true;
        Log.Ad?.Log($"{asker}: placement {placement} has not been registered");
        return false;
    }

    public Ads.State AdState(string placement) => IsRegistered(placement, nameof(AdState)) ? CurrentState(placement) : Ads.State.Failed;
    public bool IsAdReady(string placement) => CurrentState(placement) == Ads.State.Ready;
    /// <summary>
    /// CurrentState gives Ready only when _ads exists, which is what the `!` relies on.
    /// </summary>
    public bool ShowAd(string placement) => IsRegistered(placement, nameof(ShowAd)) && CurrentState(placement) == Ads.State.Ready && _ads!.Show(placement);
    public bool AnyAdIsShowing() => _ads is not null && _adPlacements.Exists(placement => CurrentState(placement) is Ads.State.Shown or Ads.State.Expanded);
    public void TrackAdButtonShown(string placement, bool available) =>
        _ads?.TrackEvent(placement, available ? Ads.EventType.Available : Ads.EventType.Unavailable, "");

    /// The game is silent while an ad speaks. `cb` gets none when nobody has seen it to its end.
    public bool ShowRewardAd(string placement, Action<AdRewardRequest?> cb)
    {
        // `cb` is called only if this returns true, and then later, from the routine. After false
        // the caller has to carry on by itself.
        Log.Ad?.Log($"ShowRewardAd {placement}");
        if (_ads is null)
        {
            Log.Ad?.Log("ShowRewardAd: _ad not initialized");
            return false;
        }
        if (!IsRegistered(placement, nameof(ShowRewardAd))) return false;
        var state = CurrentState(placement);
        Log.Ad?.Log($"ShowRewardAd {placement}: state={state}");
        // The Shell runs the routine, so it is checked before the sound goes off: without it
        // nobody would turn the sound on again.
        if (state != Ads.State.Ready || Shell.Instance is not { } init) return false;
        // What the last ad left behind has to go before Show, or the routine would take the old
        // result for the new one.
        _adRewardResults.Remove(placement);
        GlobalAudioHandler.MuteMusicAndSfx(true);
        _completedPlacements.Remove(placement);
        if (!_ads.Show(placement))
        {
            GlobalAudioHandler.MuteMusicAndSfx(false);
            Log.Ad?.Log($"ShowRewardAd {placement}: show failed");
            return false;
        }
        // The prefix decides: "LevelStartInterstitial.end_of_level_survey_2" waits for its end,
        // "PortfolioPromo.Promo" for its reward result.
        init.StartRoutine(placement.StartsWith(Interstitial, StringComparison.Ordinal) ? WaitForEnd(placement, Finish) : WaitForReward(placement, Finish));
        return true;

        void Finish(AdRewardRequest? reward)
        {
            GlobalAudioHandler.MuteMusicAndSfx(false);
            cb(reward);
        }
    }

    private IEnumerator WaitForReward(string placement, Action<AdRewardRequest?> finish)
    {
        Log.Ad?.Log($"RewardResultPoll {placement}: waiting for result...");
        // Only a result ends this loop; a hidden ad alone does not. A failed one does, since
        // OnAdStateChanged files RewardFailed for it.
        for (int step = 0; ; step++)
        {
            if (step % ReportEvery == 0) Log.Ad?.Log($"RewardResultPoll {placement}: waiting for result (state={CurrentState(placement)})...");
            _completedPlacements.Add(placement);
            if (_adRewardResults.TryGetValue(placement, out var result))
            {
                Log.Ad?.Log($"RewardResultPoll {placement}: got result: {result}");
                // Completed is not yet a reward. It is removed so that the next result to be seen
                // is a new one, and the wait goes on.
                if (result == Ads.RewardResult.RewardCompleted) _adRewardResults.Remove(placement);      // its confirmation follows
                else
                {
                    if (result > Ads.RewardResult.RewardFailed) Log.Ad?.Error($"RewardResultPoll {placement}: got unknown result: {result}");
                    // Only RewardConfirmed earns a request; other results that end the wait,
                    // unknown ones included, give null.
                    finish(result == Ads.RewardResult.RewardConfirmed ? new AdRewardRequest() : null);
                    yield break;
                }
            }
            yield return null;
        }
    }

    /// <summary>
    /// Hidden and Failed both end this wait, and both give a request: no reward result is looked at
    /// here.
    /// </summary>
    private IEnumerator WaitForEnd(string placement, Action<AdRewardRequest?> finish)
    {
        for (int step = 0; !_completedPlacements.Contains(placement); step++)
        {
            if (step % ReportEvery == 0) Log.Ad?.Log($"AdDonePoll {placement}: waiting for completion...");
            yield return null;
        }
        Log.Ad?.Log($"AdDonePoll {placement}: {CurrentState(placement)}...");
        finish(new AdRewardRequest());
    }
}
