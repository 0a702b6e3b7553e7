using Xunit.Abstractions;
using Xunit.Sdk;

/// ./test runs a large project in several processes side by side: each class of tests belongs to the one that comes to it first.
public sealed class Shared(IMessageSink messages) : ITestCaseOrderer, ITestCollectionOrderer
{
    /// These begin, so that no process still has one of them before it when the others are done.
    private static readonly string[] Longest = ["BattleTests", "FirstHourTests", "WholeGameTests", "CrowdTests", "ShopTests", "GameStartTests", "TownTests",
        "ArenaTests", "DirectionTests", "AuthoredDungeonTests", "PlayerPagesTests"];

    private static readonly string? Taken = Environment.GetEnvironmentVariable("TAKEN_TESTS");

    private readonly DefaultTestCaseOrderer _order = new(messages);

    public IEnumerable<TTestCase> OrderTestCases<TTestCase>(IEnumerable<TTestCase> testCases) where TTestCase : ITestCase =>
        Taken is null || Take(testCases.First().TestMethod.TestClass.Class.Name) ? _order.OrderTestCases(testCases) : [];

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> testCollections) => testCollections.OrderBy(collection =>
    {
        int place = Array.FindIndex(Longest, name => collection.DisplayName.EndsWith(name, StringComparison.Ordinal));
        return place < 0 ? Longest.Length : place;
    });

    private static bool Take(string name)
    {
        try
        {
            using var file = new FileStream(Path.Combine(Taken!, name), FileMode.CreateNew);
            return true;
        }
        catch (IOException) when (File.Exists(Path.Combine(Taken!, name))) { return false; }
    }
}
