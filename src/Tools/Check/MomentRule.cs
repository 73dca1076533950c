using Ballclub.Platform.Base;

namespace Ballclub.Tools.Check;

/// <summary>
/// The times in a motion must increase, otherwise the person would twitch. And no event may have almost the same name as
/// others: it would be misspelled, and the match would wait for it in vain.
/// </summary>
sealed class MomentRule : IRule
{
    static readonly string[] changes = ["motion", "like", "then", "take", "pace", "when", "bend", "reach", "step", "around", "flip"];

    readonly record struct Moment(float At, int Line);

    public void Check(CheckedContent content)
    {
        var events = new List<(string Name, string File, int Line)>();
        foreach (var file in content.Files("Motions", "*.motion"))
        {
            var channels = new Dictionary<string, List<Moment>>();
            var now = new Moment(0, 1);
            int number = 0;
            foreach (var line in content.Read(file).Split('\n'))
            {
                number++;
                var words = line.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
                if (words is ["at", var time, ..]) now = new Moment(float.TryParse(time, out float at) ? at : now.At, number);
                else if (words is ["event", var name, ..]) events.Add((name, file, number));
                else if (words.Length == 0) continue;
                // After a line that stretches the motion or adds another one, times may start again.
                else if (changes.Contains(words[0])) Tell();
                else if (!channels.TryAdd(words[0], [now])) channels[words[0]].Add(now);
            }
            Tell();

            void Tell()
            {
                foreach (var moments in channels.Values)
                    for (int i = 1; i < moments.Count; i++)
                    {
                        if (moments[i].At > moments[i - 1].At) continue;
                        // If the time before this one is also later than the next one, then the one before is wrong.
                        var wrong = i + 1 < moments.Count && moments[i - 1].At >= moments[i + 1].At ? moments[i - 1] : moments[i];
                        content.Report(file, wrong.Line, 1, $"{wrong.At} isn't between the moments above and below it");
                    }
                channels.Clear();
            }
        }

        var names = events.CountBy(static one => one.Name).ToDictionary();
        foreach (var (name, file, line) in events)
            if (names[name] == 1 && names.Keys.FirstOrDefault(other => names[other] > 1 && Fault.IsNear(name, other)) is { } meant) content.Report(file, line, 1, $"nothing waits for the event '{name}'; valid: {meant}");
    }
}
