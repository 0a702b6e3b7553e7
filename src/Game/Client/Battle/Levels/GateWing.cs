using Game.Battle;

namespace Game.Client;

/// A part of a room's gate: it swings open or is pulled up when the heroes may go on.
public sealed class GateWing : Component
{
    private const float TimeToOpen = 0.8f;      // seconds

    [Authored] private float _turn;             // degrees
    [Authored] private float _lift;             // world units

    private Vector3 _place, _angles;
    private float _open;                        // 0 to 1

    protected override void OnCreated() => (_place, _angles) = (Transform.LocalPosition, Transform.LocalAngles);

    protected override void Update()
    {
        bool isWayOpen = ClientLevelScene.FindCurrentClientScene() is { AsyncLoadingDone: true, GameMode: GameModePlacementRpg { IsWayOpen: true } };
        float open = isWayOpen ? MathF.Min(1, _open + Clock.Delta / TimeToOpen) : 0;
        if (open == _open) return;
        if (_open == 0) AudioEventHandler.Instance?.PostAudioEvent("play_prop_gate", Object);
        _open = open;
        float share = Ease.OutBounce.At(open);
        Transform.LocalPosition = _place + new Vector3(0, _lift * share, 0);
        Transform.LocalAngles = _angles + new Vector3(0, _turn * share, 0);
    }
}
