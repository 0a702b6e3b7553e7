namespace Game.Battle;

/// Flings a bot's heroes into the thickest crowd of opponents. It takes its time, and doesn't aim like a machine.
public sealed class BotSlingshot(PlayerGo player)
{
    private const float LeastThought = 1.5f, MostThought = 5, Pulling = 0.4f;      // seconds
    private const float Carrying = 1600;                                           // world units a second
    private const float Crowd = 220, Overshoot = 200;                              // world units
    private const float Clumsiness = 4;                                            // degrees

    private readonly PlayerGo _player = player;
    private float _timer = Dice.Range(LeastThought, MostThought);                  // until it lifts somebody, and then until it lets go

    /// Once a step.
    public void Tick()
    {
        if (_player.PlacementRpg is not { CurrentState: IPlacementStateHandler.State.Battle } run || !_player.Slingshot.SlingshotIsReady()) return;
        if (_player.Pickups.GetPickingUpHero() is { } held) Pull(held, run.GetPlayAreaLimits());
        else if ((_timer -= Dt.Fixed) <= 0) Lift();
    }

    private void Lift()
    {
        _timer = Pulling;
        var team = _player.LevelScene.Registry.AllCharacters.FindAll(hero =>
            hero.Team == _player.Team && hero.Def.Slingshot is not null && _player.CanPickUpHero(hero, true));
        if (team.Count == 0) return;
        var hero = Dice.Pick(team);
        _player.Pickups.PickUpHero(hero, hero.Position, false);
    }

    /// To its own end of the room first, as the player does at the other one.
    private void Pull(CharacterGo hero, Rect room)
    {
        var end = new Vector2(room.Center.X, room.YMax - CombatMaths.GridSpaceTileSize.Y / 2);
        var way = end - hero.Position;
        if (hero.IsActiveAndNotDead() && way.Length > 1)
        {
            _player.Pickups.MovePickingUp(hero.Position + way * MathF.Min(1, Carrying * Dt.Fixed / way.Length));
            return;
        }
        if (hero.IsActiveAndNotDead() && (_timer -= Dt.Fixed) > 0) return;
        _timer = Dice.Range(LeastThought, MostThought);
        if (hero.IsActiveAndNotDead() && Aim(hero) is { } shot) _player.Pickups.SlingshotHero(shot);
        else _player.Pickups.CancelPickUp();
    }

    /// At the opponent with the most others around. Who flies high has to land there, others only have to pass.
    public static SlingshotInputParams? Aim(CharacterGo hero)
    {
        if (hero.Def.Slingshot is not { } slingshot) return null;
        var opponents = hero.LevelScene.Registry.AllCharacters.FindAll(other =>
            other.IsActiveAndNotDead() && CombatMaths.IsTeamInMask(other.Team, hero.GetOpponentTeamMask()));
        if (MiddleOfCrowd(opponents) is not { } target) return null;
        var way = target.Position - hero.Position;
        float angle = MathF.Atan2(way.Y, way.X) + Dice.Range(-Clumsiness, Clumsiness) * Maths.Deg2Rad;
        float further = slingshot.Trajectory is { CharacterCollisionsEnabled: true, AltitudeIncrease: < 1 } ? Overshoot : 0;
        float pull = (way.Length + further - slingshot.Distance.Min) / (slingshot.Distance.Max - slingshot.Distance.Min);
        return new SlingshotInputParams(new Vector2(MathF.Cos(angle), MathF.Sin(angle)), Math.Clamp(pull, 0.05f, 1));
    }

    public static CharacterGo? MiddleOfCrowd(List<CharacterGo> characters) =>
        characters.MaxBy(one => characters.Count(other => (other.Position - one.Position).Length < Crowd));
}
