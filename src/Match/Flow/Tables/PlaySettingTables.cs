/*
 * Links modes of the game to kinds of play: typeId in a ModeData row names the tid of a
 * PlaySettingData row, which holds the rules for innings, tie-breaks and called games. Both Read
 * methods take cells by position, so the order of their calls must follow the columns.
 * TimeSettingTBL stands apart as a DrawTable that weighs its rows by prob.
 */
namespace Ballclub;

/// <summary>The kind of play for each kind of game.</summary>
public sealed partial class PlaySettingDefineTBL : KeyedTable<PlaySettingDefineTBL, PlaySettingDefineTBL.ModeData>
{
    public enum GameMode { BasicMode, Event_Ranking_AI, Event_Ranking_User }

    public sealed class ModeData : IKeyedRow
    {
        /// <summary>
        /// The numbers are those of GameMode, so 1 means Event_Ranking_AI. A new mode needs a wider
        /// range here too.
        /// </summary>
        [Valid("0..2", Each = true)] public int mode;
            [RefersTo<PlaySettingTypeTBL.PlaySettingData>] public int typeId;

        public int Key => mode;

        public void Read(ref Cells cells)
        {
            mode = cells.Int();
            typeId = cells.Int();
        }
    }

    PlaySettingDefineTBL() { }
}

/// <summary>Innings, tie-breaks and called games for each kind of play. No mode uses this table, so changes have no effect.</summary>
public sealed partial class PlaySettingTypeTBL : KeyedTable<PlaySettingTypeTBL, PlaySettingTypeTBL.PlaySettingData>
{
    public sealed class PlaySettingData : IKeyedRow
    {
        [CountsUp(1)] public int tid;
        /// <summary>
        /// The attributes ask for an endInning no greater than extendedInning: 9 with 12 fits the
        /// rule, 12 with 9 doesn't.
        /// </summary>
        [Valid("1..12"), AtMost(nameof(extendedInning))] public int endInning;
        [Valid("1..12")] public int extendedInning;
        public bool isTieBreak;
        public int tieBreakInning, tieBreak2BR;
        public bool isCalledGame;
        public int calledGameScoreGap, calledGameInning;

        public int Key => tid;

        public void Read(ref Cells cells)
        {
            tid = cells.Int();
            endInning = cells.Int();
            extendedInning = cells.Int();
            // Flags are numbers in the file: above 0 is true, 0 and below are false.
            isTieBreak = cells.Int() > 0;
            tieBreakInning = cells.Int();
            tieBreak2BR = cells.Int();
            isCalledGame = cells.Int() > 0;
            calledGameScoreGap = cells.Int();
            calledGameInning = cells.Int();
        }
    }

    PlaySettingTypeTBL() { }
}

public sealed partial class PlayTypeSettingTBL : KeyedTable<PlayTypeSettingTBL, PlayTypeSettingData>
{
    PlayTypeSettingTBL() { }
    protected override string KeyWord => "PlayTypeSetting";
}

public sealed class TimeSettingTBL : DrawTable<TimeSettingTBL, TimeSettingData>
{
    TimeSettingTBL() { }
    protected override string KeyWord => "TimeSetting";
    protected override int Weight(TimeSettingData row) => row.prob;
}
