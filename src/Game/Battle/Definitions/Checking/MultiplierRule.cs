/*
 * Compares the JSON of battle rules with the fields of the BattleRules message, and reports float
 * fields ending in "_multiplier" that are not written. FindFaults goes through the files, and
 * FindGaps descends into nested objects. Both are lazy, so files are read as the caller asks for
 * faults.
 */
using System.Text.Json;
using Google.Protobuf.Reflection;
using Proto.GameData.GameMode;

namespace Game.Battle;

/// Finds multipliers that the rules of battles leave out: they would count as 0, and take away all speed, damage or healing.
public sealed class MultiplierRule : ContentRule
{
    private const string Folder = "world/export/battle_rules/";

    public override IEnumerable<string> FindFaults(Host host)
    {
        var index = host.Part<AssetStore>().Index;
        foreach (var address in index.Files.Where(file => file.StartsWith(Folder) && file.EndsWith(".json")))
        {
            // FindGaps reads from this document while its results are drawn, so they must be used
            // up before it is disposed.
            using var text = JsonDocument.Parse(index.Find(address)!.ReadText());
            foreach (var entry in FindGaps(BattleRules.Descriptor, text.RootElement, ""))
                yield return $"content/{address}: {entry} is missing, and counts as 0; write 1 for no change.";
        }
    }

    private static IEnumerable<string> FindGaps(MessageDescriptor message, JsonElement json, string entry)
    {
        foreach (var field in message.Fields.InDeclarationOrder())
        {
            // Either spelling counts as written: "speedMultiplier" or "speed_multiplier".
            bool isThere = json.TryGetProperty(field.JsonName, out var value) || json.TryGetProperty(field.Name, out value);
            if (!isThere && field.FieldType == FieldType.Float && field.Name.EndsWith("_multiplier")) yield return entry + field.JsonName;
            // Only objects that are written are entered; the multipliers inside an absent one are
            // not reported. The entry grows on the way, as in "hero.speedMultiplier".
            if (isThere && value.ValueKind == JsonValueKind.Object && field.FieldType == FieldType.Message)
                foreach (var gap in FindGaps(field.MessageType, value, $"{entry}{field.JsonName}.")) yield return gap;
        }
    }
}
