/*
 * Keeps the current tutorial step, the steps waiting behind it and the open message boxes, and
 * carries them from server to client. On the server, steps and boxes are changed through the
 * public methods, which raise two change flags; Pack writes what the flags call for and resets
 * them, except on a spawn. On the client, Unpack reads the same fields in the same order, rebuilds
 * the state and reports differences through callbacks. Any change to Pack therefore needs its
 * counterpart in Unpack.
 */
using Game.Floor;

namespace Game.Battle;

/// What the tutorial has a player do right now. The server decides; the client's copy reports every change.
public sealed partial class TutorialState(bool isServer)
{
    public delegate void MoveCleared(TutorialStep step);
    public delegate void MoveSet(TutorialStep step);
    public delegate void MsgBoxOpen(uint uniqueIndex, MsgBox msgBox);
    public delegate void MsgBoxClose(uint uniqueIndex);

    public readonly record struct MsgBoxInfo(uint UniqueIndex, string Id, MsgBox MsgBox);

    /// <summary>
    /// All is 63 and SkipTutorial 16, so this is 47.
    /// </summary>
    private const UiFlag EnabledAtFirst = UiFlag.All & ~UiFlag.SkipTutorial;

    /// <summary>
    /// Outlives single steps: EnableDisableUi changes it, and each step that becomes active starts
    /// from it.
    /// </summary>
    private UiFlag _globalEnabledUi = EnabledAtFirst;
    private TutorialStep? _currentStep;
    private bool _moveChanged, _msgBoxesChanged, _disabled;
    /// <summary>
    /// Null on the client, so SetStep and QueueStep are for the server. StopCurrentStep and Disable
    /// cope with null.
    /// </summary>
    private readonly Queue<TutorialStep>? _queuedSteps = isServer ? [] : null;
    private uint _nextMsgBoxIndex;
    private List<MsgBoxInfo> _msgBoxes = [];        // in the order in which they opened

    public TutorialStep? Step => _currentStep;
    public bool HeroAbilitiesAllowed => _currentStep?.HeroAbilitiesAllowed ?? true;
    public ForcedSpell? ForcedSpell => _currentStep as ForcedSpell;
    public ForcedHeroAbility? ForcedHeroAbility => _currentStep as ForcedHeroAbility;

    /// <summary>
    /// Takes over at once and throws away everything that was waiting, with a warning for each step
    /// lost.
    /// </summary>
    public void SetStep(TutorialStep nextStep)
    {
        if (_currentStep is not null) EngineConsole.Warning($"[tutorial] replaced step {_currentStep.GetType().Name} with {nextStep.GetType().Name}");
        foreach (var queued in _queuedSteps!) EngineConsole.Warning($"[tutorial] removed queued step {queued.GetType().Name} for {nextStep.GetType().Name}");
        _queuedSteps.Clear();
        SetActiveStep(nextStep);
    }

    public void QueueStep(TutorialStep nextStep)
    {
        // After Disable there is neither a step nor a queue, so the new step goes to SetActiveStep
        // and is refused there instead of piling up.
        if (_currentStep is null && _queuedSteps!.Count == 0) SetActiveStep(nextStep);
        else _queuedSteps!.Enqueue(nextStep);
    }

    public void StopCurrentStep()
    {
        if (_currentStep is null) return;
        // Set before the queue is looked at, so that the end of a step is sent whether or not
        // another follows.
        _moveChanged = true;
        if (_queuedSteps is null || !_queuedSteps.TryDequeue(out var next))
        {
            _currentStep = null;
            return;
        }
        EngineConsole.Warning($"[tutorial] replaced step {_currentStep.GetType().Name} with queued {next.GetType().Name}");
        SetActiveStep(next);
    }

    /// The level is over.
    public void Disable()
    {
        _queuedSteps?.Clear();
        _currentStep = null;
        // Nothing resets _disabled, so no step can become active again. Open message boxes are
        // left alone.
        _moveChanged = _disabled = true;
    }

    private void SetActiveStep(TutorialStep step)
    {
        if (_disabled)
        {
            EngineConsole.Warning("[tutorial] unable to set new set, Disable() has been called");
            return;
        }
        // Returning before the flags are touched means that setting the running step again neither
        // reapplies its changes nor sends it.
        if (step == _currentStep) return;
        // Disabled flags are removed first, then enabled ones added, so a flag in both ends up
        // enabled. From 47, disabling Spells (1) and enabling SkipTutorial (16) gives 46, then 62.
        if (step is EnableDisableUi change) _globalEnabledUi = change.Enabled | _globalEnabledUi & ~change.Disabled;
        // What the step requires is lent to this step alone and doesn't enter the global flags.
        step._enabledUi = _globalEnabledUi | step.ActionRequiredUi;
        _currentStep = step;
        _moveChanged = true;
    }

