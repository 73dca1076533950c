using Xunit.Sdk;
using Xunit.v3;

// These tests run side by side, since the programs that they start have data folders of their own. Only tests that open a window
// or create a world in this process run alone.
[assembly: Parallelization(Mode = ParallelMode.All, MaxThreads = 4)]
