using Proto;

namespace Game.Client;

/// Advice for the time that loading takes.
[Authored]
public sealed partial class Hints
{
    [Authored] private List<Hint> _hints = [];

    [Authored]
    public sealed partial class Hint
    {
        public string Icon = "";
        public CharacterTypeId CharacterId;
        public SpellTypeId SpellId;
        public string LocalizedTitle = "", LocalizedBody = "";      // "Table/entry"
        public int MinPlayerLevel;
    }

    /// None, as long as nobody keeps which were shown.
    public Hint? PickHint() => null;
}
