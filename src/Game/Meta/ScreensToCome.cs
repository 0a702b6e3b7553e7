using Game.Backend.Sdk;
using Proto;
using Proto.Shop;
using Player = Game.Backend.Player;
using AdConfig = Proto.DynamicMetaGameSetup.Types.DailyLoginBonus.Types.DailyLoginBonusAd;

namespace Game.Meta;

// The game already leads to these. None of them is there yet, so opening one gives nothing.

/// Where players wait for an opponent.
public sealed class MatchMakingModal : Modal
{
    public Action? CancelCallback { get; set; }
    public LocalizedKey? Msg { set { } }
    public static MatchMakingModal? Open() => null;
    public void SetupPlayer1Heroes(Proto.Level.Battle.Loadout loadout) { }
    public void SetAssignment(Proto.Matchmaker.Assignment? assignment) { }
}

/// Who somebody is: the player, or another one.
public sealed class InspectPlayerModal : Modal
{
    public static InspectPlayerModal? Open() => null;
    public InspectPlayerModal Setup(string nameOfMember, string playerDbKey) => this;
}
