/*
 * Keeps the visible side of side effects in step with the entries that the component holds.
 * TickClient advances each entry's ShowOnClient signal, starts visuals once its output is on, and
 * ends them when the effect is inactive and the output is off. The ShownVisuals flag pairs
 * StartVisuals with EndVisuals, so that looks and effects are switched once each way. Texts take a
 * separate path: HandleSideEffectParcel shows them when a parcel arrives, limited by cooldowns
 * that TickClient runs down.
 */
using Game.Client;
using Game.Floor;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What a player sees of side effects: their looks, their visual effects and the texts that fly up.
public partial class SideEffectComponent
{
    public const float SideEffectTextCooldownTime = 1.2f, ClientSideEffectShowTime = 0, ClientSideEffectHideTime = 0.15f;       // seconds

    private void TickClient()
    {
        foreach (var (id, entry) in _sideEffectEntries)
        {
            entry.ShowOnClient.Advance(Dt.Fixed);
            if (!entry.ShownVisuals && entry.ShowOnClient.Output) StartVisuals(entry);
            // An entry stays while either holds: the effect is active, or its output is still on.
            // An effect that has just ended therefore keeps its visuals until the signal drops.
            if ((_activeSideEffects & id) != 0 || entry.ShowOnClient.Output) continue;
            EndVisuals(entry, false);
            // Entries are only listed here and removed after the loop, before UpdateDisplayed
            // rebuilds the flags from those that remain.
            _reusableRemovalList.Add(id);
        }
        RemoveListedEntries();
        UpdateDisplayed();
        foreach (var cooldown in _sideEffectTextCooldowns.Values) cooldown.Tick();
    }

    private void UpdateDisplayed()
    {
        _displayedSideEffects = SideEffectId.None;
        foreach (var (id, entry) in _sideEffectEntries)
            if (entry.ShowOnClient.Output) _displayedSideEffects |= id;
    }

    public void EndLingeringClientSideEffects(bool endVisualsImmediately, string debugReason)
    {
        _character.AssertIsClient();
        foreach (var (id, entry) in _sideEffectEntries)
        {
            // An entry whose input is off but whose output is still on is merely lingering. It is
            // ended here without waiting for the output to follow.
            if (entry.ShowOnClient.Input) continue;
            EndVisuals(entry, endVisualsImmediately);
            _reusableRemovalList.Add(id);
        }
        RemoveListedEntries();
        UpdateDisplayed();
    }

    private void StartVisuals(SideEffectEntry entry)
    {
        // Set before anything is played, and even when no effect can be: otherwise TickClient
        // would start the visuals again on every tick.
        entry.ShownVisuals = true;
        if (!DebugGlobals.RecordingModeHideSideEffectVfx)
        {
            bool isBuilding = entry.Id == SideEffectId.Protected && _character.ArcheType == ArcheType.Building;
            string effect = isBuilding ? EffectPool.GetVfxPath(GlobalEffectId.CharacterInvincibleBuilding) : EffectPool.GetVfxPath(entry.Id);
            if (effect.Length > 0) entry.Vfx = StartEffect(effect);
        }
        ShowLook(entry.Id, true);
        if (entry.Id == SideEffectId.Protected) entry.Vfx.Playing?.Transform.SetLocalZ(-1);
    }

    /// <summary>
    /// The character's area radius serves as the general parameter, and the zero direction leaves
    /// the effect unturned. It is started untracked, so StopTrackedEffects doesn't reach it; the
    /// entry holds it until EndVisuals.
    /// </summary>
    private RootVfx? StartEffect(string effect) =>
        _character.ClientLevelScene?.Effects?.TriggerEffect(effect, _character, Vector3.Zero, _character.SizeComponent.GetCharacterAreaRadius(),
            EffectPool.TrackingCategory.None);

    private void EndVisuals(SideEffectEntry entry, bool immediately)
    {
        if (!entry.ShownVisuals) return;
        entry.ShownVisuals = false;
        entry.Vfx.End(immediately);
        entry.Vfx = default;
        ShowLook(entry.Id, false);
    }

    private void ShowLook(SideEffectId id, bool show)
    {
        if (_character.Renderer is not { } renderer) return;
        if (id == SideEffectId.Frozen) renderer.Frozen = show;
        if (id == SideEffectId.Chilled) renderer.Chilled = show;
        if (id == SideEffectId.Stunned) renderer.Stunned = show;
        if (id == SideEffectId.Untargetable) renderer.Ghostly = show;
        // The sounds below belong to the start only; switching a look off is silent.
        if (!show) return;
        if (id == SideEffectId.Stunned) AudioEventHandler.Instance?.PostAudioEvent("play_effect_stun", _character.Object);
        if (id == SideEffectId.Protected && _character.ArcheType != ArcheType.Building)
            AudioEventHandler.Instance?.PostAudioEvent("play_effect_shield", _character.Object);
    }

    public void HandleSideEffectParcel(Combat.SideEffectParcel parcel)
    {
        var (id, options) = (parcel.SideEffectId, Rozaru.SaveGame.Get()?.Load().Options);
        if (parcel.IsTargetImmune)
        {
            if (options?.HideSideEffectImmunityFloatingText != true && MayShowText(id, false))
                _character.ClientLevelScene?.DisplaySideEffectImmuneText(_character, id);
            return;
        }

        if (id == SideEffectId.Untargetable || _character.UiOwnershipAttitude != CharacterGo.UiOwnerAttitude.Friendly
            || options?.HideSideEffectFloatingText == true)
            return;
        if (_sideEffectEntries.TryGetValue(id, out var entry))
        {
            // One text per entry. The flag is set before the cooldown is asked, so a text that the
            // cooldown holds back isn't made up for later.
            if (entry.ShownText) return;
            entry.ShownText = true;
        }
        if (MayShowText(id, true)) _character.ClientLevelScene?.DisplaySideEffectText(_character, id);
    }

    /// <summary>
    /// Asking also starts the cooldown, so callers test their other conditions first. Applied and
    /// immune texts of the same effect have separate keys and don't block each other.
    /// </summary>
    private bool MayShowText(SideEffectId id, bool isApplied)
    {
        if (!_sideEffectTextCooldowns.TryGetValue((id, isApplied), out var cooldown)) _sideEffectTextCooldowns.Add((id, isApplied), new SideEffectCooldown());
        else if (cooldown.IsCoolingDown) return false;
        else cooldown.Reset();
        return true;
    }
}
