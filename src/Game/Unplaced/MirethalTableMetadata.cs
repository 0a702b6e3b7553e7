namespace Game.Floor;

public sealed partial class MirethalTableMetadata
{
    /// Its entries get fields in `LocalizationEntries`.
    [ReadElsewhere] public bool IsGeneratingConstants;
}
