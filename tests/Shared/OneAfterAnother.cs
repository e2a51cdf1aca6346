// one program lives at a time
[assembly: CollectionBehavior(DisableTestParallelization = true)]
