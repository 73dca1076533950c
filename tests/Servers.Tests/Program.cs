using Ballclub.Servers;
using Ballclub.Tests;

// Run as "... --data DIR", this program is the league's servers with the requests of the tests beside the real ones: a
// test can kill them. Otherwise it runs the tests.
return args.Contains("--data")
    ? ServerProgram.Run(args, typeof(CountUp).Assembly)
    : await Xunit.Runner.InProc.SystemConsole.ConsoleRunner.Run(args);
