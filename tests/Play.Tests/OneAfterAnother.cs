// The player and the loaded data are one for the whole game.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestCaseOrderer(nameof(Shared), "Play.Tests")]
[assembly: TestCollectionOrderer(nameof(Shared), "Play.Tests")]
