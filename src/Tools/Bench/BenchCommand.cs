using System.Globalization;

namespace Ballclub.Tools.Bench;

sealed class BenchCommand : ICommand
{
    public string Use => "bench [NAME]";
    public string About => "measures speed: name, value, unit, and the value to hold";

    public int Run(Arguments arguments)
    {
        var wanted = arguments.Word() ?? "";
        arguments.End();
        bool all = true, any = false;
        foreach (var measurement in Found.All<IMeasurement>())
        {
            // A class measures several figures in one go; a name picks the class or a single line.
            bool whole = measurement.GetType().Name.Contains(wanted, StringComparison.OrdinalIgnoreCase);
            foreach (var figure in measurement.Measure())
            {
                if (!whole && !figure.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase)) continue;
                any = true;
                all &= figure.Holds;
                var line = string.Create(CultureInfo.InvariantCulture, $"{figure.Name,-32} {figure.Value,10:0.###} {figure.Unit,-10}");
                if (figure.Most is { } most) line += string.Create(CultureInfo.InvariantCulture, $" at most {most:0.###}");
                if (figure.Least is { } least) line += string.Create(CultureInfo.InvariantCulture, $" at least {least:0.###}");
                if (!figure.Holds) line += "  DOES NOT HOLD";
                Console.WriteLine(line.TrimEnd());
            }
        }
        if (!any) throw new UseException($"no measurement '{wanted}'");
        return all ? 0 : 1;
    }
}
