/*
 * Adds values derived from the stored fields of game, real, total and streak records; nothing here
 * is cached, so each read follows the current fields.
 */
namespace Ballclub;

public sealed partial class GameTotalRecord
{
    public bool isPitcher => position is (byte)PlayerPosition.SP or (byte)PlayerPosition.RP or (byte)PlayerPosition.CP;
}

public sealed partial class RealRecord
{
    /// <summary>
    /// An order of 0 stands for not having played, so SetGamePlay(0) turns this off again.
    /// </summary>
    public bool isGamePlay => order != 0;
    public bool isPitcher => position is (byte)PlayerPosition.SP or (byte)PlayerPosition.RP or (byte)PlayerPosition.CP;
    public void SetGamePlay(byte order) => this.order = order;
}

public sealed partial class TotalRecord
{
    public int B_BSD => RecordCalc.BSD(Of(BatterRecord.Type.Balls), Of(BatterRecord.Type.BallD));
}

public sealed partial class StreakRecord
{
    public partial struct Value
    {
        /// <summary>
        /// Ascending: a streak of 3 sorts before one of 5.
        /// </summary>
        public static int CompareByOngoing(Value left, Value right) => left.ongoing.CompareTo(right.ongoing);
        public static int CompareByMaximum(Value left, Value right) => left.maximum.CompareTo(right.maximum);
    }
}
