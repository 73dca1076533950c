using Ballclub.Servers;
using Ballclub.Tests;

// With "--data DIR", this program runs the servers of the league with some additional requests for tests, so that a test can kill
// them. Otherwise it runs the tests.
if (args.Contains("--data")) return ServerProgram.Run(args, typeof(CountUp).Assembly);

// "dotnet test" and the test windows of editors communicate with this program in the same way as with the generated
// programs of the other test projects.
return args.Contains("--server") || args.Contains("--internal-msbuild-node")
    ? await Xunit.MicrosoftTestingPlatform.TestPlatformTestFramework.RunAsync(args, SelfRegisteredExtensions.AddSelfRegisteredExtensions)
    : await Xunit.Runner.InProc.SystemConsole.ConsoleRunner.Run(args);
