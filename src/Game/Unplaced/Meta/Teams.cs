/*
 * Lets players promote a card to leader, and gives access to a loadout's power labels and card
 * template.
 */
using Game.Floor;

namespace Game.Meta;

public sealed partial class LoadoutCard
{
    /// For players who choose their leader. Now the first who can lead does.
    public void SetPromoteLeaderCallback(Action<LoadoutCard> callback)
    {
        // Drops every earlier listener, so that one tap doesn't call back twice.
        _leaderButton?.OnClick.RemoveAllListeners();
        // Whether the hero can lead is asked at the tap, not when the callback is set.
        _leaderButton?.OnClick.AddListener(() => { if (CanBeLeader) callback(this); });
    }

    public bool IsEmpty() => CardSetup is null;
}

public sealed partial class LoadoutView
{
    [Authored] private LocalizedTextLabel _heroPowerText = null!, _spellPowerText = null!;
    [Authored] private Template? _cardTemplate;

    public LocalizedTextLabel HeroPower => _heroPowerText;

    public LocalizedTextLabel SpellPower => _spellPowerText;

    public Template? CardTemplate => _cardTemplate;
}
