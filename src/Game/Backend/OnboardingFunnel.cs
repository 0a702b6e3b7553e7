using Game.Floor;
using Proto.Api.Game;
using Proto.Tutorial;
using StickyBits = Proto.Player.Inventory.Types.ClientStickyBitsType;

namespace Game.Backend;

/// Reports how far new players come, each step once and in order. A new funnel starts completed: nobody is followed.
public sealed partial class OnboardingFunnel
{
    private int _collectedCards, _lastOnboardingSequenceReported;
    private bool _completedOnboarding, _isInOnRailsPhase = true;
    private readonly OnboardingStepId _finalOnboardingStepId = OnboardingStepId.IntroLevel3GetReward;

    public OnboardingFunnel() => (_completedOnboarding, _isInOnRailsPhase) = (true, false);

    public bool IsOnRails => !_completedOnboarding && _isInOnRailsPhase;

    public void OnAcceptTerms() => ReportEvent(OnboardingStepId.AcceptTerms);
    public void OnStartGame() => ReportEvent(OnboardingStepId.StartGame);

    public void OnGenericStepCompleted(OnboardingStepId stepId)
    {
        if (stepId != OnboardingStepId.Unknown) ReportEvent(stepId);
    }

    public void OnIntroStoryStep(int step, int stepCount)
    {
        if (stepCount != IntroStepSequence.Length) Log.Onboarding?.Error("Onboarding analytics inconsistency: OnIntroStoryStep sequence out of sync.");
        if (step >= 0 && step < IntroStepSequence.Length) ReportEvent(IntroStepSequence[step]);
    }

    public void OnCollectCardInChest()
    {
        if (_completedOnboarding || _lastOnboardingSequenceReported > SequenceMap[CollectCardSequence[^1]]) return;
        var step = OnboardingStepId.ShowCard1 + _collectedCards++;
        if (CollectCardSequence.Contains(step)) ReportEvent(step);
        else
            Log.Onboarding?.Error(
                $"OnCollectNewCardInChest: Onboarding funnel step sequence was changed but not updated in OnboardingFunnel (reported for {step})");
    }

    public void OnContinueFromChest()
    {
        if (SequenceMap[OnboardingStepId.ContinueFromChest] > _lastOnboardingSequenceReported) ReportEvent(OnboardingStepId.ContinueFromChest);
    }

    public void OnLevelStarted(string levelRef) { }

    public void ReportEvent(OnboardingStepId stepId)
    {
        if (_completedOnboarding) return;
        if (!SequenceMap.TryGetValue(stepId, out int sequence))
        {
            Log.Onboarding?.Error($"Onboarding funnel step sequence was changed but not updated in OnboardingFunnel (reported for {stepId})");
            return;
        }
        if (sequence > _lastOnboardingSequenceReported) Report(stepId, sequence);
        if (sequence >= SequenceMap[_finalOnboardingStepId]) StopOnboarding();
    }

    private void Report(OnboardingStepId stepId, int sequence)
    {
        _lastOnboardingSequenceReported = sequence;
        bool isSetFree = _isInOnRailsPhase && sequence >= SequenceMap[FirstNonRailStepId];
        if (isSetFree) _isInOnRailsPhase = false;
        if (Rozaru.SaveGame.Get() is { } savegame)
        {
            var progress = savegame.Load().Onboarding;
            progress.HasBeenSetFree |= isSetFree;
            progress.LastSequenceNumberReported = sequence;
            savegame.Save();
        }
        Log.Onboarding?.Log($"Reporting funnel step [{stepId}]");
        Rozaru.Analytics.Get()?.SendOnboardingEvent(sequence, stepId.ToString());
    }

    public void StopOnboarding()
    {
        _completedOnboarding = true;
        if (Rozaru.Player.Get() is { IsLoggedIn: true } player)
            Ask.Quietly(player.APIClient.Queue(Operations.StickyBits, new() { ClientBitsToSet = { StickyBits.OnboardingCompleted } }), mustArrive: true);
        if (Rozaru.SaveGame.Get() is not { } savegame) return;
        var progress = savegame.Load().Onboarding;
        (progress.HasBeenSetFree, progress.LastSequenceNumberReported) = (false, 0);
        savegame.Save();
    }
}
