/*
 * Brings the flight to its end on the server. While the state is Ending, Tick calls TickEnding,
 * which starts the landing animation if it isn't playing yet, waits out the clients' delay and
 * then has Land settle the position, the effect and the power once. What clients must see goes
 * into _syncTriggerQueue, marked with the distance travelled, until PackUpdate sends it. The act
 * is done when the landing animation has played out.
 */
using static Game.Battle.CharacterGo;
using static Game.Battle.SlingshotDef;

namespace Game.Battle;

/// The landing, on the server. It waits until clients have landed, too.
public sealed partial class SlingshotActV2
{
    private const int EndBorder = 2;        // cells
    private static readonly Vector2 HalfBody = new(40, 40);     // world units

    private void TickEnding()
    {
        _endTimer += Dt.Fixed;
        if (!_triggeredServerOnServerEnd)
        {
            _triggeredServerOnServerEnd = true;
            if (!_hasTriggeredLandAnim)
            {
                StartLandingAnim();
                AddSyncTrigger(SlingshotSyncTrigger.CreateAnimation(_distanceTravelled, AnimationId.Landing, false));
            }
        }
        if (_endTimer < CLIENT_INITIAL_TIME_DELAY) return;

        if (!_triggeredServerOnClientEnd)
        {
            _triggeredServerOnClientEnd = true;
            Land();
        }
        // The timer also counts what was played before touchdown: an animation of 0.6 s that began
        // 0.25 s early ends the act about 0.35 s after it.
        _isDone = _landingAnimTimer >= _landingAnimTime;
    }

    private void Land()
    {
        // The wall comes first, because the placement map is then built around the corrected
        // position. Effect and power follow once the hero stands where he stays.
        LeaveWall();
        CheckForInvalidEndPosition();
        if (_def.OnEnd?.Effect is { } effect)
            AddSyncTrigger(SlingshotSyncTrigger.CreateVfx(_distanceTravelled, effect, AimResult.Create(_character, CatchArea.None)));
        ResolveOnFirstHitOrEndPower(_character);
    }

    /// Who comes down against a wall would fight on half inside it. Copies drift to the middle of the cell: nobody is seen to jump.
    private void LeaveWall()
    {
        // The limited position serves only as a test; the hero goes to the middle of the cells he
        // occupies, not to the limit.
        if (_character.LevelGo.GameMode.LimitPositionToPlayArea(_character.Position, HalfBody) == _character.Position) return;
        _character.Position = LevelGo.FromGridSpaceTile(_character.LocatedGridSpaceShape.GetBoundingRect().Center);
    }

    private void AddSyncTrigger(SlingshotSyncTrigger trigger) => _syncTriggerQueue.Add(trigger);

    /// Nobody lands on top of others.
    public void CheckForInvalidEndPosition()
    {
        _character.AssertIsServer();
        // A null OnEnd doesn't match this pattern, so a hero without one is warped too.
        if (_def.OnEnd is { IfPositionInvalid: not EndBehavior.InvalidPositionBehavior.WarpToValidPosition }) return;

        var map = _character.CreatePlacementMap(_character.Position, PlacementMapBlocker.SlingshotEnd, EndBorder);
        // Free cells are enough only at altitude 0; a hero at another altitude looks for a block
        // in any case.
        if (map is null || _character.Altitude.FundamentalAltitude == 0 && map.IsUnblockedAt(_character.LocatedGridSpaceShape.GetBoundingRect())) return;
        if (!map.FindClosestValidBlock(_character.GridSpaceShape.Size, out var block)) return;

        // Queued before the jump, as it needs the position that he leaves.
        if (_def.OnEnd?.WarpToValidPositionEffect is { } effect)
            AddSyncTrigger(SlingshotSyncTrigger.CreateVfx(_distanceTravelled, effect,
                AimResult.Create(_character.Position, _character.Forward, _character.Altitude.FundamentalAltitude, CatchArea.None)));
        _character.JumpToPosition(LevelGo.FromGridSpaceTile(block.Center), false, -1);
    }

    private void ResolveOnFirstHitOrEndPower(CharacterGo target)
    {
        // The flag lets this power work once a flight, for whichever call comes first.
        if (_def.OnFirstHitOrEndPower is not { } power || _hasTriggeredOnFirstHitOrEndPower) return;
        _hasTriggeredOnFirstHitOrEndPower = true;
        ResolvePower(power, target);
    }

    public void ResolvePower(PowerDef power, CharacterGo target) =>
        ServerLevelScene.Instance?.Combat.ResolvePower(new Combat.ResolvePowerParcel(Combat.PowerEffects.Everything)
        {
            Target = target,
            Aim = AimResult.Create(target, target.Position, _character.Forward, CatchArea.None),
            Power = power,
            PowerTags = Combat.PowerTags.Slingshot,
            Attacker = _character,
            AttackerLevel = _character.Level,
            AttackerStarRank = _character.StarRank,
            AttackerTeam = _character.Team,
        });
}
