using Game.Floor;

namespace Game.Meta;

/// A saved team on a page: its parts, for whoever fills them.
public sealed class LoadoutView : Component
{
    [Authored] private LocalizedTextLabel _titleText = null!, _heroPowerText = null!, _spellPowerText = null!;
    [Authored] private Template? _cardTemplate;
    [Authored] private UiRect _heroesParent = null!, _spellsParent = null!;

    public LocalizedTextLabel Title => _titleText;
    public LocalizedTextLabel HeroPower => _heroPowerText;
    public LocalizedTextLabel SpellPower => _spellPowerText;
    public Template? CardTemplate => _cardTemplate;
    public UiRect Heroes => _heroesParent;
    public UiRect Spells => _spellsParent;
}
