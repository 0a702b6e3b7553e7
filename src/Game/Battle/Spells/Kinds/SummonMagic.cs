/*
 * Counts up to a delay in Tick, has the server summon the characters once and is then done; a
 * client only keeps the time and clears its target marks.
 */
namespace Game.Battle;

/// Calls characters into the battle, after a delay.
public sealed partial class SummonMagic(MagicInstanceGo magicInstance, SummonMagicDef def) : MagicBase(magicInstance, def.Power)
{
    private readonly SummonMagicDef _summonMagicDef = def;
    private float _timer;
    private bool _done, _clearedTargetVfx;

    public override void Start() => _timer = 0;

    public override void Tick()
    {
        if (_done) return;
        _timer += Dt.Fixed;
        if (_timer < _summonMagicDef.Delay) return;

        if (IsServer) _magicInstance.ServerLevelScene?.Summons.SummonCharacters(_magicInstance, _summonMagicDef);
        _done = true;
    }

    public override void Update()
    {
        // Relies on the time that Tick counts; the flag keeps the clearing to one time.
        if (_clearedTargetVfx || _timer < _summonMagicDef.Delay) return;
        _clearedTargetVfx = true;
        if (IsClient) ClearTargetMarks();
    }

    public override bool IsDone() => _done;
}
