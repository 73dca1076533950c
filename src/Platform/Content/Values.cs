/*
 * Turns content text into typed values through one delegate per type. Read asks Reader for the
 * delegate, which is looked up in a shared table or built on first use for nullables, enumerations
 * and types that parse themselves. Delegates signal bad text by throwing, and Read turns those
 * exceptions into a message for the content's writer.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Ballclub.Platform.Assets;

namespace Ballclub.Platform.Content;

/// <summary>
/// Converts texts of the content to values: numbers, words, vectors "1,2,3", names of enumerations, and any type that can parse itself.
/// </summary>
public static class Values
{
    /// <summary>
    /// Reader adds to this table later. "is var n" always matches and only names the array, so
    /// "default" is never returned.
    /// </summary>
    static readonly Dictionary<Type, Func<string, object>> readers = new()
    {
        [typeof(string)] = static s => s,
        [typeof(int)] = static s => int.Parse(s),
        [typeof(long)] = static s => long.Parse(s),
        [typeof(byte)] = static s => byte.Parse(s),
        [typeof(float)] = static s => Number(s),
        [typeof(bool)] = static s => bool.Parse(s),
        [typeof(Vector2)] = static s => Numbers(s, 2) is var n ? new Vector2(n[0], n[1]) : default,
        [typeof(Vector3)] = static s => Numbers(s, 3) is var n ? new Vector3(n[0], n[1], n[2]) : default,
        [typeof(Sprite)] = static s => Pictures.Sprite(s),
        [typeof(Texture)] = static s => Pictures.Texture(s),
        [typeof(Vector4)] = static s => Numbers(s, 4) is var n ? new Vector4(n[0], n[1], n[2], n[3]) : default,
    };

    /// <summary>
    /// The finite check also refuses "NaN" and texts too large for a float, such as "1e99".
    /// </summary>
    public static float Number(string text) => float.TryParse(text, NumberStyles.Float, null, out float number) && float.IsFinite(number)
        ? number : throw new FormatException($"'{text}' should be a number such as 0.25");

    /// <summary>Reads <paramref name="count"/> numbers separated by commas. A single number is used for all of them.</summary>
    public static float[] Numbers(string text, int count)
    {
        var parts = text.Split(',');
        // For three numbers, "2" gives 2,2,2, while "1,2" throws.
        if (parts.Length == 1 && count > 1) return [.. Enumerable.Repeat(Number(text), count)];
        if (parts.Length != count) throw new FormatException($"{parts.Length} numbers");
        return [.. parts.Select(Number)];
    }

    /// <summary>
    /// Read needs a type for which this is true. Asking also builds and stores the reader.
    /// </summary>
    public static bool CanRead(Type type) => Reader(type) != null;

    /// <summary>The value, or a message that says what belongs there.</summary>
    public static object? Read(Type type, string text, out string? fault)
    {
        fault = null;
        try { return Reader(type)!(text); }
        catch (UnknownNameException e)
        {
            // UnknownNameException is a FormatException too, so it must be caught first, or its
            // list of valid names would be replaced by the general message.
            fault = e.Message;
            return null;
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
        {
            // Without unwrapping, a nullable enumeration wouldn't count as one and its valid names
            // would be missing.
            var plain = Nullable.GetUnderlyingType(type) ?? type;
            fault = plain.IsEnum ? $"no '{text}' in {plain.Name}; {Base.Fault.Valid(text, Enum.GetNames(plain).Where(static name => !IsEndMark(name)))}" : $"'{text}' should be {Wanted(plain)}";
            return null;
        }
    }

    /// <summary>Many enumerations end with a name that only serves to count the others. Content can't use it.</summary>
    static bool IsEndMark(string name) => name is "Max" or "total" or "TOTAL";

    static string Wanted(Type type) => type switch
    {
        _ when type == typeof(int) || type == typeof(long) || type == typeof(byte) => "a whole number",
        _ when type == typeof(float) => "a number such as 0.25",
        _ when type == typeof(bool) => "true or false",
        _ when type == typeof(Vector2) => "two numbers such as 12,-4",
        _ when type == typeof(Vector3) => "three numbers such as 0,1.5,2",
        _ when type == typeof(Vector4) => "four numbers such as 8,8,8,12",
        _ => $"a {type.Name}",
    };

    static Func<string, object>? Reader(Type type)
    {
        if (readers.TryGetValue(type, out var reader)) return reader;
        // A boxed value also fits its nullable type, so the inner reader serves both.
        if (Nullable.GetUnderlyingType(type) is { } inner) reader = Reader(inner);
        else if (type.IsEnum)
        {
            bool flags = type.IsDefined(typeof(FlagsAttribute), false);
            // Enum.Parse accepts any number that fits, so "7" must be checked against the defined
            // values. Combined flags such as "A, B" may have no name of their own and skip that
            // check. Comparing the value's name refuses an end mark written as a number too.
            reader = s => Enum.Parse(type, s, ignoreCase: true) is var value && (flags || Enum.IsDefined(type, value) && !IsEndMark($"{value}")) ? value : throw new FormatException();
        }
        else if (Array.Exists(type.GetInterfaces(), i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IParsable<>)))
        {
            // Parse must be a public static method of the type itself. Unwrapped exceptions matter
            // because Read doesn't catch TargetInvocationException.
            var parse = type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string), typeof(IFormatProvider)])!;
            reader = s => parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [s, null], null)!;
        }
        if (reader != null) readers[type] = reader;
        return reader;
    }
}

/// <summary>Thrown for an unknown name. The message says which names would be valid.</summary>
public sealed class UnknownNameException(string message) : FormatException(message);