    public void ShowMsgBox(string id, MsgBox msgBox)
    {
        // A box with the same id is replaced. Its new index makes the client close the old box and
        // open the new one.
        _msgBoxes.RemoveAll(box => box.Id == id);
        _msgBoxes.Add(new MsgBoxInfo(++_nextMsgBoxIndex, id, msgBox));
        _msgBoxesChanged = true;
    }

    public void CloseMsgBox(string id) => Close(box => box.Id == id, id);

    private void Close(Predicate<MsgBoxInfo> isMeant, object name)
    {
        if (_msgBoxes.RemoveAll(isMeant) > 0) _msgBoxesChanged = true;
        else EngineConsole.Warning($"[tutorial] can't close unknown msg box \"{name}\"");
    }

    /// <summary>
    /// A spawn writes the full state; an update writes the parts that changed. A count of -1 means
    /// that the boxes are unchanged, while 0 means that none is open.
    /// </summary>
    public void Pack(TypedBinaryWriter writer, bool spawn)
    {
        if (spawn || _msgBoxesChanged)
        {
            writer.WriteInt(_msgBoxes.Count);
            foreach (var box in _msgBoxes)
            {
                writer.WriteUInt(box.UniqueIndex);
                writer.WriteString(box.Id);
                writer.WriteObject(box.MsgBox);
            }
        }
        else writer.WriteInt(-1);

        // NoOp tells the client to keep its step, None to drop it. In both cases no step data
        // follows.
        writer.WriteUInt((uint)(!spawn && !_moveChanged ? TutorialStep.Type.NoOp : TypeOf(_currentStep)));
        if (spawn || _moveChanged) _currentStep?.Pack(writer);
        if (!spawn) _msgBoxesChanged = _moveChanged = false;      // the other clients still wait for the change
    }

    /// <summary>
    /// The full names tell the types ForcedSpell and ForcedHeroAbility from the properties of the
    /// same name. A new kind of step needs an arm here and in Unpack.
    /// </summary>
    private static TutorialStep.Type TypeOf(TutorialStep? step) => step switch
    {
        null => TutorialStep.Type.None,
        ForcedMsgBox => TutorialStep.Type.MsgBox,
        EnableDisableUi => TutorialStep.Type.EnableUi,
        Game.Battle.ForcedSpell => TutorialStep.Type.Spell,
        Game.Battle.ForcedHeroAbility => TutorialStep.Type.HeroAbility,
        ForcedAutoplay => TutorialStep.Type.AutoPlay,
        _ => throw new ArgumentOutOfRangeException(nameof(step), step.GetType().Name, "unknown ForcedMove type"),
    };

    public void Unpack(TypedBinaryReader reader, MoveCleared? cleared, MoveSet? set, MsgBoxOpen? msgBoxOpen, MsgBoxClose? msgBoxClose)
    {
        if (Shell.IsItSasfe) Shell.ClientInterface.ShowTutorialAboveModals(false);      // a lesson of the town may have left it there
        if (reader.ReadInt() is >= 0 and var count) UnpackMsgBoxes(reader, count, msgBoxOpen, msgBoxClose);

        var type = (TutorialStep.Type)reader.ReadUInt();
        if (type == TutorialStep.Type.NoOp) return;
        if (_currentStep is { } old)
        {
            // Emptied before the callback, which therefore sees no current step. A step that is
            // sent again is also cleared and set anew.
            _currentStep = null;
            cleared?.Invoke(old);
        }
        if (type == TutorialStep.Type.None) return;
        _currentStep = type switch
        {
            TutorialStep.Type.MsgBox => new ForcedMsgBox(reader),
            TutorialStep.Type.EnableUi => new EnableDisableUi(reader),
            TutorialStep.Type.Spell => new ForcedSpell(reader),
            TutorialStep.Type.HeroAbility => new ForcedHeroAbility(reader),
            TutorialStep.Type.AutoPlay => new ForcedAutoplay(reader),
            _ => throw new NetworkStreamException("unknown ForcedMove type"),
        };
        set?.Invoke(_currentStep);
    }

    private void UnpackMsgBoxes(TypedBinaryReader reader, int count, MsgBoxOpen? open, MsgBoxClose? close)
    {
        var boxes = new List<MsgBoxInfo>();
        for (; count > 0; count--) boxes.Add(new MsgBoxInfo(reader.ReadUInt(), reader.ReadString(), reader.ReadObject<MsgBox>()!));
        // Boxes are matched by index, not id. Going from 1 and 2 to 2 and 3 closes 1, then opens
        // 3, and leaves 2 untouched.
        foreach (var box in _msgBoxes)
            if (!boxes.Exists(other => other.UniqueIndex == box.UniqueIndex)) close?.Invoke(box.UniqueIndex);
        foreach (var box in boxes)
            if (!_msgBoxes.Exists(other => other.UniqueIndex == box.UniqueIndex)) open?.Invoke(box.UniqueIndex, box.MsgBox);
        // Replaced last, because both loops compare against the old list.
        _msgBoxes = boxes;
    }
}
