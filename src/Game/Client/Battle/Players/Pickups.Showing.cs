/*
 * Runs a hero pick-up on the client, from the first touch through moves to a put-down, a slingshot
 * shot or a cancel. HoldAt is the centre: it decides whether the finger loads the slingshot,
 * updates the aim and returns where the hero hangs. MoveOnClient shows that position and reports
 * it through the player, while FindLanding answers which cells the hero would take. The loading
 * flags and last aim are shared state, so a release reads what the last HoldAt left. Put-down,
 * shot and cancel each bring game speed back to normal.
 */
using Game.Client;
using Game.Floor;

namespace Game.Battle;

/// The client's half: the hero follows the finger at once, and the server hears of it.
public sealed partial class Pickups
{
    private SlingshotInputParams _slingshotInputParams = SlingshotInputParams.Invalid;
    private bool _slingshotHysteresisValue;         // the finger was over the slingshot already
    /// <summary>
    /// The cells last asked about and the answer found for them. FindLanding and FindLandingOfShot
    /// share the pair, so the search runs again only when the asked cells change.
    /// </summary>
    private RectInt _askedLanding, _foundLanding;
    private int _strapTenth;                        // of its full length, as last heard

    private ClientLevelScene Scene => _player.ClientLevelScene!;

    private void StartOnClient(CharacterGo hero, Vector2 worldPos, bool duringPlacement)
    {
        // Forgets the last question, or an answer found for an earlier hero could be given for
        // this one.
        _askedLanding = default;
        AudioWrapper.Instance?.PostEvent("play_sling_pick");
        _player.HandleHeroPickUp(hero, HoldAt(hero, worldPos), duringPlacement);
    }

    /// Where the hero hangs under this finger.
    private Vector2 HoldAt(CharacterGo hero, Vector2 worldPos)
    {
        var slingshot = _player.Slingshot;
        // Both flags get the same result. The hysteresis flag is read again on release, to tell
        // whether the finger was loading before it lifted.
        _slingshotIsBeingLoaded = _slingshotHysteresisValue = slingshot.TouchWorldPosLoadsSlingshot(worldPos) && slingshot.SlingshotCanBeLoadedOnClient(hero);
        if (!_slingshotIsBeingLoaded)
        {
            // Sends an invalid aim, so that a finger leaving the slingshot does not leave the old
            // aim on show.
            StopAiming();
            return worldPos + PICK_UP_OFFSET;
        }
        var held = slingshot.GetSlingshotCorrectedPickUpPosition(worldPos, worldPos + LOAD_SLINGSHOT_PICK_UP_OFFSET, hero);
        // The aim is made from the corrected position, not from the finger, so it agrees with
        // where the hero is seen to hang.
        Aim(slingshot.CreateInputParams(held));
        return held;
    }

    private void Aim(SlingshotInputParams input)
    {
        SoundStrap(input);
        _slingshotInputParams = input;
        Scene.Slingshot?.SetInputParams(input);
    }

    /// It creaks with every tenth of its length, either way.
    private void SoundStrap(SlingshotInputParams input)
    {
        // Going from 0.37 to 0.39 stays at 3 and is silent; reaching 0.42 gives 4 and sounds. An
        // invalid aim counts as 0, which resets the memory without a sound.
        int tenth = input.IsValid ? (int)(input.Magnitude * 10) : 0;
        if (tenth == _strapTenth) return;
        _strapTenth = tenth;
        if (!input.IsValid) return;
        AudioWrapper.Instance?.SetParameter("Pull", input.Magnitude);
        AudioWrapper.Instance?.PostEvent("play_sling_stretch");
        Scene.Slingshot?.OnStretched(tenth);
    }

    private void StopAiming() => Aim(SlingshotInputParams.Invalid);

    /// False when the hero had to be let go.
    private bool MoveOnClient(CharacterGo hero, Vector2 worldPos)
    {
        // Checked on every move, as a hero may stop being available while it is held.
        if (!_player.CanPickUpHero(hero, false))
        {
            CancelPickUp();
            return false;
        }
        var held = HoldAt(hero, worldPos);
        // Must follow HoldAt, which has just set the flag for this finger position.
        SlowDown(_slingshotIsBeingLoaded);
        _player.HandleHeroPickupMove(hero, held, _currentPickUpDuringPlacement);
        hero.Position = held;
        (hero as CharacterClientGo)?.ApplySceneNodePosition();      // before the next step: it sticks to the finger
        return true;
    }

