/*
 * Reports each ".event" file that fails to load or names a sound that no loaded bank contains.
 */
namespace Game.Floor;

internal sealed class AudioEventRule : ContentRule
{
    public override IEnumerable<string> FindFaults(Host host)
    {
        // Needed before the first LoadNow of an AudioEvent below.
        AudioEvent.RegisterLoader();
        var files = host.Part<AssetStore>().Index.Files;
        // A bank without a result adds no names, so events that rely on it are reported as well.
        var sounds = files.Where(file => file.EndsWith(".bank")).SelectMany(bank => Engine.Assets.LoadNow<SoundBank>(bank).Result?.Events ?? [])
            .SelectMany(made => made.Names).ToHashSet();
        foreach (var address in files.Where(file => file.EndsWith(".event")))
        {
            using var loaded = Engine.Assets.LoadNow<AudioEvent>(address);
            if (loaded.Error is { } error) yield return error.Message;
            else if (!sounds.Contains(loaded.Result?.Name ?? "")) yield return $"content/{address}: \"{loaded.Result?.Name}\" is in no bank.";
        }
    }
}
