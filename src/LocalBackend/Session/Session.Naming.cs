/*
 * Checks a new name, takes the price when no free change applies, and passes the new progress to
 * the caller's keep; the name itself is left for the caller to write.
 */
using Proto;
using Proto.NameChange;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// Names that the player gives.
internal sealed partial class Session
{
    public void Rename(string name, bool claimsFree, Config? rules, Progress? progress, Action<Progress> keep, bool isUnique)
    {
        var limit = rules?.NameCharacterLimit ?? new() { Min = 1, Max = 16 };
        Require(NameRule.Fits(name, limit.Min, limit.Max), Error.NameHasInvalidCharacters,
            $"Names have {limit.Min} to {limit.Max} letters, digits, blanks or -'._");
        Require(!isUnique || !IsTaken(name), Error.NameAlreadyTaken, "Somebody else has this name.");

        // With a FreeChangeNameMaxCount of 1, a rename without progress is free and leaves the
        // count at 0, the next is free and makes it 1, and the one after costs unless the wait is
        // over.
        bool isCounted = progress is not null && progress.FreeChangeNameCount < (rules?.FreeChangeNameMaxCount ?? 0);
        bool isFree = progress is null or { LastChangeNameTimeUnix: 0 } || isCounted
            || rules is not null && Now - progress.LastChangeNameTimeUnix >= rules.ChangeNameFreeWaitTime;
        // Whoever expects a free change is refused rather than charged.
        Require(isFree || !claimsFree, Error.NameFreeChangeNotAllowed, "This change isn't free.");
        if (!isFree) PayOrBuy(rules?.ChangeNamePrice);
        keep(new Progress { FreeChangeNameCount = (progress?.FreeChangeNameCount ?? 0) + (isCounted ? 1 : 0), LastChangeNameTimeUnix = Now });
    }

    private bool IsTaken(string name) => Records.People.All.Exists(person => string.Equals(person.Name, name, StringComparison.CurrentCultureIgnoreCase));
}
