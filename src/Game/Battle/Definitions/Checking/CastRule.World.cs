namespace Game.Battle.Definitions;

public sealed partial class CastRule
{
    private void CheckWorld()
    {
        foreach (var file in Engine.Assets.Labelled(World.BoostsLabel))
            foreach (var boost in Read<BoostItemsDef>(file)?.Boosts ?? [])
            {
                if (string.IsNullOrEmpty(boost.IdToMatchWithBoostAsset)) Fault("Boosts", "has one without IdToMatchWithBoostAsset: nobody finds it.");
                CheckParts(boost, boost.IdToMatchWithBoostAsset ?? "");
            }

        if (_index.Find(World.FormationsText) is { } formations && Read<FormationsRoot>(formations.Address) is { } root)
            foreach (var error in new Formations(root.Configurations ?? [], root.Patterns ?? []).Errors.Split('\n', StringSplitOptions.RemoveEmptyEntries))
                Fault(error, "");
    }

    private T? Read<T>(string address) where T : class, new()
    {
        _file = "content/" + address;
        var reader = new DefinitionReader(_file);
        var read = reader.Read<T>(_index.Find(address)!.ReadText());
        _faults.AddRange(reader.Faults);
        return read;
    }
}
