/*
 * Looks up replacements for a character's visual effects by usage reference. On construction, if
 * the character's definition has tweaks, those that the app configuration names for its type are
 * entered into a dictionary. The TweakVfx overloads then answer the replacement, or the effect
 * they were given when there is none.
 */
using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// Exchanges effects of a character for those that the configuration switches on.
public sealed class VisualTweaksComponent : CharacterComponentBase
{
    private readonly Dictionary<string, VisualTweakEntryDef> _tweaksByVfxUsageRef = [];

    public VisualTweaksComponent(CharacterGo character) : base(character)
    {
        character.AssertIsClient();
        if (character.Def.VisualTweaks is { Length: > 0 }) CollectAppConfigTweaks();
    }

    public void CollectAppConfigTweaks()
    {
        if (Rozaru.Player.Get()?.AppConfiguration?.Client?.Experiments?.CharacterVisualTweaks is not { } switchedOn) return;
        foreach (var entry in switchedOn)
        {
            if (NewCharacterAssets.CharacterTypeIdConverter(entry.CharacterTypeId) != _character.TypeId) continue;
            // Ids that the character's definition doesn't know are passed over silently.
            foreach (var id in entry.TweakIds)
                if (Array.Find(_character.Def.VisualTweaks ?? [], tweak => tweak.tweakId == id) is { } tweak) ActivateVisualTweak(tweak);
        }
    }

    public void ActivateVisualTweak(VisualTweaksDef tweak)
    {
        foreach (var entry in tweak.entries ?? [])
        {
            if (string.IsNullOrEmpty(entry.vfxUsageReference)) continue;
            if (!_tweaksByVfxUsageRef.TryAdd(entry.vfxUsageReference, entry))
                EngineConsole.Error($"Multiple visual tweaks applied to replace the same VFX usage ref '{entry.vfxUsageReference}'");
            // The last tweak wins: if two name the same reference, the second is reported and
            // still replaces the first.
            _tweaksByVfxUsageRef[entry.vfxUsageReference] = entry;
        }
    }

    public VfxRefDef TweakVfx(VfxRefDef vfx) =>
        Find(vfx.UsageReference, VisualTweakEntryDef.Type.ReplaceVfxRef) is { } entry ? entry.vfxRef : vfx;

    public VfxSetupDef? TweakVfx(VfxSetupDef? vfx) =>
        Find(vfx?.Vfx.UsageReference, VisualTweakEntryDef.Type.ReplaceVfxSetup) is { } entry ? entry.vfxSetup : vfx;

    /// <summary>
    /// A reference holds one entry of one type, so an entry that replaces a whole setup leaves a
    /// plain VfxRefDef with the same reference unchanged, and the other way round.
    /// </summary>
    private VisualTweakEntryDef? Find(string? usageReference, VisualTweakEntryDef.Type type) =>
        !string.IsNullOrEmpty(usageReference) && _tweaksByVfxUsageRef.TryGetValue(usageReference, out var entry) && entry.tweakType == type ? entry : null;
}
