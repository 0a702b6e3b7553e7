// The console is one for the whole process, and some tests listen to it.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
