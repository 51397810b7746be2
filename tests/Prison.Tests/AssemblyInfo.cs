using Xunit.Sdk;
using Xunit.v3;

// The log and the main thread's context belong to the whole process.
[assembly: Parallelization(Mode = ParallelMode.None)]
