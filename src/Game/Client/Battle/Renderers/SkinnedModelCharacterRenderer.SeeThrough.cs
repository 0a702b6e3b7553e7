namespace Game.Client;

/// Bosses are so large that heroes vanish behind them: then they let them show through.
public sealed partial class SkinnedModelCharacterRenderer
{
    private const float MostSeeThrough = 0.55f, SeeThroughSpeed = 3;        // share, and a second
    private const float HalfWidth = 0.42f, Depth = 1.25f;                    // of what it hides, in its heights

    private float _seeThrough;

    private void ShowWhoStandsBehind()
    {
        if (!_character.IsBoss) return;
        float goal = !_character.IsDead() && HidesHero() ? MostSeeThrough : 0;
        if (_seeThrough == goal) return;
        _seeThrough = Maths.MoveTowards(_seeThrough, goal, SeeThroughSpeed * Clock.Delta);
        _characterModel!.SetShaderFloat(FigureShading.SeeThrough, _seeThrough);
    }

    private bool HidesHero()
    {
        float height = _character.GetCollisionHeight();
        foreach (var hero in _character.LevelScene.Registry.AllCharacters)
        {
            if (!hero.Exists() || !hero.IsPlayerControlled || !hero.IsActiveAndNotDead()) continue;
            var way = hero.Position - _character.Position;
            if (way.Y > 0 && way.Y < height * Depth && MathF.Abs(way.X) < height * HalfWidth) return true;
        }
        return false;
    }
}
