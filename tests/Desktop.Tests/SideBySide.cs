using Xunit.Sdk;
using Xunit.v3;

// Here a test starts programs with data folders of their own; only those that open a window, or a world in this process, run alone.
[assembly: Parallelization(Mode = ParallelMode.All, MaxThreads = 4)]
