/*
 * Runs the part of a chain spell that leaps from one target to the next, on the server. Tick steps
 * through the states: wait, jump, perhaps wait for a projectile, and so on until enough targets
 * are hit or none is in reach, followed by a last wait before Done. Jump picks the target with
 * FindJumpTargets and reaches it through Launch or by a direct hit. The last target and its
 * position are the origin of the next jump, and each finished jump is queued for the clients.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public sealed partial class ChainMagic
{
    /// <summary>
    /// Distances up to about 0.32 count as the same place.
    /// </summary>
    private const float SamePlace = 0.1f;       // squared distance

    /// A client's copy only shows.
    public override void Tick()
    {
        if (IsClient) return;
        switch (_state)
        {
            case ChainState.Start:
                // The first target counts towards the number, so with fewer than 2 there is
                // nothing to jump to.
                _state = _numTargetsToHit < 2 ? ChainState.WaitingAtEnd : ChainState.WaitingToJump;
                break;
            case ChainState.WaitingToJump:
                if (HasWaited(_chainMagicDef.JumpDelay)) Jump();
                break;
            case ChainState.WaitingForProjectile:
                // Any state but Active ends the wait, so a projectile that is gone for whatever
                // reason can't hold up the chain. Clients hear of the jump now, with the position
                // the target had at launch.
                if (_magicInstance.LevelGo.Projectiles.GetProjectileState(_lastProjectileTicket) == ProjectileState.Active) break;
                QueueForClients(_lastTarget, _lastTargetPosition);
                WaitForNext();
                break;
            case ChainState.WaitingAtEnd:
                if (HasWaited(WaitAtEndTime)) _state = ChainState.Done;
                break;
            case ChainState.Done: break;
            default: throw new ArgumentOutOfRangeException(nameof(_state), _state, null);
        }
    }

    /// <summary>
    /// The waiting states share one timer, so it goes back to 0 on success for the next of them.
    /// Time left over is dropped: waiting 0.5 in steps of 0.2 succeeds on the third call, at 0.6. A
    /// wait of 0 succeeds on the first.
    /// </summary>
    private bool HasWaited(float seconds)
    {
        _timer += Dt.Fixed;
        if (_timer < seconds) return false;
        _timer = 0;
        return true;
    }

    /// <summary>
    /// With 3 targets to hit, 2 entries lead to another jump and 3 to the end.
    /// </summary>
    private void WaitForNext() => _state = _previouslyHitTargets.Count >= _numTargetsToHit ? ChainState.WaitingAtEnd : ChainState.WaitingToJump;

    private void QueueForClients(CharacterGo? target, Vector2 position)
    {
        // Both lists grow together, so the same index means the same jump. A target that is gone
        // is entered as Invalid, to keep them in step, and its position still tells where the jump
        // went.
        _previousTargetsToSync.Add(target.Exists() ? target.SyncedObjectId : Game.Battle.SyncedObjectId.Invalid);
        _previousTargetPositionsToSync.Add(position);
    }

    private void Jump()
    {
        var teams = _magicInstance.LevelScene.GameMode.GetTeamMaskFromFilter(_magicInstance.Team, _magicInstance.SpellDef.TeamFilter);
        FindJumpTargets(teams);
        // Gives the sorting a direction as well as a place; without a caster, up stands in for it.
        var toCaster = _magicInstance.Source.Exists() ? _magicInstance.Source.Position - _lastTargetPosition : Vector2.Up;
        Targeting.SortTargetList(_targetSearchList, new TargetSortingData(_lastTargetPosition, toCaster), _chainMagicDef.JumpTargetSelection);
        // Nobody in reach ends the chain early, even if fewer targets were hit than allowed.
        if (_targetSearchList.Count == 0)
        {
            _state = ChainState.WaitingAtEnd;
            return;
        }
        var next = _targetSearchList[0];
        _targetSearchList.Clear();
        switch (_chainMagicDef.JumpType)
        {
            // The guard itself fires the projectile. If it returns false, the switch moves on to
            // the next case, which hits the target directly, so this case has to stay first.
            case ChainMagicDef.JumpingType.Projectile when Launch(next, teams):
                // Entered at launch, not on landing, so that WaitForNext counts it once the
                // projectile is done.
                _previouslyHitTargets.Add(next);
                _state = ChainState.WaitingForProjectile;
                break;
            case ChainMagicDef.JumpingType.Instant or ChainMagicDef.JumpingType.Projectile:
                Hit(next);
                QueueForClients(next, next.Position);
                WaitForNext();
                break;
            default: throw new ArgumentOutOfRangeException(nameof(_chainMagicDef.JumpType), _chainMagicDef.JumpType, null);
        }
        (_lastTarget, _lastTargetPosition) = (next, next.Position);
    }

    /// Those already hit, or sure to die, are left out.
    private void FindJumpTargets(TeamId teams)
    {
        var (spell, scene, altitude) = (_magicInstance.SpellDef, _magicInstance.LevelScene, _magicInstance.Altitude);
        // A precise range above 0 wins over the range category: 3.5 is used as it is, while 0
        // falls back to the table.
        float range = _chainMagicDef.JumpRangePrecise > 0 ? _chainMagicDef.JumpRangePrecise : RANGES[_chainMagicDef.JumpRange];
        bool endless = _chainMagicDef.JumpRangeFromStart == RangeCategory.Infinity;
        var player = _magicInstance.GetOwningPlayer();

        _targetSearchList.Clear();
        Targeting.GetAllCharactersInArea(scene, _lastTargetPosition, range, altitude, teams, _targetSearchList, spell.MinRelativeAltitude,
            spell.MaxRelativeAltitude);
        // Runs backwards because RemoveAt shifts the later entries down; going forwards would skip
        // the one after each removal.
        for (int i = _targetSearchList.Count - 1; i >= 0; i--)
        {
            var candidate = _targetSearchList[i];
            // Jumps are bounded twice: the search above measures from the last target, and the
            // circle here from the spell's own position, which keeps a long chain from wandering
            // off. It is enough for the candidate's shape to touch the circle. An infinite range
            // skips the circle and its table lookup. Without a Combat nobody counts as booked to
            // die.
            if (_previouslyHitTargets.Contains(candidate) || Combat?.IsBookedToDie(candidate) == true ||
                !Targeting.TargetPassesSpellFilter(spell, candidate, _magicInstance.Source, player, true) ||
                !endless && !CharacterShape.Of(candidate).IntersectsCircle(_magicInstance.Position, RANGES[_chainMagicDef.JumpRangeFromStart]))
                _targetSearchList.RemoveAt(i);
        }
    }

    /// False where there is nothing to shoot, or no way to fly.
    private bool Launch(CharacterGo next, TeamId teams)
    {
        var caster = _magicInstance.Source;
        // The caster's own projectile goes first, then the spell's. Index 0 is valid; a negative
        // one means none.
        string? id = _chainMagicDef.CharacterProjectileIndex >= 0 && caster.Exists()
            ? NewCharacterAssets.GenerateProjectileId(caster.Def.CharTypeId, _chainMagicDef.CharacterProjectileIndex)
            : _chainMagicDef.SpellProjectileIndex >= 0
                ? NewCharacterAssets.GenerateProjectileId(_magicInstance.SpellDef.Id, _chainMagicDef.SpellProjectileIndex)
                : null;
        if (id is null) return false;

        var projectiles = _magicInstance.LevelGo.Projectiles;
        var shot = new Shot(id, caster) { PowerDef = _chainedPowerDef, TeamMask = teams, TagsToPassAlong = _magicInstance.PowerTags, FireInstantly = true };
        // Flies from the last target where it stands now, if it still exists and isn't on the same
        // spot; otherwise from its recorded position, at the spell's altitude. Jump updates both
        // fields after this call, or the shot would start at the very target it is meant for.
        if (_lastTarget.Exists() && MathTools.DistanceSq(_lastTarget.Position, next.Position) > SamePlace)
            _lastProjectileTicket = projectiles.CreateProjectile(_lastTarget, Vector2.Zero, next, shot);
        else if (MathTools.DistanceSq(_lastTargetPosition, next.Position) > SamePlace)
            _lastProjectileTicket = projectiles.CreateProjectile(_lastTargetPosition, _magicInstance.Altitude, Vector2.Zero, next, shot);
        else return false;
        // A ticket of 0 counts as no projectile, and Jump then hits directly instead of waiting
        // for it.
        return _lastProjectileTicket != 0;
    }
}
