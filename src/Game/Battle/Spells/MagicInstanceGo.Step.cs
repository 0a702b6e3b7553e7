/*
 * Drives a spell through its life, one fixed tick at a time: follow, wait out the delay, start the
 * magics once, tick them until all are done. The server then sets a kill request, which the next
 * unheld tick turns into End; a client shows the end and waits for the despawn.
 */
namespace Game.Battle;

public abstract partial class MagicInstanceGo
{
    public bool ShouldTick() => this.Exists() && Object.IsActive;

    public void Tick()
    {
        Follow();
        if (!IsHeld()) TickMagic();
        if (IsClient) TrimCharacterVfx();
    }

    protected override void Update()
    {
        if (_delayStart > 0) return;
        foreach (var magic in _magic) magic.Update();
    }

    /// While a player holds the followed hero, the spell waits.
    private bool IsHeld() => FindCharacter(_followCharacterId) is { Blackboard.BeingPickedUp: true };

    private void TickMagic()
    {
        if (IsServer && _killRequest != KillRequest.None)
        {
            End();
            return;
        }
        // Booked before the delay is counted down, so the magics get the full time left until the
        // start.
        if (IsServer && !_damageBooked)
        {
            foreach (var magic in _magic) magic.BookDamage(MathF.Max(_delayStart, 0));
            _damageBooked = true;
        }
        _delayStart -= Dt.Fixed;
        if (_delayStart > 0) return;

        if (!_magicStarted) StartMagic();
        foreach (var magic in _magic)
        {
            magic.Tick();
            if (magic.HasHits) (Endpoint as ServerEndpoint)?.ReplicateNow(this);      // flames and bang belong to the blow
        }
        if (_magicStopped || !IsAllMagicDone()) return;

        _magicStopped = true;
        if (IsServer) _killRequest = KillRequest.NormalStop;
        else ShowEnd();
    }

    private void StartMagic()
    {
        _magicStarted = true;
        foreach (var magic in _magic) magic.Start();
        if (IsClient) ShowStart();
    }

    /// A client that never heard of the spell still gets to see it.
    private void End()
    {
        // Comes before the harvest, so that parcels added while the magics end are still paid out.
        EndAllMagic();
        Harvest?.OnSpellEnded();
        if (_followObject is not null) StopFollowing();
        // If the object has to wait, the request stays set and later ticks can call End again, so
        // its steps must bear repeating.
        if (_hadPackSpawn) Object.Destroy();
        else DeleteAfterNextPackUpdate = true;
    }
}
