/*
 * Compares the text helpers with the strings that players see. Where wording comes from the string
 * table, the expected value is built with GetStringFormat from the same row, so a test checks the
 * choice of row and numbers rather than the wording. xUnit creates the class anew for each test,
 * so the constructor loads the tables each time. Inputs and expected values are paired by position
 * in arrays and tuples. The last two tests fill record objects by hand first and then read them
 * back as text or ratios.
 */
using Ballclub.UnitEnum;
using static Ballclub.Manage.Utility;

namespace Ballclub.Tests;

/// <summary>Numbers, times, names and statistics in the form in which players read them.</summary>
public class DisplayTextTests : GameTest
{
    public DisplayTextTests() => TestTables.Load();

    [Fact]
    public void Numbers()
    {
        // The rest is cut off, not rounded: 1,999,999 gives 1 of the larger unit. A trillion
        // becomes a dash, and negative numbers stay as they are. The array is long because the
        // trillion doesn't fit into an int.
        Assert.Equal(["999", GetStringFormat(1050086, 1), GetStringFormat(1050087, 1), "-", "-5"], ((long[])[999, 1000, 1_999_999, 1_000_000_000_000, -5]).Select(GetNotationString));
        // Halves go away from zero. Math.Round would by default go to the even neighbour and give
        // 2 and -2.
        Assert.Equal((3, -3, 2), (RoundToInt(2.5), RoundToInt(-2.5), RoundToInt(2.4)));
        // Fractions are thirds of an inning, so the half in 1234.5 (one and a half outs) counts as
        // 1/3. With false, a large number is shortened like 1000 above; with true, it is written
        // out. The space at the end belongs to the fraction and isn't there after a whole number.
        Assert.Equal(("6 2/3 ", "7", GetStringFormat(1050086, 1), "1234 1/3 "),
            (GetInningString(6.6667f, false), GetInningString(7, false), GetInningString(1234.5f, false), GetInningString(1234.5f, true)));
        // 0.29f is slightly less than 0.29, so simply cutting off the decimals could show 28%. The
        // form with three arguments divides first: 1 of 2 is 50%.
        Assert.Equal(("12.3%", "29%", "50%"), (GetPercentString(0.12345f, 1), GetPercentString(0.29f, 0), GetPercentString(1, 2, 0)));
        // 11, 12, 13 and 112 take "th" despite their last digit, while 21 follows it again.
        Assert.Equal(["1st", "2nd", "3rd", "4th", "11th", "12th", "13th", "21st", "112th"], ((int[])[1, 2, 3, 4, 11, 12, 13, 21, 112]).Select(GetOrdinalNumberString));
        // Both return an exponent of two. For 9, PowTwo rounds down to 3 (8) and PowTwoEx up to 4
        // (16); for 8 itself they agree.
        Assert.Equal((3, 4, 3, 3), (PowTwo(9), PowTwoEx(9), PowTwo(8), PowTwoEx(8)));
    }

    [Fact]
    public void Times_show_their_two_largest_parts()
    {
        // A unit only becomes a larger one when it is exceeded: 3600 seconds are still shown as 60 minutes.
        Assert.Equal([GetStringFormat(1000004, 0), GetStringFormat(1000004, 60), GetStringFormat(1000007, 1, 1), GetStringFormat(1000007, 60, 0), GetStringFormat(1000006, 1, 1), GetStringFormat(1000005, 1, 1)],
            ((int[])[-5, 60, 61, 3600, 3661, 90061]).Select(ToExpireTimerString));
        // 3725 seconds are 1 h, 2 min and 5 s; 90061 are a day, an hour, a minute and a second.
        // The spaces, two after the day and one at the end, are part of the result.
        Assert.Equal(("01 : 02 : 05 ", "01  : 01 : 01 : 01 "), (ToExpireTimerString_Colon(3725), ToExpireTimerString_Colon(90061)));
        Assert.Null(ToExpireTimerString_Colon2(new ExpireTimer()));
        // A negative time is empty here, whereas ToExpireTimerString shows it as 0 seconds.
        Assert.Equal(("", $"{GetStringFormat(1000003, 2)} {GetStringFormat(1000004, 5)}"), (ToTimeString(-1), ToTimeString(125)));
    }

