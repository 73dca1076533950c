/*
 * Numbers the camera shots, their movements and their levels, which CameraData reads from its rows
 * as type, action and level. A member without a written number gets the one after its neighbour,
 * so putting one in the middle shifts those behind it, up to the next written number. Levels are
 * compared by size: a camera at _01 uses shots of _00 and _01 but not of _02. _All is the same
 * value as _02, so it lets in all three.
 */
namespace Ballclub;

/// <summary>The camera shots in a match. Add a new one at the end, as players' files contain the number of their favourite view.</summary>
public enum CameraType
{
    /// <summary>
    /// None is 0, the type of a row that hasn't been read yet, and CameraData.isValid is false for
    /// it.
    /// </summary>
    None, BatterCameraL, BatterCameraR, TurnEndCamera, SingleAIPlayCamera, GameStart_Wait_01, GameStart_Wait_02,
    GameStart_Wait_03, GameStart, GameStart_Att, GameStart_Def, GameStart_Wait_Single, Pitcher_come_R, Pitcher_come_L,
    Pitcher_come_R_throw, Pitcher_come_L_throw, Batter_come_R, Batter_come_L, Pitcher_come_equip_R,
    Pitcher_come_equip_L, Batter_come_equip_R, Batter_come_equip_L, Batter_View_01, Batter_View_02, Batter_View_03,
    Pitcher_View_01, Pitcher_View_02, Pitcher_View_03, Pitcher_View_04, ChangeInning_01, ChangeInning_02,
    ChangeInning_03, ChangeInning_04, ChangeInning, Foul_Att_01, Foul_Att_02, Foul_Att_03, BigHomeRun_R_01,
    BigHomeRun_R_02, BigHomeRun_R_03, BigHomeRun_L_01, BigHomeRun_L_02, BigHomeRun_L_03, HomeRun_R, HomeRun_L,
    HomeRun_base1, HomeRun_base2, HomeRun_base3, HomeRun_HomeIn_Normal, HomeRun_HomeIn_Joy, HomeRun_Score1,
    HomeRun_Score2, HomeRun_Score3, HomeRun_Score4, HomeRun_Out_Batter, HomeRun_Out_Pitcher, HomeRun_P, TraceCamera_01,
    TraceCamera_02, TraceCamera_03, TraceCamera_04, TraceCamera_05, BatterLinkCamera_R, BatterLinkCamera_L,
    Contend_base1, Contend_home, HitbyPitch, B_HitbyPitch_R, B_HitbyPitch_L, BaseonBall, B_BaseonBall_R, B_BaseonBall_L,
    Check_base1, Check_base2_Att, Check_base2_Def, Check_base3, Steal_Att_02, Steal_Att_03, Steal_Def_02, Steal_Def_03,
    GameEnd_Draw_R, GameEnd_Draw_L, GameEnd_Win_Normal, GameEnd_Win_Normal_L, GameEnd_Win_Normal_R,
    GameEnd_Win_Important, GameEnd_Win_Infield_Normal, GameEnd, B_Looking_SO_R, B_Looking_SO_L, B_Swing_SO_R,
    /// <summary>
    /// CameraData names runs of shots by their first and last member, so the order matters there
    /// too: P_Strikeout_InningChange_Normal_R..Batter_score_03 goes from 96 to 103 and has
    /// P_warning in it.
    /// </summary>
    B_Swing_SO_L, P_SO_R, P_SO_L, P_SO_Change_R, P_SO_Change_L, P_Strikeout_InningChange_Normal_R,
    P_Strikeout_InningChange_Normal_L, P_Strikeout_InningChange_Angry_R, P_Strikeout_InningChange_Angry_L, P_warning,
    Batter_score_01, Batter_score_02, Batter_score_03, Change_Pitcher_R, Change_Pitcher_L, Change_Defence,
    Change_Batter, Change_Runner, BehindCatch_Catcher, IntentionalWalk, IntentionalWalk_R, IntentionalWalk_L,
    AutoPlayCamera_01, AutoPlayCamera_02, AutoPlayCamera_03, AutoPlayCamera_04, AutoPlayCamera_05, AutoPlayCamera_06,
    AutoPlayCamera_07, AutoPlayCamera_08, AutoPlayCamera_09, AutoPlayCamera_10, AutoPlayCamera_End,
    GameEnd_Good_Bye_Hit_Runner, GameEnd_Good_Bye_Hit_Ceremony, GameEnd_Good_Bye_BaseRunning,
    GameEnd_Good_Bye_Homerun_Runner, GameEnd_Good_Bye_Homerun_TeamRunner, GameEnd_Good_Bye_Homerun_HomeIn_Ceremony,
    GameEnd_Win_Team_HighFive_Normal, GameEnd_Win_Team_Greeting_Normal, Pitcher_come_R_01, Pitcher_come_R_02,
    Pitcher_come_R_03, Pitcher_come_R_04, Pitcher_come_R_05, Pitcher_come_R_06, Pitcher_come_R_07, Pitcher_come_R_08,
    Pitcher_come_R_09, Pitcher_come_L_01, Pitcher_come_L_02, Pitcher_come_L_03, Pitcher_come_L_04, Pitcher_come_L_05,
    Pitcher_come_L_06, Pitcher_come_L_07, Pitcher_come_L_08, Pitcher_come_L_09, Batter_come_R_01, Batter_come_R_02,
    Batter_come_R_03, Batter_come_R_04, Batter_come_R_05, Batter_come_R_06, Batter_come_R_07, Batter_come_R_08,
    Batter_come_R_09, Batter_come_R_10, Batter_come_R_11, Batter_come_R_12, Batter_come_R_13, Batter_come_R_14,
    Batter_come_R_15, Batter_come_L_01, Batter_come_L_02, Batter_come_L_03, Batter_come_L_04, Batter_come_L_05,
    Batter_come_L_06, Batter_come_L_07, Batter_come_L_08, Batter_come_L_09, Batter_come_L_10, Batter_come_L_11,
    Batter_come_L_12, Batter_come_L_13, Batter_come_L_14, Batter_come_L_15, Wild_Pitch_Defense, Steal_Defense,
    Pitcher_ZoomInCam_R, Pitcher_ZoomInCam_L, Pitcher_Release_Cam, Special_Batter_Routine, Special_Pitcher_Routine,
    Special_Batter_Batflip, Special_Batter_Ceremony, Special_Batter_SwingOut, DisplayCamera_QDL, DisplayCamera_ORU,
    DisplayCamera_SOVR, DisplayCamera_MARV, DisplayCamera_TEL,
    /// <summary>
    /// DisplayCamera_TEL is 194, so 195 to 219 are free, and a shot added just before NotOut leaves
    /// NotOut at 220. Max is 221, one above the highest number, but not the count of the shots,
    /// because of that gap.
    /// </summary>
    NotOut = 220, Max
}

/// <summary>How the camera moves during a shot.</summary>
public enum CameraActionType
{
    /// <summary>
    /// There are no gaps here, so Max is 8, the number of movements before it. NotOut is 7 here but
    /// 220 in CameraType, so the numbers of the two enums can't be exchanged.
    /// </summary>
    None, TraceTarget, TraceHit, TraceHomerun, BatterLink, WildPitch, StealDefense, NotOut, Max
}

/// <summary>A shot is only used if its level isn't higher than that of the camera.</summary>
public enum CameraLevel { _00, _01, _02, _All = _02 }
