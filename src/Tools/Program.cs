using Ballclub.Platform.Content;
using Ballclub.Tools;

// Registers what content may name. The components of the platform are already known, those of the game are added here.
Kinds.Register(typeof(Ballclub.TableManager).Assembly);
Kinds.Register(typeof(Ballclub.GameStart).Assembly);

var commands = Found.All<ICommand>();
if (commands.FirstOrDefault(c => c.Name == args.FirstOrDefault()) is not { } command)
{
    if (args.Length > 0) Console.WriteLine($"there is no tool '{args[0]}'");
    foreach (var c in commands) Console.WriteLine($"./tool {c.Name,-9} {c.About.Split([". ", "; "], 2, default)[0]}");
    Console.WriteLine("./tool NAME --help explains one of them.");
    return args.Length > 0 ? 2 : 0;
}
if (args.Contains("--help"))
{
    Console.WriteLine($"{command.Usage}\n\n{command.About}");
    foreach (var line in command.Details) Console.WriteLine(line);
    return 0;
}
try { return command.Run(new Arguments(args[1..])); }
catch (Exception e) when (e is UseException or FormatException)
{
    Console.Error.WriteLine($"{e.Message}\n{command.Usage}");
    return 2;
}
catch (Ballclub.TableFault e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
