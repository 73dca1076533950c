/*
 * Builds a table of objects from a content text, with the problems listed beside it.
 * ContentText.Read splits the text into nodes, and each node with one part named after T becomes a
 * new T. Its values are set through the members that Kinds finds, after Values.Read has converted
 * them. A problem adds a Fault to the caller's list and reading goes on, so one pass can report
 * several.
 */
namespace Ballclub.Platform.Content;

/// <summary>
/// Named records from a text: "dusk: Daylight haze=0.001 clouds=0.5" fills the authored fields of a new Daylight.
/// "like=OTHER" starts with the values of one above.
/// </summary>
public static class Records
{
    public static Dictionary<string, T> Read<T>(string file, string text, List<Fault> faults) where T : class, new()
    {
        var all = new Dictionary<string, T>();
        var members = Kinds.MembersOf(typeof(T));
        foreach (var node in ContentText.Read(file, text, faults))
        {
            if (node.Parts is not [{ } part] || part.Name != typeof(T).Name)
            {
                faults.Add(new Fault(file, node.Spot.Line, node.Spot.Column, $"expected '{node.Name}: {typeof(T).Name} key=value ...'"));
                continue;
            }
            var record = new T();
            // Values apply in the order written. "like" overwrites all members, so keys before it
            // are lost and keys after it override the copy.
            foreach (var value in part.Values)
            {
                string? wrong = null;
                if (value.Key == "like")
                {
                    if (!all.TryGetValue(value.Text, out var other)) wrong = $"there is no '{value.Text}' above; {Fault.Valid(value.Text, all.Keys)}";
                    else
                        foreach (var member in members.Values) member.Set(record, member.Get(other));
                }
                else if (!members.TryGetValue(value.Key, out var member)) wrong = $"{typeof(T).Name} has no value '{value.Key}'; {Fault.Valid(value.Key, members.Keys)}";
                else if (Values.Read(member.Type, value.Text, out wrong) is { } read) member.Set(record, read);
                if (wrong != null) faults.Add(new Fault(file, value.Spot.Line, value.Spot.Column, wrong));
            }
            // Added only now, so a record can't name itself in "like". Of two equal names the
            // first stays.
            if (!all.TryAdd(node.Name, record)) faults.Add(new Fault(file, node.Spot.Line, node.Spot.Column, $"'{node.Name}' appears twice"));
        }
        return all;
    }
}
