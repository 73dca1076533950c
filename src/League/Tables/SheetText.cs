using System.Text;
using System.Text.RegularExpressions;

namespace Ballclub;

/// <summary>
/// Programs for spreadsheets save a table in their own way: they write quotation marks around some cells, and some systems separate the
/// cells by semicolons. This turns such a file into plain lines. The compiler's name generator uses this class too.
/// </summary>
public static class SheetText
{
    static readonly Regex decimalComma = new(@"^\s*[-+]?\d+,\d+\s*$");

    /// <summary>
    /// Returns the text with commas between the cells and without quotation marks around them. Inside a cell, a comma becomes the wide
    /// one and a line break becomes "\n", as in a table that was written by hand. Every row stays on a line of its own.
    /// </summary>
    public static string Plain(string text)
    {
        text = text.Replace("\r\n", "\n").Replace('\r', '\n');
        char separator = HasSemicolons(text) ? ';' : ',';
        if (separator == ',' && text.IndexOf('"') < 0) return text;
        char[] ends = [separator, '\n'];
        var plain = new StringBuilder(text.Length);
        for (int start = 0; start < text.Length; start++)
        {
            int close = text[start] == '"' ? Closing(text, start, ends) : -1;
            int end = close > 0 ? close + 1 : text.IndexOfAny(ends, start);
            if (end < 0) end = text.Length;
            string cell = close > 0 ? text.Substring(start + 1, close - start - 1).Replace("\"\"", "\"").Replace("\n", "\\n") : text.Substring(start, end - start);
            // Where semicolons separate the cells, numbers have a decimal comma.
            plain.Append(separator == ';' && decimalComma.IsMatch(cell) ? cell.Replace(',', '.') : cell.Replace(", ", "，").Replace(',', '，'));
            if (end < text.Length) plain.Append(text[end] == separator ? ',' : text[end]);
            start = end;
        }
        return plain.ToString();
    }

    /// <summary>
    /// All lines of a table, up to the last one with a cell. A line in which a spreadsheet has written nothing but commas is empty.
    /// </summary>
    public static List<string> Lines(string text)
    {
        var lines = new List<string>();
        int used = 0;
        foreach (string line in Plain(text).Split('\n'))
        {
            bool isEmpty = line.Trim(',', ' ').Length == 0;
            lines.Add(isEmpty ? "" : line);
            if (!isEmpty) used = lines.Count;
        }
        lines.RemoveRange(used, lines.Count - used);
        return lines;
    }

    /// <summary>True if a semicolon ends the first cell of every row, and the names of the columns have semicolons too.</summary>
    static bool HasSemicolons(string text)
    {
        bool found = false;
        for (int start = 0, end; start < text.Length; start = end + 1)
        {
            end = text.IndexOf('\n', start);
            if (end < 0) end = text.Length;
            int mark = text.IndexOf(';', start, end - start);
            if (start == 0 && mark < 0) return false;
            int first = text[start] == '"' ? start + 1 : start;
            if (first >= end || text[first] == '#') continue;
            if (mark < 0 || text.Substring(start, mark - start).Trim('"') is var cell && cell.IndexOf(',') >= 0 && !decimalComma.IsMatch(cell)) return false;
            found = true;
        }
        return found;
    }

    /// <summary>The quotation mark that ends a cell, or -1 if the mark at its beginning is part of the text.</summary>
    static int Closing(string text, int start, char[] ends)
    {
        for (int at = text.IndexOf('"', start + 1); at > 0; at = text.IndexOf('"', at + 2))
        {
            if (at + 1 == text.Length || Array.IndexOf(ends, text[at + 1]) >= 0) return at;
            if (text[at + 1] != '"' || at + 2 >= text.Length) return -1;
        }
        return -1;
    }
}
