/*
 * Gathers volume samples and listening times and sends them as one "audio_session" event. Update
 * works in passes of at least PassTime, sampling the mute states and, after a warm-up, adding the
 * elapsed time to the counters that fit the last sample. Send runs when the flush timer ends or
 * the game context has changed, and then clears the counters for the next event. Only the session
 * time runs on across events.
 */
namespace Game.Floor;

/// Measures how players hear the game, and tells it now and then. The desktop says nothing about its loudspeakers: they count as on, without headphones.
public sealed partial class AudioAnalytics : Component
{
    private const float PassTime = 0.1f, SampleTime = 0.0625f, WarmupTime = 10, FirstFlushTime = 50, FlushTime = 600;      // seconds
    private const int DeviceMediaVolume = 100, On = 100;

    private static string _gameContext = "metagame", _previousGameContext = "metagame";

    private double _updateTime, _sessionTime;      // seconds
    private float _warmupTimer = WarmupTime, _flushTimer = FirstFlushTime, _timeToNextSample;      // seconds
    private int _sfxVolume, _musicVolume;      // as sampled last
    private float _count, _sfxVolumeSum, _musicVolumeSum, _mediaVolumeSum;
    private double _measuredTime, _activeTime, _mutedSfxTime, _mutedMusicTime;      // since the last event

    public void ResetSessionData()
    {
        _count = _sfxVolumeSum = _musicVolumeSum = _mediaVolumeSum = 0;
        _measuredTime = _activeTime = _mutedSfxTime = _mutedMusicTime = 0;
    }

    protected override void OnFirstFrame() => _updateTime = Clock.RealTime;

    protected override void Update()
    {
        float dt = (float)(Clock.RealTime - _updateTime);
        // _updateTime stays as it is here, so short frames add up until a pass is due.
        if (dt < PassTime) return;
        _updateTime = Clock.RealTime;
        // A sample sets 0.0625 s, the next pass of 0.1 s or more uses that up, and the one after
        // samples again: every second pass, about 0.2 s apart.
        if (_timeToNextSample > 0) _timeToNextSample -= dt;
        else TakeSample();

        if (_warmupTimer > 0)
        {
            _warmupTimer -= dt;
            // Drops the samples taken during warm-up; the last volumes remain and apply to the
            // first measured pass.
            if (_warmupTimer <= 0) ResetSessionData();
            return;
        }
        _sessionTime += dt;
        _measuredTime += dt;
        if (_sfxVolume > 0 || _musicVolume > 0) _activeTime += dt;
        if (_sfxVolume == 0) _mutedSfxTime += dt;
        if (_musicVolume == 0) _mutedMusicTime += dt;
        _flushTimer -= dt;
        // The first event is due 50 s after the warm-up, later ones every 600 s, unless a change
        // of context comes first.
        if (_flushTimer > 0 && _previousGameContext == _gameContext) return;
        Send();
        _flushTimer = FlushTime;
    }

    private void TakeSample()
    {
        // Without a sound handler both volumes count as 0, so the time is booked as muted.
        bool hasSound = GlobalAudioHandler.Instance is not null;
        _sfxVolume = hasSound && !GlobalAudioHandler.GetMuteState("MuteSFX") ? On : 0;
        _musicVolume = hasSound && !GlobalAudioHandler.GetMuteState("MuteMusic") ? On : 0;
        _count++;
        _sfxVolumeSum += _sfxVolume;
        _musicVolumeSum += _musicVolume;
        _mediaVolumeSum += DeviceMediaVolume;
        _timeToNextSample = SampleTime;
    }

    private void Send()
    {
        // Avoids dividing by zero. The previous context is kept, so a change of context is tried
        // again on the next pass.
        if (_count == 0) return;
        Rozaru.Analytics.Get()?.SendGameEvent("audio_session", new Dictionary<string, object>
        {
            ["avg_sfx_volume"] = Whole(_sfxVolumeSum / _count), ["avg_music_volume"] = Whole(_musicVolumeSum / _count),
            ["avg_device_media_volume"] = Whole(_mediaVolumeSum / _count),
            ["session_time"] = Whole(_sessionTime), ["audio_measured_time"] = Whole(_measuredTime), ["audio_active_time"] = Whole(_activeTime),
            ["muted_hardware_time"] = "0", ["muted_sfx_time"] = Whole(_mutedSfxTime), ["muted_music_time"] = Whole(_mutedMusicTime), ["headphones_time"] = "0",
            ["game_context"] = _previousGameContext,
        });
        ResetSessionData();
        _previousGameContext = _gameContext;

        // Cuts off the fraction: two audible samples of three give 200 / 3, sent as "66".
        static string Whole(double value) => ((long)value).ToString();
    }
}
