using System.Text;

namespace Ballclub;

/// <summary>Describes an exception in a few lines for a message box: message, type, and the methods of the stack trace.</summary>
public sealed class ExceptionParser(Exception ex)
{
    const int LinesRead = 11;
    readonly Exception handler = ex;

    public override string ToString()
    {
        var text = new StringBuilder($"Exception Message : {handler.Message}{Environment.NewLine}Exception Type : {handler.GetType().Name}");
        foreach (var line in (handler.StackTrace ?? "").Split('\n').Take(LinesRead))
        {
            int place = line.IndexOf(" in ", StringComparison.Ordinal);
            if (place <= 0) continue;
            int arguments = line.IndexOf('(');
            text.AppendLine().Append(line.AsSpan(0, arguments > 0 && arguments < place ? arguments : place));
        }
        return text.ToString();
    }
}
