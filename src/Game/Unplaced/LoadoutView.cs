/*
 * Gives other code read access to the view's authored labels and card template. The labels are
 * expected to be set, but the template may be null and callers must check it.
 */
using Game.Floor;

namespace Game.Meta;

public sealed partial class LoadoutView
{
    [Authored] private LocalizedTextLabel _heroPowerText = null!, _spellPowerText = null!;
    [Authored] private Template? _cardTemplate;

    public LocalizedTextLabel HeroPower => _heroPowerText;

    public LocalizedTextLabel SpellPower => _spellPowerText;

    public Template? CardTemplate => _cardTemplate;
}
