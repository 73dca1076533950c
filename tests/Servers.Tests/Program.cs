using Ballclub.Servers;
using Ballclub.Tests;

// Run as "... --data DIR", this program is the league's servers with the requests of the tests beside the real ones: a
// test can kill them. Otherwise it runs the tests.
if (args.Contains("--data")) return ServerProgram.Run(args, typeof(CountUp).Assembly);

// "dotnet test" and the test windows of editors talk to the program, as they do to the generated ones of the other projects.
return args.Contains("--server") || args.Contains("--internal-msbuild-node")
    ? await Xunit.MicrosoftTestingPlatform.TestPlatformTestFramework.RunAsync(args, SelfRegisteredExtensions.AddSelfRegisteredExtensions)
    : await Xunit.Runner.InProc.SystemConsole.ConsoleRunner.Run(args);
