/*
 * Turns the lines of a script into the list of actions that the queue runs through.
 * BuildActionSequence collects lines into blocks, and each block is shuffled or kept in order
 * before it joins the sequence. ApplyCustomActions then replaces custom ids by the abilities they
 * are based on, and CheckSequence reports what can't work. Commandeer calls the three in this
 * order, so the check sees the replaced ids.
 */
using System.Globalization;

namespace Game.Battle;

/// Reads the script: an action a line, "--shuffle" and "--fixed" begin blocks.
public sealed partial class StagedFightActor
{
    private List<ActionRef> BuildActionSequence(string[] script)
    {
        var (sequence, block, command) = (new List<ActionRef>(), new List<ActionRef>(), "fixed");
        foreach (string written in script)
        {
            if (string.IsNullOrWhiteSpace(written)) continue;
            // Spaces go from within the line too: "regular attack : 2" reads as "regularattack:2".
            string line = written.Replace(" ", "").Replace("\t", "");
            if (line.StartsWith("--", StringComparison.Ordinal))
            {
                // Closes the block under the old command, so it must come before the command
                // changes. The call after the loop does the same for the last block.
                EndBlock();
                command = line[2..];
            }
            else if (ReadAction(line) is var action && (action.ActionId == PAUSE || HasAbility(action.ActionId))) block.Add(action);
        }
        EndBlock();
        return sequence;

        void EndBlock()
        {
            // An empty block ends here, so a command with no actions below it isn't checked
            // either.
            if (block.Count == 0) return;
            // Shuffling stays inside the block. The lines a, --shuffle, b, c, --fixed, d give a b
            // c d or a c b d.
            if (command == "shuffle") Dice.Shuffle(block);
            else if (command != "fixed")
                Log.StagedFight?.Error($"The script of {_character.TypeId} has a block \"{command}\"; \"fixed\" and \"shuffle\" are known.");
            // Reached after an unknown command as well: the error is logged and the block keeps
            // its written order.
            sequence.AddRange(block);
            block.Clear();
        }
    }

    private ActionRef ReadAction(string line)
    {
        int colon = line.IndexOf(':');
        if (colon < 0) return new ActionRef(line, 0);
        // What follows a comma is ignored: "regularattack:1.5,x" gives 1.5. The invariant culture
        // makes the point the decimal sign on any machine.
        string number = line[(colon + 1)..].Split(',')[0];
        if (!float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out float duration) || !float.IsFinite(duration))
            Log.StagedFight?.Error($"The script of {_character.TypeId} has the line \"{line}\", where \"{number}\" should be seconds.");
        // An unreadable number has left duration at 0, and infinity or NaN becomes 0 here, so the
        // action stays in the sequence without a charge.
        return new ActionRef(line[..colon], float.IsFinite(duration) ? duration : 0);
    }

    private void ApplyCustomActions(CustomActionDef[] customActions)
    {
        // The first custom action with a matching id wins. The duration from the script is kept,
        // while ability and aim rules come from the definition.
        for (int i = 0; i < _actionsForStage.Count; i++)
            if (Array.Find(customActions, custom => custom.Id == _actionsForStage[i].ActionId) is { } custom)
                _actionsForStage[i] = _actionsForStage[i] with { ActionId = custom.BasedOnAbilityId ?? "", AimAssistOverride = custom.AimAssist };
    }

    /// <summary>
    /// Logs and removes nothing. Aim rules may come from the ability or the override, the same two
    /// sources that PickTargetForAction uses.
    /// </summary>
    private void CheckSequence()
    {
        foreach (var action in _actionsForStage)
        {
            if (action.ActionId == PAUSE) continue;
            if (FindAbility(action.ActionId) is not { } ability)
                Log.StagedFight?.Error($"Character SID {(uint)_character.SyncedObjectId} of type {_character.TypeId} has no action {action.ActionId} defined");
            else if (ability.AimAssist is not { Length: > 0 } && action.AimAssistOverride is not { Length: > 0 })
                Log.StagedFight?.Error($"Character SID {(uint)_character.SyncedObjectId} of type {_character.TypeId} has action {action.ActionId} with no Aim Assist setup! This is required for staged fights");
        }
    }

    private bool HasAbility(string actionId) => FindAbility(actionId) is not null;

    private AbilityDef? FindAbility(string actionId) => actionId switch
    {
        RegularAttack => _character.RegularAttack,
        SpecialAbility => _character.SpecialAbility,
        _ => _character.GetGenericActionDef(actionId),
    };
}