    /// <summary>
    /// The seconds matter for state 0. Each limit still belongs to the smaller unit: 60 seconds are
    /// "Just now", 3600 are 60 minutes, and 2,592,000 are exactly 30 days, so one more second is
    /// over a month.
    /// </summary>
    [Fact]
    public void Another_user_is_online_or_was_some_time_ago() =>
        Assert.Equal(["Online", "In a match", "Just now", "1m ago", "60m ago", "24h ago", "30d ago", "Over a month ago"],
            (((int State, int Sec)[])[(1, 0), (2, 0), (0, 60), (0, 61), (0, 3600), (0, 86400), (0, 2_592_000), (0, 2_592_001)])
                .Select(static user => GetUserConnectState(user.State, user.Sec)));

    [Fact]
    public void Names_that_users_type()
    {
        // IsCheckTextLength returns 0 within the range, -1 below and 1 above it. Seven Korean
        // syllables exceed 12 because each counts as 2. By the same measure, the three Latin
        // characters and two syllables make up the 7, and the space and the mark add nothing.
        Assert.Equal((7, 0, -1, 1), (GetTextLength("Ab3가나 !"), IsCheckTextLength("Kites", 2, 12), IsCheckTextLength("K", 2, 12), IsCheckTextLength("가나다라마바사", 2, 12)));
        // Each refused name has its own code: 1 empty, 2 too short, 3 with a space, 4 with Latin
        // letters, 5 too long. 0 means accepted.
        Assert.Equal([1, 2, 3, 4, 5, 0], ((string?[])["", "가", "가 나", "Kites", "가나다라마바사아", "가나"]).Select(OnCheckName));
    }

    [Fact]
    public void Positions_and_abilities()
    {
        // The numbers are places in the lineup, taken at the ends of their ranges: designated
        // hitter 8, last bench place 13, last starter 18, last reliever 24, closer 25. Anything
        // outside 0 to 25 gives None.
        Assert.Equal([PlayerPosition.None, PlayerPosition.C, PlayerPosition.DH, PlayerPosition.BENCH, PlayerPosition.SP, PlayerPosition.RP, PlayerPosition.CP, PlayerPosition.None],
            ((int[])[-1, 0, 8, 13, 18, 24, 25, 26]).Select(GetPlayerPosition));
        // A fielder is shown by position, but a pitcher by place, so that the starters can be told
        // apart.
        Assert.Equal((GetPositionName(PlayerPosition.SS), GetLineupIndexName(14, true)), (GetLineupPositionName(PlayerPosition.SS, 4, true), GetLineupPositionName(PlayerPosition.P, 14, true)));
        Assert.Equal((0, 1002012, 1002021, 1002022), (GetPlayerStatString(PlayerDetailStat.P_HP), GetPlayerStatString(PlayerDetailStat.B_ContactHit), GetPlayerStatString(PlayerDetailStat.D_ThrowBalance), GetPlayerStatString(PlayerDetailStat.P_VelocityMax)));
        Assert.Equal(("", "Right fielder", "99'", "05'", ""), (GetPlayerRoleName(E_PLAYER_POSITION.ePP_JUDGE_H), GetPlayerRoleName(E_PLAYER_POSITION.ePP_RF), GetPlayerSubYear(1999), GetPlayerSubYear(2005), GetPlayerSubYear(0)));
        Assert.Equal((true, false, false), (IsTendencyStatType(15), IsTendencyStatType(16), IsTendencyStatType(31)));
        Assert.Equal(("Quillport Kites", ""), (GetTeamNameFromTeamTID(202101, false), GetTeamNameFromTeamTID(0, false)));
        // The number of a team is its year times 100 plus its group: 2019 and 1 make 201901.
        // Without a year, group 1 leads to its 2021 team.
        Assert.Equal((202101, 1, 201901), (GetTeamTIDFromTeamGroupTID(1), GetTeamGroupTIDFromTeamTID(202101), GetTeamTID(1, 2019)));
    }

