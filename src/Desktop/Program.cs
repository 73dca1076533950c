using Ballclub.Desktop;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;

Options options;
try { options = Options.Read(args); }
catch (FormatException e)
{
    Console.Error.WriteLine($"{e.Message}\n{Options.Help}");
    return 2;
}
if (options.AsksHelp)
{
    Console.WriteLine(Options.Help);
    return 0;
}

var host = new GameHost(DateTime.Now);
using var window = new GameWindow(host, options.Size);
using var speakers = new Speakers(host.Mixer);
if (options.Shot is { } file)
    host.Loop.Layout += () =>
    {
        if (Time.RealNow < 1) return;
        window.Shoot(file);
        host.End();
    };
window.Run();
return 0;