    /// Time to aim, where nobody else has to wait for it.
    private void SlowDown(bool isAiming)
    {
        // A slower clock is used only when the server runs inside this client. MoveOnClient calls
        // this on each move, so the cancel below first checks that a request is there.
        if (!Scene.IsEmbeddedServer || Rozaru.GameTime.Get() is not { } time) return;
        if (isAiming)
        {
            Scene.Shock?.Clear();
            time.SetTimeScale(GameTimeService.Requester.SlingshotAim, Slingshot.AIM_GAME_SPEED, Slingshot.AIM_GAME_SPEED_INTERPOLATION_TIME);
        }
        else if (time.HasRequester(GameTimeService.Requester.SlingshotAim))
            time.CancelTimeScale(GameTimeService.Requester.SlingshotAim, Slingshot.AIM_GAME_SPEED_INTERPOLATION_TIME);
    }

    /// The cells that the held hero would stand on if it were let go here. From the slingshot it flies there.
    public RectInt FindLanding(Vector2 worldPos)
    {
        if (GetPickingUpHero() is not { } hero) return default;
        // A loaded hero lands where the slingshot points, not below the finger. Without a landing
        // position there are no cells to show.
        if (_slingshotIsBeingLoaded) return Scene.Slingshot?.LandingPosition is { } landing ? FindLandingOfShot(hero, landing) : default;
        var below = worldPos + PICK_UP_OFFSET;
        var placement = _player.CreateHeroPlacement(hero, below);
        if (placement.Rectangle == _askedLanding) return _foundLanding;
        // Remembered before the search, because FindPlacement takes the placement by reference and
        // the rectangle read afterwards may differ from the one asked for.
        _askedLanding = placement.Rectangle;
        if (_currentPickUpDuringPlacement)
            _foundLanding = _player.CharacterPlacementStates.FindPlacement(hero, ref placement, below) ? placement.Rectangle : default;
        else FindFreeCells(hero, below, out _foundLanding);
        return _foundLanding;
    }

    private RectInt FindLandingOfShot(CharacterGo hero, Vector2 landing)
    {
        var asked = _player.CreateHeroPlacement(hero, landing).Rectangle;
        if (asked == _askedLanding) return _foundLanding;
        _askedLanding = asked;
        FindFreeCells(hero, landing, out _foundLanding);
        return _foundLanding;
    }

    /// True when it flies.
    public bool PutDownOrSlingshotHero(Vector2 worldPos)
    {
        if (GetPickingUpHero() is not { } hero) return false;
        bool wasLoading = _slingshotHysteresisValue;
        // Firing needs the slingshot loaded at the last hold and still loadable at the release
        // point. A finger that only arrives there on release puts the hero down instead.
        if (wasLoading && _player.Slingshot.TouchWorldPosLoadsSlingshot(worldPos) && _player.Slingshot.SlingshotCanBeLoadedOnClient(hero))
        {
            // Refreshes the aim for the release point, since the last move may have been
            // elsewhere.
            HoldAt(hero, worldPos);
            SlingshotHero(_slingshotInputParams);
            // Reports the flag that FireOnClient sets rather than plain true, since FireOnClient
            // can still cancel.
            return hero.Blackboard.TriggeredSlingshotClientside;
        }
        PutDownHeroClient(worldPos);
        return false;
    }

    public void PutDownHeroClient(Vector2 worldPos)
    {
        if (GetPickingUpHero() is not { } hero) return;
        if (!_player.CanPickUpHero(hero, false))
        {
            CancelPickUp();
            return;
        }
        StopAiming();
        SlowDown(false);
        AudioWrapper.Instance?.PostEvent("play_sling_slack");
        _player.HandleHeroPutDown(hero, worldPos + PICK_UP_OFFSET, _currentPickUpDuringPlacement);
        EndPickUp(hero);
    }

    private bool FireOnClient(CharacterGo hero, SlingshotInputParams slingshotParams)
    {
        if (!_player.CanPickUpHero(hero, false))
        {
            CancelPickUp();
            return false;
        }
        // A shot during placement also presses the start button, and does so before the shot is
        // handed on.
        if (_currentPickUpDuringPlacement) _player.HandlePlacementStartButton();
        SlowDown(false);
        AudioWrapper.Instance?.PostEvent("play_sling_fling");
        _player.HandleHeroSlingshot(hero, slingshotParams);
        _player.Slingshot.OnSlingshotFired(hero);
        hero.CollisionObject.Disabler.Open(SlingshotActV2.COLLISION_DISABLER_ID);
        hero.Blackboard.TriggeredSlingshotClientside = true;
        (hero as CharacterClientGo)?.LeapOff(slingshotParams);
        return true;
    }

    /// None when the hero has gone from the player's hand: time must not stay slow for it.
    private void CancelOnClient(CharacterGo? hero)
    {
        // Aim and time are reset even without a hero; only the report to the player needs one.
        StopAiming();
        if (hero is not null) _player.HandleHeroPickupCancel(hero, _currentPickUpDuringPlacement);
        SlowDown(false);
    }
}
