/*
 * Checks the content for effects that couldn't be played and yields one message for each fault.
 * FindFaults gathers effect names from the global ids, the side effect kinds, the placement
 * boosts, the landing effect and the level models. Names that are borrowed from a pool go through
 * FaultOf, which tests the template first and the pool entry second; side effect templates are
 * tested by FaultOfTemplate alone.
 */
using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// Finds effects that the battle names and nobody can see: without a template, without a root that times them, or without a pool that lends them.
public sealed class EffectRule : ContentRule
{
    private const string Pools = "Assets/Startup/Pools";

    public override IEnumerable<string> FindFaults(Host host)
    {
        var index = host.Part<AssetStore>().Index;
        // Without the pools template nothing could be found pooled, so the check ends with no
        // faults instead of reporting every effect.
        if (index.Find(Pools, [".template"]) is null) yield break;
        foreach (var id in Enum.GetValues<GlobalEffectId>().Where(id => id != GlobalEffectId.None))
            if (EffectPool.GetVfxPath(id) is not { Length: > 0 } address)
                yield return $"src/Game/Client/Battle/Effects/EffectPool.GlobalEffects.cs: GlobalEffectId.{id} has no line.";
            else if (FaultOf(address) is { } fault) yield return $"content/effects/addresses.txt: GlobalEffectId.{id}: {fault}";
        foreach (var kind in SideEffectKind.All.Values)
            if (kind.Effect is null && FaultOfTemplate(kind.Template) is { } fault)
                yield return $"src/Game/Battle/Combat/SideEffectKind.All.cs: {kind.Id} has no effect: {fault}";
        foreach (var effect in PlacementRpgBoosts.EffectNames.Append(PickUpAct.LANDING_VFX_SETUP.Vfx.Path!))
            if (FaultOf(effect) is { } fault) yield return $"content/effects/addresses.txt: {fault}";

        foreach (var model in index.Files.Where(file => file.StartsWith("Levels/Models/") && file.EndsWith(".template")))
        {
            using var loaded = Engine.Assets.LoadNow<Template>(model);
            foreach (var effect in loaded.Result?.Prototype.Get<AssetDependencies>()?.GetVfxPoolNames() ?? [])
                if (FaultOf(effect) is { } fault) yield return $"content/{model}: {fault}";
        }
    }

    /// None when it can be played.
    public static string? FaultOf(string effect)
    {
        // Names are reduced as in borrowing: "Name.Effect" is looked up as "Effect", while a name
        // with two dots stays whole.
        var address = EffectPool.GetPoolId(effect);
        if (FaultOfTemplate(address) is { } fault) return fault;

        using var pools = Engine.Assets.LoadNow<Template>(Pools);
        bool isPooled = pools.Result?.Prototype.Get<PoolManager>()?.PoolEntryCollection.Entries.Any(entry => entry.Id == address) == true;
        return isPooled ? null : $"\"{address}\" has no line in content/{Pools}.template: the battle can't borrow it.";
    }

    private static string? FaultOfTemplate(string address)
    {
        using var template = Engine.Assets.LoadNow<Template>(address);
        // A loading error is reported in its own words; the general message serves when there is
        // no result and no error.
        if (template.Result is not { } made) return template.Error?.Message ?? $"No effect is called \"{address}\".";
        if (made.Prototype.Get<RootVfx>() is null) return $"\"{address}\" is no effect: its template has no RootVfx at the top.";
        // Only the first sound without an audio event is named, so a template with two of them
        // needs a second run to show the other.
        return made.Prototype.GetAllInChildren<SoundVfx>().FirstOrDefault(part => !Engine.Assets.Has("AudioEvents/" + part.Sound)) is { } silent
            ? $"\"{address}\" has the sound \"{silent.Sound}\", which is none of AudioEvents." : null;
    }
}
