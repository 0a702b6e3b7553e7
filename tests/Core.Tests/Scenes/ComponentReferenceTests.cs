/*
 * Checks that a ComponentReference loads a template, or puts an instance in the scene, and gives
 * back the component of the wanted type. The content folder offers Banner, which has a Flag, and
 * Pole, which has none. Operations finish in the background, so tests call Wait before they read a
 * result.
 */
using Engine;

namespace Core.Tests.Scenes;

public sealed class ComponentReferenceTests : IDisposable
{
    private readonly ContentFolder _content = new(("Banner.template", "/Banner\n    Flag Text = Hurray\n"), ("Pole.template", "/Pole\n"));
    public void Dispose() => _content.Dispose();

    public sealed class Flag : Component
    {
        public string Text = "";
    }

    [Fact]
    public void Loading_and_instantiating_give_the_component()
    {
        var reference = new ComponentReference<Flag>("Banner");
        var parent = new SceneObject("Parent").Transform;
        parent.Position = new Vector3(10, 0, 0);
        var (loaded, inParent, inWorld) = (reference.LoadAssetAsync(), reference.InstantiateAsync(parent),
            reference.InstantiateAsync(parent, instantiateInWorldSpace: true));
        var placed = reference.InstantiateAsync(new Vector3(0, 7, 0), Quaternion.Identity, parent);
        int told = 0;
        placed.WhenDone(_ => told++);
        Wait(placed);
        // Added after the end, this callback still runs; the one before it ran on completion.
        placed.WhenDone(_ => told++);

        Assert.Equal(2, told);
        Assert.Equal("Hurray", loaded.Result!.Text);
        // The given position counts from the parent: x = 0 under a parent at 10 ends at 10.
        Assert.Equal([10, 0, 0], new[] { inParent, inWorld, placed }.Select(op => op.Result!.Transform.Position.X));
        Assert.Equal(7, placed.Result!.Transform.Position.Y);
        // Three instances; loading alone puts nothing under the parent.
        Assert.Equal(3, parent.Children.Count);

        reference.ReleaseInstance(placed);
        Assert.False(placed.Result.Exists());
    }

    [Theory]
    [InlineData("Pole")]
    [InlineData("Nowhere")]
    public void Without_such_a_component_nothing_comes(string address)
    {
        var parent = new SceneObject("Parent").Transform;
        var op = new ComponentReference<Flag>(address).InstantiateAsync(parent);
        Wait(op);
        Assert.Null(op.Result);
        // Pole exists but has no Flag, so no instance of it may stay behind.
        Assert.Empty(parent.Children);
    }

    [Fact]
    public void Who_lets_go_early_leaves_nothing_behind()
    {
        var reference = new ComponentReference<Flag>("Banner");
        var parent = new SceneObject("Parent").Transform;
        var op = reference.InstantiateAsync(parent);
        // Let go while still loading: the operation must finish without leaving an instance.
        reference.ReleaseInstance(op);
        Wait(op);
        Assert.Empty(parent.Children);
    }

    /// Files are read in the background, which takes time and not frames.
    private void Wait(ComponentHandle<Flag> op) => Assert.True(_content.Host.RunUntil(() => !op.KeepWaiting));
}
