// The player and the loaded data are one for the whole game.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestCaseOrderer(nameof(Shared), "Game.Tests")]
[assembly: TestCollectionOrderer(nameof(Shared), "Game.Tests")]
