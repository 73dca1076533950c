/*
 * Runs the measurements that Found.All returns and prints their figures, filtered by an optional
 * name. Measure hands over its figures one at a time, so each is printed before the next is asked
 * for. The exit code is 0 only if all printed figures hold and no class threw.
 */
namespace Ballclub.Tools.Bench;

sealed class BenchCommand : ICommand
{
    public string Use => "bench [NAME]";
    public string About => "measures speed and prints each figure with the limit that it must keep";

    public int Run(Arguments arguments)
    {
        var wanted = arguments.Word() ?? "";
        arguments.End();
        bool all = true, any = false;
        // A class measures several figures at once. The name selects classes, or single figures if no class has it.
        bool IsNamed(IMeasurement measurement) => measurement.GetType().Name.Contains(wanted, StringComparison.OrdinalIgnoreCase);
        // "card" matches CardFaces, so classes without it in their names are skipped.
        // "ball-launch" matches no class here, so all classes run and only the figures with that
        // text are printed.
        bool whole = Found.All<IMeasurement>().Any(IsNamed);
        foreach (var measurement in Found.All<IMeasurement>())
        {
            if (whole && !IsNamed(measurement)) continue;
            try
            {
                foreach (var figure in measurement.Measure())
                {
                    if (!whole && !figure.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase)) continue;
                    any = true;
                    all &= figure.Holds;
                    Console.WriteLine(figure);
                }
            }
            catch (Exception e)
            {
                Console.WriteLine($"{measurement.GetType().Name} can't be measured: {e.Message}");
                all = false;
            }
        }
        if (!any) throw new UseException($"there is no measurement '{wanted}'");
        return all ? 0 : 1;
    }
}
