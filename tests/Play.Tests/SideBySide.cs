// Each tour has a program and a folder of its own. More of them at once than this, and each takes longer than it saves.
[assembly: CollectionBehavior(MaxParallelThreads = 4)]
