/*
 * Checks how layered configuration values are combined and listed. Register puts changes to one
 * variable into the shared helper, and Lines builds the manifest anew from all of them, so the
 * order of the Register calls decides the result. xUnit makes a new instance for each test, so no
 * test sees another's fields.
 */
using static Core.ConfigField;

namespace Core.Tests.Config;

public class ConfigHierarchyTests
{
    private readonly ConfigHierarchyHelper _helper = new();

    [Fact]
    public void A_listing_tells_how_a_value_came_about()
    {
        // Applied in the order registered: (10 + 5) * 2 = 30. Multiplying before adding would give
        // 25.
        Register("A", ModificationType.Override, 10);
        Register("B", ModificationType.Addition, 5);
        Register("C", ModificationType.Multiplication, 2);
        Assert.Equal(
            ["f", "<size=50%>A.f: 10</size>", "<size=50%>B.f: +5</size>", "<size=50%>C.f: x2</size>", "<size=75%>Final Value: 30</size>"],
            Lines());

        Register("A", ModificationType.Override, 1);      // again: now it applies last
        Assert.Equal("<size=75%>Final Value: 1</size>", Lines()[^1]);
    }

    /// <summary>
    /// The text from A is no number, so the change starts from 0: 0 + 5 is 5, but 0 * 3 stays 0.
    /// </summary>
    [Theory]
    [InlineData(ModificationType.Addition, 5, "5")]
    [InlineData(ModificationType.Multiplication, 3, "0")]
    [InlineData(ModificationType.Addition, 1.5f, "1.5")]
    public void A_change_of_nothing_counts_from_zero(ModificationType modification, object value, string final)
    {
        Register("A", ModificationType.Override, "text");
        Register("B", modification, value);
        Assert.Equal($"<size=75%>Final Value: {final}</size>", Lines()[^1]);
    }

    [Fact]
    public void Only_changes_are_listed_on_demand()
    {
        Register("A", ModificationType.Override, 1);
        Register("B", ModificationType.Override, null);      // ignored
        // A single value is no change, and the null after it doesn't count as one; only the second
        // real override makes the field show up.
        Assert.True(_helper.BuildManifest(onlyShowChanges: true).IsEmpty);
        Register("C", ModificationType.Override, 2);
        Assert.False(_helper.BuildManifest(onlyShowChanges: true).IsEmpty);
        Assert.False(_helper.BuildManifest(hideQuietValues: true).IsEmpty);
    }

    [Fact]
    public void Texts_can_not_be_added()
    {
        Register("A", ModificationType.Addition, "x");
        // The fault comes out when the manifest is built, not when the field is registered.
        Assert.Equal("Tried to apply modification 'Addition' to type 'System.String but it hasn't been implemented'",
            Assert.Throws<NotImplementedException>(() => _helper.BuildManifest()).Message);
    }

    [Fact]
    public void Sections_nest()
    {
        var root = new ConfigSourceSubsection(new ConfigSource("S"));
        var inner = new ConfigSourceSubsection(new ConfigSourceSubsection(root, "a"), "b");
        Assert.Equal("S.a.b.f", new ConfigField("f", inner).GetFieldString());
    }

    /// <summary>
    /// All fields share the variable "f", so they land in one hierarchy and differ by their source.
    /// </summary>
    private void Register(string source, ModificationType modification, object? value) =>
        _helper.RegisterField(new ConfigField("f", new ConfigSourceSubsection(new ConfigSource(source)), new ConfigVariable("f"), modification, true), value);

    /// <summary>
    /// Empty lines are dropped, so the last entry is the final value.
    /// </summary>
    private string[] Lines() => _helper.BuildManifest().GetFormattedString().Split(Environment.NewLine, StringSplitOptions.RemoveEmptyEntries);
}