    [Fact]
    public void Statistics()
    {
        // 16 outs are 5 1/3 innings. ERA is 2 * 27 / 16 = 3.375, WHIP is (3 + 7) / 5.333 = 1.875,
        // and strikeouts per nine innings are 8 * 27 / 16 = 13.5.
        var pitcher = new PitcherRecord();
        foreach (var (type, value) in ((PitcherRecord.Type, int)[])[(PitcherRecord.Type.Game, 1), (PitcherRecord.Type.Outs, 16), (PitcherRecord.Type.ER, 2), (PitcherRecord.Type.Balls, 3),
                     (PitcherRecord.Type.PHit, 7), (PitcherRecord.Type.PStrikeOut, 8), (PitcherRecord.Type.Win, 2), (PitcherRecord.Type.Lose, 1)]) pitcher.SetRecord(type, value);
        var total = new TotalRecord(0, 0, 0);
        total.SetRecord(pitcher, null);
        string Text(PlayerRecord type) => Manage.Record.Utility.GetRecordValueString(type, pitcher);
        Assert.Equal(["3.38", "1.88", "13.50", "5 1/3", "2-1", "0.667", "2", "-"], ((PlayerRecord[])[PlayerRecord.P_ERA, PlayerRecord.P_WHIP, PlayerRecord.P_Kp9, PlayerRecord.P_Inning, PlayerRecord.P_WIN_LOSE, PlayerRecord.P_WinRate, PlayerRecord.P_PRuns, PlayerRecord.B_Game]).Select(Text));
        // A total shows the same rate with two decimals instead of three. Win and loss are a pair
        // without a single number, so their value is 0.
        Assert.Equal(("0.67", 0f), (Manage.Record.Utility.GetRecordValueString(PlayerRecord.P_WinRate, total), Manage.Record.Utility.GetRecordValue(PlayerRecord.P_WIN_LOSE, pitcher)));
        // The casts choose the overload, as a bare null would be ambiguous. Without a record, a
        // statistic of the right kind is a formatted zero, and one of the other kind is a dash.
        Assert.Equal(("0-0", "0.000", "0", "-"), (Manage.Record.Utility.GetRecordValueString(PlayerRecord.P_SAVE_HOLD, (PitcherRecord?)null), Manage.Record.Utility.GetRecordValueString(PlayerRecord.B_AVG, (BatterRecord?)null),
            Manage.Record.Utility.GetRecordValueString(PlayerRecord.B_HIT, (BatterRecord?)null), Manage.Record.Utility.GetRecordValueString(PlayerRecord.P_Game, (BatterRecord?)null)));

        var real = new RealRecord(0, 0, 0);
        real.SetRecord(PlayerBaseRecord.B_SLG, 0.5f);
        real.SetRecord(PlayerBaseRecord.B_OBP, 0.4f);
        // This stored value must be ignored: OPS is calculated as 0.5 + 0.4.
        real.SetRecord(PlayerBaseRecord.B_OPS, 0.1f);
        Assert.Equal(("0.900", "-"), (Manage.Record.Utility.GetRecordValueString(PlayerRecord.B_OPS, real), Manage.Record.Utility.GetRecordValueString(PlayerRecord.B_StrikeOut, real)));
        // The condition leaves out the range markers and whatever lies between batters and
        // pitchers. A name that is just a number counts as no name.
        for (var type = PlayerRecord.B_Game; type < PlayerRecord.P_MaxRange; type++)
            if (type is < PlayerRecord.B_MaxRange or > PlayerRecord.P_MinRange) Assert.False(int.TryParse(Manage.Record.Utility.GetRecordName(type), out _), $"{type} has no name");
    }

    [Fact]
    public void How_the_user_plays()
    {
        var pattern = new UserPlayPattern();
        // The first of the four is a hit and three are outs, so zone 2 has a ratio of 1/4. A zone
        // without any count gives -1, which keeps it apart from a real ratio of 0.
        for (int i = 0; i < 4; i++) pattern.AddHotColdCount(true, false, 2, 1, isOut: i > 0);
        pattern.AddHotColdCount(true, true, 9, 1, isOut: false);
        pattern.directionHitBall[0].direction[0] = pattern.directionHitBall[0].direction[2] = 2;
        float[]? ratios = null;
        pattern.Clone().GetHotColdRatio(true, ref ratios);
        Assert.Equal((0.25f, -1f, 0.5f, 0f), (ratios![2], ratios[0], pattern.directionHitBall[0].Left, pattern.directionHitBall[0].Center));

        var record = new UserRecord();
        // Without any games the rate is 0 and not the result of a division by zero.
        Assert.Equal(0, record.GetValue(UserRecord.Type.WinRate));
        record.SetValue(UserRecord.Type.TotalWin, 2);
        record.SetValue(UserRecord.Type.TotalLose, 1);
        Assert.Equal((".667", "2", ""), (record.GetValueToString(UserRecord.Type.WinRate), record.GetValueToString(UserRecord.Type.TotalWin), record.GetValueToString(UserRecord.Type.Max)));
        // Which statistic a row stands for depends on the type of game. Max means that the row has
        // none.
        Assert.Equal((UserRecord.Type.Rank1stCnt, UserRecord.Type.P_ERA, UserRecord.Type.Max),
            (UserRecord.SwitchGameRecord(RecordManager.GameType.RankingBattle_Simul, 3), UserRecord.SwitchGameRecord(0, 7), UserRecord.SwitchGameRecord(0, 12)));
    }
}
