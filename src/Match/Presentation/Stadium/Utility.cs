/*
 * Answers each GameSituationType, with or without an extra value, with null, so check the result
 * before use.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Unit;

public static partial class Utility
{
    public static string GetResultFromSituationType(GameSituationType res) => default!;
    public static string GetResultFromSituationType(GameSituationType res, int extraValue) => default!;
}
