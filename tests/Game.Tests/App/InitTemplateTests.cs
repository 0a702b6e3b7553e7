using Engine;
using Game.Floor;

public class InitTemplateTests
{
    /// Its service comes up after a while.
    public sealed class LateService : InitTemplateWrapper
    {
        public static bool IsUp;
        protected override bool IsReadyToInitialize() => IsUp;
    }

    [Fact]
    public void What_needs_a_late_service_waits_for_it()
    {
        using var content = new ContentFolder(("Late.template", "/Late\n    LateService\n"),
            ("Start.template", "/Start\n    InitTemplateSpawner TemplatesToSpawn = [Late]\n"));
        var start = Assets.LoadNow<Template>("Start").Result!;
        for (int i = 0; i < 2; i++) start.Instantiate<InitTemplateSpawner>().SpawnTemplates();
        var made = Assert.Single(content.Host.Scenes.FindAll<LateService>());
        Assert.Same(content.Host.Scenes.Lasting, made.Scene);

        var done = new List<int>();
        var early = new SceneObject("Early").Add<LateService>();
        early.AddInitializationAction(() => done.Add(1));
        early.AddInitializationAction(() => done.Add(2));
        content.Host.Step(0.1f);
        early.Instantiate();
        content.Host.Step(0.1f);
        Assert.Empty(done);
        LateService.IsUp = true;
        content.Host.Step(0.1f);
        early.AddInitializationAction(() => done.Add(3));
        Assert.Equal([1, 2, 3], done);
    }
}
