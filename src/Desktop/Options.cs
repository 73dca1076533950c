using System.Globalization;
using System.Numerics;
using Ballclub.Platform.Input;

namespace Ballclub.Desktop;

/// <summary>How the program was asked to start.</summary>
public sealed class Options
{
    public const string Help = """
        ./play [options]
          --fresh            begin with a new, empty data folder
          --data DIR         keep accounts and settings in this folder
          --headless         run without a window, until it is ended
          --seed N           the same chances in every run
          --size 1280x720    size of the window
          --lang kor|int     Korean or international texts
          --shot FILE        store one picture after a second and end
          --timing           print how long the start took
          --demo [TICKS]     a yard of bouncing balls instead of the game
        """;

    public bool Fresh { get; private set; }
    public string? Data { get; private set; }
    public bool Headless { get; private set; }
    public ulong? Seed { get; private set; }
    public Vector2 Size { get; private set; } = Screen.Reference;
    public string? Language { get; private set; }
    public string? Shot { get; private set; }
    public bool Timing { get; private set; }
    /// <summary>Ticks to run the demo, 0 without an end; null for the game itself.</summary>
    public int? Demo { get; private set; }
    public bool AsksHelp { get; private set; }

    /// <summary>Throws a <see cref="FormatException"/> that says what would be valid.</summary>
    public static Options Read(ReadOnlySpan<string> args)
    {
        var o = new Options();
        for (int i = 0; i < args.Length; i++)
        {
            string name = args[i];
            switch (name)
            {
                case "--fresh": o.Fresh = true; break;
                case "--headless": o.Headless = true; break;
                case "--timing": o.Timing = true; break;
                case "--help" or "-h": o.AsksHelp = true; break;
                case "--demo": o.Demo = i + 1 < args.Length && int.TryParse(args[i + 1], out int ticks) ? Skip(ticks, ref i) : 0; break;
                case "--data": o.Data = Value(args, ref i); break;
                case "--shot": o.Shot = Value(args, ref i); break;
                case "--seed":
                    o.Seed = ulong.TryParse(Value(args, ref i), CultureInfo.InvariantCulture, out ulong seed) ? seed
                        : throw new FormatException($"--seed takes a whole number, not '{args[i]}'");
                    break;
                case "--size":
                    o.Size = Value(args, ref i).Split('x') is [var w, var h] && int.TryParse(w, out int width) && int.TryParse(h, out int height) && width > 0 && height > 0
                        ? new Vector2(width, height)
                        : throw new FormatException($"--size takes WIDTHxHEIGHT such as 1280x720, not '{args[i]}'");
                    break;
                case "--lang":
                    o.Language = Value(args, ref i) is "kor" or "int" ? args[i] : throw new FormatException($"--lang takes kor or int, not '{args[i]}'");
                    break;
                default: throw new FormatException($"there is no option '{name}'");
            }
        }
        return o;

        static int Skip(int value, ref int i)
        {
            i++;
            return value;
        }

        static string Value(ReadOnlySpan<string> args, ref int i) =>
            i + 1 < args.Length ? args[++i] : throw new FormatException($"{args[i]} needs a value");
    }
}
