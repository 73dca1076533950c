/*
 * Holds the data of a notable play and of a substitution in a game's result sheet.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Season;

public partial class MatchRecord
{
    public sealed partial class SimulRecord
    {
        public MatchRecord.SimulRecord.SimulRecordType type;
        public byte inningNo;
        public int teamTID;
        public PlayerData? pData;
        /// <summary>
        /// SetSheet casts the server's play type to this enum, so the numbers must keep their
        /// meaning.
        /// </summary>
        public enum SimulRecordType { None = 0, FinalHit = 1, HomeRun = 2, Hit3 = 3, Hit2 = 4, Steal = 5 }
    }
    public sealed partial class ChangeRecord
    {
        public byte inning;
        public PlayerData? inData, outData;
    }
}
