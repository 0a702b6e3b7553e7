namespace Game.Client;

/// Bosses are so large that heroes vanish behind them: then they let them show through, but only there, for what a boss does must be seen, too.
public sealed partial class SkinnedModelCharacterRenderer
{
    private const float MostSeeThrough = 0.7f, SeeThroughSpeed = 3;         // share, and a second
    private const float HalfWidth = 0.42f, Depth = 1.25f;                    // of what it hides, in its heights
    private const float Lap = 0.3f;                                          // likewise: whoever was flung there lies under its clothes
    private const float WindowSize = 0.5f, WindowSpeed = 8;                 // of a hero's reach, and a second

    private float _seeThrough;

    private void ShowWhoStandsBehind()
    {
        if (!_character.IsBoss || _characterModel!.Figure is not { } figure) return;
        var hidden = _character.IsDead() ? null : HiddenHeroes();
        if (hidden is { } place)
            figure.Window = _seeThrough > 0 && figure.Window is { } now ? Between(now, place, Maths.Clamp01(WindowSpeed * Clock.Delta)) : place;

        float goal = hidden is null ? 0 : MostSeeThrough;
        if (_seeThrough == goal) return;
        _seeThrough = Maths.MoveTowards(_seeThrough, goal, SeeThroughSpeed * Clock.Delta);
        _characterModel.SetShaderFloat(FigureShading.SeeThrough, _seeThrough);
        if (_seeThrough == 0) figure.Window = null;
    }

    private Sphere? HiddenHeroes()
    {
        Sphere? all = null;
        float height = _character.GetCollisionHeight();
        foreach (var hero in _character.LevelScene.Registry.AllCharacters)
        {
            if (!hero.Exists() || !hero.IsPlayerControlled || !hero.IsActiveAndNotDead()) continue;
            var way = hero.Position - _character.Position;
            if (way.Y <= -height * Lap || way.Y >= height * Depth || MathF.Abs(way.X) >= height * HalfWidth) continue;
            if (hero.Renderer is not SkinnedModelCharacterRenderer { _characterModel.Figure.Reach: var reach }) continue;
            reach.Radius *= WindowSize;
            all = all is { } others ? Around(others, reach) : reach;
        }
        return all;
    }

    private static Sphere Around(Sphere a, Sphere b) => new((a.Center + b.Center) / 2, (a.Center - b.Center).Length / 2 + MathF.Max(a.Radius, b.Radius));
    private static Sphere Between(Sphere a, Sphere b, float share) => new(Vector3.Lerp(a.Center, b.Center, share), Maths.Lerp(a.Radius, b.Radius, share));
}
