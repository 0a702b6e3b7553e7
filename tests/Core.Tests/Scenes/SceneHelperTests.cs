/*
 * Checks helpers for delegates, scene trees, components and sprite arrays against live scene
 * objects. Each test builds its own small tree or array, calls the helper and reads the result
 * back. xUnit makes a new instance of the class for each test, so each gets its own Host, which is
 * disposed afterwards.
 */
using Engine;

namespace Core.Tests.Scenes;

public sealed class SceneHelperTests : IDisposable
{
    private readonly Host _host = new();
    public void Dispose() => _host.Dispose();

    [Fact]
    public void Handlers_of_destroyed_components_are_left_out()
    {
        var heard = new List<string>();
        Action<string>? changed = null;
        var listeners = "abc".Select(name => new SceneObject($"{name}").Add<Ear>(ear => ear.Heard = heard)).ToList();
        foreach (var ear in listeners) changed += ear.Hear;
        changed += text => heard.Add($"plain {text}");
        // Destroying b after it subscribed leaves its handler in the delegate, so the helper has
        // to pass over it; the plain lambda belongs to no component and stays.
        listeners[1].Object.Destroy();

        changed.SafeInvokeComponentDelegates("x");
        Assert.Equal(["a x", "c x", "plain x"], heard);
        ((Action<string>?)null).SafeInvokeComponentDelegates("x");
    }

    [Fact]
    public void Layers_reach_the_whole_tree_and_components_only_the_roots()
    {
        var root = new SceneObject("Root");
        var leaf = new SceneObject("Leaf", new SceneObject("Branch", root.Transform).Transform);
        root.SetLayerRecursively(5);
        Assert.Equal(5, leaf.Layer);

        var ear = leaf.GetOrAddComponent<Ear>();
        Assert.Same(ear, leaf.GetOrAddComponent<Ear>());
        // Only the leaf, two levels down, has an Ear here, so a search among the root objects
        // finds none.
        Assert.Null(root.Scene.FindFirstRootComponent<Ear>());
        Assert.Same(root.GetOrAddComponent<Ear>(), root.Scene.FindFirstRootComponent<Ear>());
        Assert.Equal(32, uint.MaxValue.CountBits());
    }

    [Theory]
    [InlineData("c", 1)]
    [InlineData("b", 1)]     // where it would stand
    [InlineData("z", 3)]
    public void Sprites_are_found_by_name(string name, int index)
    {
        var texture = new Texture("atlas", Vector2Int.One, [default]);
        Sprite[] atlas = [.. "eca".Select(letter => new Sprite($"{letter}", texture, new RectInt(0, 0, 1, 1)))];
        // The sorted names are a, c, e: c is at 1, b would be put in at 1, and z after the last at
        // 3.
        Assert.Equal(index, atlas.GetSpritesSortedByName().BinarySearch(name));
        // The sorting must leave the given array in its own order.
        Assert.Equal("eca", string.Concat(atlas.Select(sprite => sprite.Name)));
        Assert.Equal(0, Array.Empty<Sprite>().BinarySearch(name));
    }

    [Theory]
    [InlineData(TextureFormat.DXT1Crunched, -1)]
    [InlineData(TextureFormat.DXT5Crunched, 8)]
    [InlineData(TextureFormat.RGBAHalf, -1)]
    [InlineData(TextureFormat.BGRA32, 32)]
    public void Pixels_have_a_size_in_some_formats(TextureFormat format, int bits) => Assert.Equal(bits, TextureTools.BitsPerPixel(format));

    private sealed class Ear : Component
    {
        public List<string> Heard = null!;
        public void Hear(string text) => Heard.Add($"{Name} {text}");
    }
}
