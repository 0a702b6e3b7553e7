// Services, log channels and the running host are one for the process: test classes take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
