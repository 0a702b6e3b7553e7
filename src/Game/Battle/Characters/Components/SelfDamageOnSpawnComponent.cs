namespace Game.Battle;

/// The damage with which a character enters the battle, such as what was left of the hit that killed its summoner. Server only.
public sealed class SelfDamageOnSpawnComponent(CharacterGo character, float damageSpawnedWith) : CharacterComponentBase(character)
{
    private PowerDef? _selfDamageOnSpawnPower = new() { DirectDamage = damageSpawnedWith };

    /// Hurts the character once.
    public void Execute()
    {
        _character.AssertIsServer();
        if (_selfDamageOnSpawnPower is not { } power) return;
        _selfDamageOnSpawnPower = null;

        var scene = (ServerLevelScene)_character.LevelScene;
        var opponents = _character.GetOpponentTeamMask();
        scene.Combat.ResolvePower(new Combat.ResolvePowerParcel(Combat.PowerEffects.Everything)
        {
            Target = _character,
            Aim = AimResult.Create(_character.Position, scene.GameMode!.GetTeamDirectionVector(opponents), _character.Altitude.FundamentalAltitude,
                CatchArea.None),
            Power = power,
            PowerCluster = scene.Combat.GetPowerClusterTicket(),
            Attacker = _character,
            AttackerTeam = opponents,
            AttackerLevel = _character.Level,
            AttackerStarRank = _character.StarRank,
        });
    }
}
