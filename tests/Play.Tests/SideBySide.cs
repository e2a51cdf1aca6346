// Each play has a program, a folder and a screen of its own. More of them at once than this, and each takes longer than it saves.
[assembly: CollectionBehavior(MaxParallelThreads = 4)]
