namespace Ballclub;

/// <summary>The staged scenes of a match; L and R are the hand of the player shown.</summary>
public enum IngameDirectionType
{
    None, Default, Wait_01, Wait_02, Wait_03, Start, Lineup_Att_L, Lineup_Att_R, Lineup_Def, PitcherAdmission_L,
    PitcherAdmission_R, BatterAdmission_L, BatterAdmission_R, PitcherAdmissionEquip_L, PitcherAdmissionEquip_R,
    BatterAdmissionEquip_L, BatterAdmissionEquip_R, IntentionalWalk_L, IntentionalWalk_R, Homerun_L, Homerun_R,
    HomerunTrace_L_01, HomerunTrace_L_02, HomerunTrace_L_03, HomerunTrace_R_01, HomerunTrace_R_02, HomerunTrace_R_03,
    HitByPitch_L, HitByPitch_R, Balls_L, Balls_R, ThrowEnd_Steal3B_Att, ThrowEnd_Steal3B_Def, ThrowEnd_Steal2B_Att,
    ThrowEnd_Steal2B_Def, Looking_StrikeOut_L, Looking_StrikeOut_R, StrikeOut_L, StrikeOut_R, StrikeOut_Change_L,
    StrikeOut_Change_R, StrikeOut_Pitcher_L, StrikeOut_Pitcher_R, Hold_1B, Hold_2B_Att, Hold_2B_Def, Hold_3B,
    ChangeInning, ChangePitcher_L, ChangePitcher_R, ChangeCatcher, ChangeDefender, ChangeBatter_L, ChangeBatter_R,
    ChangeRunner, ChangePitcherEquip_L, ChangePitcherEquip_R, ChangeBatterEquip_L, ChangeBatterEquip_R, GameEnd,
    HomeRun_base1, HomeRun_base2, HomeRun_base3, HomeRun_Score1, HomeRun_Score2, HomeRun_Score3, HomeRun_Score4,
    BehindCatch, BatterLink_L, BatterLink_R, Contend_base1, Contend_home, AirView, Draw_L_Pitcher, Draw_R_Pitcher,
    Defense_Win_P_C_Ceremony_L, Defense_Win_P_C_Ceremony_R, Defense_Win_Infield_Ceremony, Defense_Win_HighFive,
    Defense_Win_Greeting, Goodbye_Hit_Team_Run, Goodbye_Hit_Team_Ceremony, Goodbye_Homerun_Runner,
    Goodbye_Homerun_Base2, Goodbye_Homerun_Team_Runner, Goodbye_Homerun_Team_Ceremony, Goodbye_BaseRunning_Ceremony, Max
}

public enum DirectionPlayerPartsType { Default, GameEnd }

/// <summary>Where a player is placed for a scene.</summary>
public enum DirectionSetPositionType { Default, Base1, Base2, Base3, BaseH, Mound }

/// <summary>The people whom a staged scene can show. Source/Directions.csv has these names, the finished table the numbers.</summary>
public enum SceneTarget
{
    nobody = 0,
    /// <summary>The same two players as pitcher and catcher below.</summary>
    pitcherToo = 11, catcherToo,
    /// <summary>The player at the plate, then the runner and the fielder whom the match names.</summary>
    batter, runner, fielder,
    ball = 99,
    pitcher = 101, catcher, first, second, third, @short, left, centre, right,
    otherPitcher = 201,
    /// <summary>The players who bat before or after him.</summary>
    lastBatter, before1, before2, before3, before4, next4, next3, next2, next1,
}

/// <summary>
/// A part of a staged scene: who is shown, what he does, and when the scene fits. Rows with the same scene and link are played together.
/// </summary>
public sealed class IngameDirectionConditionData : IRow
{
    public const int conditionCount = 3;
    /// <summary>The valid numbers of <see cref="SceneTarget"/>.</summary>
    const string Persons = "0 11..15 99 101..109 201..210";

    [Asked<IngameDirectionType>(Except = "None Default HomerunTrace_L_02..HomerunTrace_L_03 HomerunTrace_R_02..HomerunTrace_R_03 BehindCatch..BatterLink_R "
        + "AirView Goodbye_Homerun_Base2")]
    public IngameDirectionType type;
    /// <summary>The number of the group. A group below 0 is played before the one that was picked at random.</summary>
    public int directionLink;
    /// <summary>0 for any ballpark.</summary>
    [RefersTo<StadiumData>(Or = "..0")] public int stadium;
    /// <summary>A <see cref="CameraType"/>. If the text has fewer than two characters, the camera stays as it is.</summary>
    public string camType = "";
    [Valid(Persons)] public int camTarget;
    [Valid("0..30")] public float directionTime;
    /// <summary>Removes everybody else from the field first.</summary>
    public bool SetAllInactive;
    [Valid(Persons)] public int motionPlayer;
    public DirectionPlayerPartsType partsType;
    public string motion = "";
    public DirectionSetPositionType SetPositionType;
    [RefersTo<AISituationData>(Or = "..0")] public int situationID;
    [Valid("0..4")] public readonly int[] condition = new int[conditionCount];
    public readonly int[] conditionValue = new int[conditionCount];
    /// <summary>The scene that follows this one.</summary>
    public IngameDirectionType nextDirection;
    /// <summary>Weight of the group; its first row counts.</summary>
    [Valid("0..100")] public int probability;

    public void Read(ref Cells cells)
    {
        type = cells.Enum<IngameDirectionType>();
        directionLink = cells.Int();
        stadium = cells.Int();
        camType = cells.Text();
        camTarget = cells.Int();
        directionTime = cells.Float();
        SetAllInactive = cells.Flag();
        motionPlayer = cells.Int();
        partsType = cells.Enum<DirectionPlayerPartsType>();
        motion = cells.Text();
        SetPositionType = cells.Enum<DirectionSetPositionType>();
        situationID = cells.Int();
        for (int i = 0; i < conditionCount; i++) (condition[i], conditionValue[i]) = (cells.Int(), cells.Int());
        nextDirection = cells.EnumOr(IngameDirectionType.None);
        probability = cells.Int();
    }
}

/// <summary>The presentations that the player can skip.</summary>
public enum IngameDirectionInfo
{
    Direction_StadiumInfo_Time = 1, Direction_TeamInfo_Time, Direction_PitcherAdmission_Time,
    Direction_BatterAdmission_Time, Direction_Homerun_Time, Direction_Score_Time, Direction_ChangeInning_Time,
    Direction_ChangePlayer_Time, Direction_Pause_Time, Direction_GameEnd_Time, Direction_GameExit_Time, Max
}

/// <summary>How long a presentation lasts, and after how many seconds it can be skipped.</summary>
public sealed class IngameDirectionInfoData : IKeyedRow
{
    [Valid("1..11", Each = true), Unique] public int TID;
    [Valid("1..")] public int playTime;
    [Valid("0.."), AtMost(nameof(playTime))] public int skipDelayTime;
    public bool isPersonalSkip;

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        cells.Skip();
        playTime = cells.Int();
        skipDelayTime = cells.Int();
        isPersonalSkip = cells.Int() > 0;
    }
}

public enum eIngameDirectionConst
{
    CAMERA_VIEWRATE_STRIKEOUT_BATTER_MYTEAM, CAMERA_VIEWRATE_STRIKEOUT_PITCHER_MYTEAM, Max
}
