using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Tools;

// Registers what content may name. The components of the platform are already known, those of the game are added here.
Kinds.Register(typeof(Ballclub.TableManager).Assembly);
Kinds.Register(typeof(Ballclub.GameStart).Assembly);

var commands = Found.All<ICommand>();
bool wantsHelp = args.Any(static word => word is "--help" or "-h") || args is ["help", ..];
// "help match" asks for the same as "match --help".
string? name = args.FirstOrDefault(static word => word is not ("--help" or "-h" or "help"));
if (name == null)
{
    foreach (var c in commands) Console.WriteLine($"./tool {c.Name,-9} {c.About.Split([". ", "; "], 2, default)[0]}");
    Console.WriteLine("./tool NAME --help explains one of them.");
    return 0;
}
if (commands.FirstOrDefault(c => c.Name == name) is not { } command)
{
    Console.Error.WriteLine($"there is no tool '{name}'; {Fault.Valid(name, commands.Select(static c => c.Name))}\n./tool lists all of them.");
    return 2;
}
if (wantsHelp)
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
// A table with a mistake, or a file or folder on the command line that can't be read or written.
catch (Exception e) when (e.GetBaseException() is Ballclub.TableFault or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(e.GetBaseException().Message);
    return 1;
}
