using Game.Floor;

namespace Game.Meta;

/// A saved team on a page: its parts, for whoever fills them.
public sealed partial class LoadoutView : Component
{
    [Authored] private LocalizedTextLabel _titleText = null!;
    [Authored] private UiRect _heroesParent = null!, _spellsParent = null!;

    public LocalizedTextLabel Title => _titleText;
    public UiRect Heroes => _heroesParent;
    public UiRect Spells => _spellsParent;
}
