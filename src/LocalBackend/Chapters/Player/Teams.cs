using Proto;
using Proto.Api.Game;
using Proto.Player;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// The teams that the player has put together.
internal sealed class Teams : Chapter
{
    public const int Size = 3;
    private const int TeamNameLength = 24;

    private readonly Replies _replies;

    public Teams(Session session, Replies replies) : base(session)
    {
        _replies = replies;
        On(Operations.StoreSavedLoadout, StoreTeam);
        On(Operations.SetActiveTeam, SetActiveTeam);
    }

    public int Level => (int)Math.Round(Active.Heroes.Select(hero => Session.FindHero(hero.HeroId)?.Level ?? 1).DefaultIfEmpty(1).Average());

    public SavedLoadout Active => At(Inventory.Teams.ActiveSlot);

    public SavedLoadout At(SavedLoadout.Types.SavedLoadoutSlot slot)
    {
        Require((int)slot is >= 1 and <= 8, Error.InvalidData, $"Teams lie in slots 1 to 8, not in {(int)slot}.");
        return State.LoadoutInfo.SavedLoadouts[(int)slot];
    }

    public static bool IsFull(SavedLoadout team) => team.Heroes.Count == Size;

    /// Clients send neither name nor spells, and not always a leader: what isn't sent stays.
    private StoreSavedLoadoutResponse StoreTeam(StoreSavedLoadoutRequest request)
    {
        var (old, wanted) = (At(request.Slot), request.Loadout ?? new());
        var heroes = wanted.Heroes.Select(hero => hero.HeroId).ToList();
        Require(heroes.Count == Size && heroes.Distinct().Count() == Size, Error.InvalidData, $"A team has {Size} different heroes.");
        Require(heroes.TrueForAll(id => Inventory.Heroes.Any(hero => hero.Id == id)), Error.NotUnlocked, "The player doesn't own all of these heroes.");
        Require(wanted.Spells.Distinct().Count() == wanted.Spells.Count && wanted.Spells.All(id => Inventory.Spells.Any(spell => spell.TypeId == id)),
            Error.NotUnlocked, "The player doesn't own all of these spells.");
        Require(wanted.HeroLeader == 0 || heroes.Contains(wanted.HeroLeader), Error.InvalidData, "The leader isn't in the team.");
        Require(wanted.GivenName.Length <= TeamNameLength, Error.InvalidData, $"A team's name has {TeamNameLength} characters at most.");

        Local.TeamsAside.Remove((int)request.Slot);
        State.LoadoutInfo.SavedLoadouts[(int)request.Slot] = new SavedLoadout
        {
            GivenName = wanted.GivenName.Length > 0 ? wanted.GivenName : old.GivenName,
            Heroes = { heroes.Select(id => new SavedLoadout.Types.SavedLoadoutHero { HeroId = id }) },
            Spells = { new[] { wanted, old, Active }.First(team => team.Spells.Count > 0 || team.Equals(Active)).Spells },
            HeroLeader = wanted.HeroLeader != 0 ? wanted.HeroLeader : heroes.Contains(old.HeroLeader) ? old.HeroLeader : 0,
        };
        _replies.Showing.LoadoutInfo = State.LoadoutInfo;
        return new() { SavedLoadouts = { State.LoadoutInfo.SavedLoadouts } };
    }

    private SetActiveTeamResponse SetActiveTeam(SetActiveTeamRequest request)
    {
        Require(IsFull(At(request.Slot)), Error.InvalidData, "There is no full team in this slot.");
        Inventory.Teams.ActiveSlot = request.Slot;
        return new();
    }
}
