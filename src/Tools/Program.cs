using Ballclub.Platform.Content;
using Ballclub.Tools;

// What content may name: the parts of the platform are known, those of the game are added here.
Kinds.Register(typeof(Ballclub.TableManager).Assembly);
Kinds.Register(typeof(Ballclub.GameStart).Assembly);

var commands = Found.All<ICommand>();
if (commands.FirstOrDefault(c => c.Name == args.FirstOrDefault()) is not { } command)
{
    if (args.Length > 0) Console.WriteLine($"no command '{args[0]}'");
    foreach (var c in commands) Console.WriteLine($"./tool {c.Name,-9} {c.About.Split([". ", "; "], 2, default)[0]}");
    Console.WriteLine("./tool NAME --help says what may follow its name.");
    return args.Length > 0 ? 2 : 0;
}
if (args.Contains("--help"))
{
    Console.WriteLine($"./tool {command.Use}\n{command.About}");
    return 0;
}
try { return command.Run(new Arguments(args[1..])); }
catch (Exception e) when (e is UseException or FormatException)
{
    Console.Error.WriteLine($"{e.Message}\n./tool {command.Use}");
    return 2;
}
catch (Ballclub.TableFault e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
