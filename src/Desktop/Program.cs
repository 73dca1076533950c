using Ballclub.Desktop;
using Ballclub.Desktop.Demo;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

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
if (options.Seed is { } seed) Chance.Match.Seed(seed);
Yard? yard = null;
if (options.Demo is { } ticks)
{
    yard = new SceneObject("yard").Add<Yard>();
    yard.LastTick = ticks;
}
using var window = new GameWindow(host, options.Size);
using var speakers = new Speakers(host.Mixer);
if (yard != null) window.Painters.Add(new YardPainter(yard));
if (options.Shot is { } file)
    host.Loop.Layout += () =>
    {
        if (Time.RealNow < 1) return;
        window.Shoot(file);
        host.End();
    };
window.Run();
return 0;
