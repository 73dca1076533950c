using Ballclub.UnitEnum;

namespace Ballclub.Manage.Record;

public static partial class Utility
{
    /// <summary>The counters of a batter, except for steals and errors, which have names of their own.</summary>
    public static bool IsBatterRecord(PlayerRecord type) => IsBatting(type) && type is not (PlayerRecord.B_StealSuccess or PlayerRecord.B_Error);
}
