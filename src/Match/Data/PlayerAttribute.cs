/*
 * Derives a player's match values from his card in two ways. GetStat, GetPitchStat and
 * GetAddedPitch calculate on each call, so a change of stamina, position or correction shows at
 * once. The abilities in actorAttrib are instead written by the RefreshAttributes methods and stay
 * as they are until the next refresh. Player calls Init, SetActorAttribute and RefreshAttributes
 * in that order when his figure is put on the field; without a block, only the repertoire is
 * refreshed. The random pickers use the weights in reportPitcher to choose a pitch and its course.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>
/// A player's stats in a match. They are lower if he plays out of position or is tired, or if the match balances the score.
/// His abilities in the play engine and the stats of his pitches are calculated from them.
/// </summary>
public sealed partial class PlayerAttribute
{
    /// <summary>
    /// Courses are numbered from 1: 1 to 9 lie in the strike zone and 10 to 13 outside it. Course 5
    /// is the fallback when none can be drawn.
    /// </summary>
    const int ZoneCourses = 9, Courses = 13, MiddleCourse = 5;

    /// <summary>
    /// The card's detail stat for each kind of pitch stat, indexed by PitchStatType, so that Added
    /// can look up the bonus for a pitch stat.
    /// </summary>
    static readonly PlayerDetailStat[] pitching = [.. Enumerable.Range(0, (int)PitchStatType.Max).Select(static i => Manage.Utility.GetDetailStatByPitchStat((PitchStatType)i))];

    /// <summary>Special abilities, in the order of the kinds of tendency that teach them.</summary>
    static readonly ActorSpecialAttributeType[] specials =
    [
        ActorSpecialAttributeType.D_JumpCatch, ActorSpecialAttributeType.D_DivingCatch, ActorSpecialAttributeType.D_LineDriveCatch,
        ActorSpecialAttributeType.D_HomerunFenceCatch, ActorSpecialAttributeType.D_FoulFenceCatch, ActorSpecialAttributeType.D_BareHandCatch,
        ActorSpecialAttributeType.D_DivingCatchThrow, ActorSpecialAttributeType.D_BareHandThrow, ActorSpecialAttributeType.D_RunningThrow,
        ActorSpecialAttributeType.D_LineDriveCatch,
    ];

    /// <summary>
    /// Runs inside the constructor of Player, after its playerBase is set and before there is an
    /// actor, so only the repertoire can be filled here.
    /// </summary>
    public PlayerAttribute(Player player)
    {
        // The slots must hold objects before Init, which writes into them. Later refreshes
        // overwrite these same objects.
        for (int i = 0; i < pitchValue.Length; i++) (pitchValue[i], addedPitch[i]) = (new PlayerPitchStat(), new PlayerPitchStat());
        this.player = player;
        Init(player);
    }

    public Player player { get; private set; }
    /// <summary>His repertoire; an empty place has pitch 0.</summary>
    public PlayerPitchStat[] pitchValue { get; } = new PlayerPitchStat[(int)PitchType.Max];
    /// <summary>
    /// Stays null for a card that isn't a pitcher. The random pickers then use the first pitch and
    /// the middle course.
    /// </summary>
    public PlayerReportPitcherData? reportPitcher { get; private set; }
    /// <summary>
    /// The play engine's block of abilities. While it is null, the batter, runner and defender
    /// refreshes do nothing.
    /// </summary>
    public ActorAttribute? actorAttrib { get; set; }
    /// <summary>By how much the player is weakened to balance the score. Null if he isn't.</summary>
    public CorrectionScoreBalanceData? correctionData { get; private set; }

    PlayerBase card => player.playerBase;

    /// <summary>
    /// Reloads the pitching report and the repertoire only. The abilities in the play engine need a
    /// call of RefreshAttributes afterwards.
    /// </summary>
    public void Init(Player player)
    {
        this.player = player;
        if (card.isPitcher) reportPitcher = PlayerReportPitcherTBL.GetData(card.playerTID);
        RefreshAttributes_Pitcher();
    }

    /// <summary>
    /// Only stores the block; RefreshAttributes must follow to fill it.
    /// </summary>
    public void SetActorAttribute(ActorAttribute block) => actorAttrib = block;
    public float GetAttrib(ActorAttributeType type) => actorAttrib?.GetAttrib(type) ?? 0;

    // --- Values

    /// <param name="bAI">Whether to include the correction that balances the score.</param>
    public int GetStat(PlayerDetailStat stat, bool bAI)
    {
        // The penalty and the correction are applied before the limit, so a card stat above the
        // maximum can absorb part of them. The correction is added, so a row weakens the player
        // only with negative values: 70 with a penalty of 5 and a correction of -3 gives 62.
        int value = card.GetStat(stat) - GetPositionPenaltyStatValue(stat);
        return GameGlobal.LimitStat(bAI ? value + GetCorrectionScoreBalanceValue(stat) : value);
    }

    /// <summary>
    /// The mean of the two detail stats that make up the stat, each already limited: 71 and 80 give
    /// 75.5. A stat without a pair gets the minimum.
    /// </summary>
    public float GetStat(PlayerStat stat, bool bAI) =>
        StatUnit.Pair(stat) is { } pair ? (GetStat(pair.First, bAI) + GetStat(pair.Second, bAI)) * 0.5f : GameGlobal.minStatusLimit;

    /// <summary>
    /// Read anew each time, because player.position follows the lineup data and the role on the
    /// field.
    /// </summary>
    int PositionPenalty => card.IsPenaltyPosition(player.position) ? GameCommonTBL.GetData(GameCommonType.PositionPenalty_Stat) : 0;

    public int GetPositionPenaltyStatValue(PlayerDetailStat stat) => LineupRules.IsPenaltyStat(stat) ? PositionPenalty : 0;

    /// <summary>
    /// Both detail stats of a pair share one column of the row. Stats not listed here, such as
    /// R_Speed, are never corrected.
    /// </summary>
    public int GetCorrectionScoreBalanceValue(PlayerDetailStat stat) => correctionData is not { } row ? 0 : stat switch
    {
        PlayerDetailStat.B_ContactHit or PlayerDetailStat.B_BatControl => row.b_contact,
        PlayerDetailStat.B_Impact or PlayerDetailStat.B_FollowSwing => row.b_power,
        PlayerDetailStat.R_RunningSense or PlayerDetailStat.R_StealSense => row.r_run,
        PlayerDetailStat.D_Stability or PlayerDetailStat.D_Agility => row.d_defense,
        PlayerDetailStat.D_ThrowPower or PlayerDetailStat.D_ThrowBalance => row.d_throw,
        PlayerDetailStat.P_Mental => row.p_mental,
        _ => 0,
    };

    /// <summary>
    /// True if the card's stat is above the normal maximum. <see cref="GetStat(PlayerDetailStat, bool)"/> never returns more
    /// than that maximum.
    /// </summary>
    public bool IsOverStat(PlayerDetailStat stat) => card.GetStat(stat) > GameGlobal.maxStatusLimit;

    /// <summary>
    /// Measures the card's own stat, before penalties and correction: 0 at the normal maximum or
    /// below, 1 at overStatLimit or above.
    /// </summary>
    public float GetOverStatRatio(PlayerDetailStat stat) =>
        Math.Clamp((card.GetStat(stat) - GameGlobal.maxStatusLimit) / (GameGlobal.overStatLimit - GameGlobal.maxStatusLimit), 0, 1);

    /// <summary>
    /// Turns a percentage from the table into a fraction to add to a multiplier: halfway between a
    /// least value of 2 and a most value of 10 it is 6, which gives 0.06. The test is needed
    /// because a ratio of 0 would still give the least value instead of no bonus.
    /// </summary>
    float OverBonus(PlayerDetailStat stat, OverStatValueData least, OverStatValueData most) =>
        IsOverStat(stat) ? float.Lerp(OverStatValueTBL.GetData(least), OverStatValueTBL.GetData(most), GetOverStatRatio(stat)) * 0.01f : 0;

    // --- Pitches

    public float GetPitchStat(PitchType pitch, PitchStatType statType, bool bAI) =>
        statType < PitchStatType.Max ? GameGlobal.LimitStat((float)(card.GetPitchStat(pitch, statType) + Added(statType, bAI))) : GameGlobal.minStatusLimit;

    /// <summary>
    /// Finds the slot through the card, not through pitchValue as GetPitch does.
    /// </summary>
    public float GetPitchStat(int pitchTID, PitchStatType statType, bool bAI) => GetPitchStat(card.GetPitchType(pitchTID), statType, bAI);

    /// <summary>
    /// What is added to the stats of each of his pitches: his bonuses, minus the losses when he is tired or out of position.
    /// </summary>
    float Added(PitchStatType statType, bool bAI)
    {
        // The result can be negative: a bonus of 6, a stamina loss of 4 and a penalty of 5 give
        // -3. It isn't limited here; callers add the pitch's own stat first and then limit the
        // sum.
        float value = card.GetStat(pitching[(int)statType], card.addStatFlag) - GetReduceStatByStamina(statType) - GetPositionPenaltyPitchStatValue(statType);
        return bAI ? value + GetCorrectionScoreBalancePitchValue(statType) : value;
    }

    /// <summary>Only the player on the mound loses stats by being tired.</summary>
    public float GetReduceStatByStamina(PitchStatType statType)
    {
        // Relies on the order of PitchStatType: kinds after Movement lose nothing.
        if (!player.isPitcher || statType > PitchStatType.Movement) return 0;
        // The table is looked up by whole percent of stamina left: 50 used of 200 leaves 0.75, so
        // row 75. Without a row there is no loss.
        if (PitcherDefineHPTBL.GetData((int)(player.remainStaminaRate * 100)) is not { } row) return 0;
        return statType switch
        {
            PitchStatType.Control => row.reduceControl,
            PitchStatType.BallPower => row.reduceBallPower,
            _ => row.reduceMovement,
        };
    }

    /// <summary>
    /// Unlike GetPositionPenaltyStatValue, this doesn't ask LineupRules; only Velocity_Min is
    /// spared.
    /// </summary>
    public float GetPositionPenaltyPitchStatValue(PitchStatType statType) => statType == PitchStatType.Velocity_Min ? 0 : PositionPenalty;

    public int GetCorrectionScoreBalancePitchValue(PitchStatType statType) => correctionData is not { } row ? 0 : statType switch
    {
        PitchStatType.BallPower => row.p_stuff,
        PitchStatType.Control => row.p_control,
        _ => 0,
    };

    /// <summary>
    /// Kept apart from pitchValue, so that calculating current stats never changes the repertoire
    /// and repeated calls don't pile up bonuses.
    /// </summary>
    readonly PlayerPitchStat[] addedPitch = new PlayerPitchStat[(int)PitchType.Max];

    /// <summary>Returns a pitch with its current stats. The next call for the same slot changes the same object.</summary>
    public PlayerPitchStat? GetAddedPitch(PitchType slot, bool bAI)
    {
        var (own, pitch) = (pitchValue[(int)slot], addedPitch[(int)slot]);
        pitch.pitchTID = own.pitchTID;
        // Fractions are cut off before the limit: 60 with -2.5 added gives 57. An empty slot is
        // calculated too, and its pitchTID stays 0.
        for (int i = 0; i < pitch.stats.Length; i++) pitch.stats[i] = GameGlobal.LimitStat((int)(own.stats[i] + Added((PitchStatType)i, bAI)));
        return pitch;
    }

    /// <summary>
    /// PitchType.Max is what the searches below return for no match, and it gives null here.
    /// </summary>
    public PlayerPitchStat? GetPitch(PitchType slot, bool bAI) => slot < PitchType.Max ? GetAddedPitch(slot, bAI) : null;

    public PlayerPitchStat? GetPitch(int pitchTID, bool bAI)
    {
        if (GetPitchTypeByID(pitchTID) is var slot and < PitchType.Max) return GetAddedPitch(slot, bAI);
        Log.Error($"Not Exist Pitch : {pitchTID}");
        return null;
    }

    public int GetPitchTID(PitchType slot) => slot < PitchType.Max ? pitchValue[(int)slot].pitchTID : 0;

    /// <summary>
    /// Returns PitchType.Max if no slot matches. Since empty slots hold 0, a search for 0 finds the
    /// first empty slot.
    /// </summary>
    public PitchType GetPitchTypeByID(int pitchTID)
    {
        for (int i = 0; i < pitchValue.Length; i++)
            if (pitchValue[i].pitchTID == pitchTID) return (PitchType)i;
        return PitchType.Max;
    }

    public PitchType GetFirstPitchType()
    {
        for (int i = 0; i < pitchValue.Length; i++)
            if (pitchValue[i].isValid) return (PitchType)i;
        return PitchType.Max;
    }

    /// <summary>
    /// Gives 0 if he has no valid pitch, because GetPitchTID turns PitchType.Max into 0.
    /// </summary>
    public int GetFirstPitchTID() => GetPitchTID(GetFirstPitchType());

    // --- What the computer throws, and where

    /// <summary>Picks one of his pitches at random. His favourite pitches are the most likely.</summary>
    public int GetRandomPitchTID()
    {
        if (reportPitcher is not { } report) return GetFirstPitchTID();
        int total = 0;
        for (int i = 0; i < pitchValue.Length; i++)
            if (pitchValue[i].isValid) total += report.pitchWeight[i];
        // Each valid pitch owns a stretch of the total as long as its weight. With weights 50, 30
        // and 20, a draw of 60 passes the first, leaves 10, and picks the second.
        int drawn = Chance.Match.Range(0, total);
        for (int i = 0; i < pitchValue.Length; i++)
        {
            // Must skip the same slots as the sum above, or the draw no longer matches the
            // weights.
            if (!pitchValue[i].isValid) continue;
            if (drawn < report.pitchWeight[i]) return pitchValue[i].pitchTID;
            drawn -= report.pitchWeight[i];
        }
        return GetFirstPitchTID();
    }

    /// <summary>Picks one of the nine parts of the strike zone at random, or one of the four corners outside it.</summary>
    public int GetRandomPitchCourse(bool isStrike)
    {
        if (reportPitcher is not { } report) return MiddleCourse;
        // The weights are indexed by the course number itself, so both ends of the range are
        // included.
        var (first, last) = isStrike ? (1, ZoneCourses) : (ZoneCourses + 1, Courses);
        int total = 0;
        for (int course = first; course <= last; course++) total += report.courseWeight[course];
        int drawn = Chance.Match.Range(0, total);
        for (int course = first; course <= last; course++)
        {
            // With corner weights 10, 10, 20 and 10, a draw of 25 drops to 15, then to 5, and
            // picks course 12.
            if (drawn < report.courseWeight[course]) return course;
            drawn -= report.courseWeight[course];
        }
        return MiddleCourse;
    }

    /// <summary>
    /// Each overload settles one choice and passes it on: strike or ball, then the course, then the
    /// point for that course and control.
    /// </summary>
    public Vector2 GetRandomPitchPos(float P_Control) => GetRandomPitchPos(MatchUtility.IsAIStrikePitching(), P_Control);
    public Vector2 GetRandomPitchPos(bool isStrike, float P_Control) => GetRandomPitchPos(GetRandomPitchCourse(isStrike), P_Control);
    public Vector2 GetRandomPitchPos(int course, float P_Control) => MatchUtility.GetPitchPos(course, P_Control);

    // --- Abilities in the play engine

    public void RefreshAttributes(CorrectionScoreBalanceData? correction)
    {
        // Must be stored before the refresh, which reads it to decide whether to include the
        // correction. Null removes the correction.
        correctionData = correction;
        RefreshAttributes();
    }

    public void RefreshAttributes()
    {
        bool bAI = correctionData != null;
        RefreshAttributes_Batter(bAI);
        RefreshAttributes_Runner(bAI);
        // Takes no flag because the repertoire is copied uncorrected; Added applies the correction
        // when a pitch is read.
        RefreshAttributes_Pitcher();
        RefreshAttributes_Defender(bAI);
    }

    float Ratio(PlayerDetailStat stat, bool bAI) => MatchUtility.Ratio_Stat(GetStat(stat, bAI));

    void Set(float ratio, params ReadOnlySpan<ActorAttributeType> types) => Set(ratio, 1, types);

    /// <summary>
    /// Callers must have checked that actorAttrib isn't null.
    /// </summary>
    void Set(float ratio, float multiplier, params ReadOnlySpan<ActorAttributeType> types)
    {
        foreach (var type in types) actorAttrib!.SetAttrib(type, ratio, multiplier);
    }

    public void RefreshAttributes_Batter(bool bAI)
    {
        if (actorAttrib != null) Set(Ratio(PlayerDetailStat.B_BatControl, bAI), ActorAttributeType.B_ChaseAccelRate);
    }

    public void RefreshAttributes_Runner(bool bAI)
    {
        if (actorAttrib == null) return;
        float speed = Ratio(PlayerDetailStat.R_Speed, bAI);
        // GetStat cuts both senses off at the maximum, so anything above it counts only here, as
        // extra running speed. Bonuses of 0.03 and 0.02 give a multiplier of 1.05.
        float faster = 1 + OverBonus(PlayerDetailStat.R_RunningSense, OverStatValueData.Stat_Over_BaseRun_101, OverStatValueData.Stat_Over_BaseRun_200)
            + OverBonus(PlayerDetailStat.R_StealSense, OverStatValueData.Stat_Over_Stealbase_101, OverStatValueData.Stat_Over_Stealbase_200);
        Set(speed, faster, ActorAttributeType.R_Default_Speed);
        // The sliding judgements use the plain speed ratio, without the bonus for stats above the
        // maximum.
        Set(speed, ActorAttributeType.R_Default_SlidingJudge, ActorAttributeType.R_Default_StealBase_SlidingJudge);
        Set(Ratio(PlayerDetailStat.R_RunningSense, bAI),
            ActorAttributeType.R_AddRun_Spurt, ActorAttributeType.R_AddRun_Normal, ActorAttributeType.R_AddRun_Giveup,
            ActorAttributeType.R_AddTime_Groundball, ActorAttributeType.R_AddTime_Flyball, ActorAttributeType.R_AddDist_Halfway,
            ActorAttributeType.R_AddDist_Lead, ActorAttributeType.R_AddRatio_CurvedMove, ActorAttributeType.R_AddStat_RunSense);
        Set(Ratio(PlayerDetailStat.R_StealSense, bAI),
            ActorAttributeType.R_AddStat_Steal_Judge_Delay, ActorAttributeType.R_AddStat_Steal_Return_Percentage,
            ActorAttributeType.R_AddStat_Steal_ReverseReturn_Delay, ActorAttributeType.R_AddStat_Steal_Return_Delay,
            ActorAttributeType.R_AddStat_Steal_Accel_Length, ActorAttributeType.R_AddStat_Steal_DelayTime, ActorAttributeType.R_Hold_Out_Percentage);
    }

    /// <summary>Copies the repertoire from the card.</summary>
    public void RefreshAttributes_Pitcher()
    {
        // Bonuses and losses must stay out of these values, since GetAddedPitch adds them on each
        // call and they would count twice.
        for (int i = 0; i < pitchValue.Length; i++)
        {
            var pitch = pitchValue[i];
            pitch.pitchTID = card.GetPitchTID((PitchType)i);
            for (int stat = 0; stat < pitch.stats.Length; stat++) pitch.stats[stat] = card.GetPitchStat((PitchType)i, (PitchStatType)stat);
        }
    }

    public void RefreshAttributes_Defender(bool bAI)
    {
        if (actorAttrib is not { } block) return;
        // Position stats are percentages, so 80 becomes 0.8. The value depends on where he plays
        // now, so a change of position needs a new refresh.
        block.SetPositionStat(ActorAttributeType.D_Position, card.GetPositionStat(player.position) * 0.01f);
        // Set for every player, whatever his position, and used again below for the throw against
        // a steal.
        float catcher = card.GetPositionStat(PlayerPosition.C) * 0.01f;
        block.SetPositionStat(ActorAttributeType.C_Position, catcher);

        float stability = Ratio(PlayerDetailStat.D_Stability, bAI), agility = Ratio(PlayerDetailStat.D_Agility, bAI);
        // As with the runner, stats above the maximum act only through a multiplier, here on the
        // speeds. The other abilities get the limited ratio alone.
        Set(stability, 1 + OverBonus(PlayerDetailStat.D_Stability, OverStatValueData.Stat_Over_Stability_101, OverStatValueData.Stat_Over_Stability_200),
            ActorAttributeType.Safe_Zone_Speed);
        Set(agility, 1 + OverBonus(PlayerDetailStat.D_Agility, OverStatValueData.Stat_Over_Agility_101, OverStatValueData.Stat_Over_Agility_200),
            ActorAttributeType.Tough_Zone_Speed, ActorAttributeType.Dynamic_Zone_Speed);
        Set(stability,
            ActorAttributeType.Safe_Zone_Start_Speed, ActorAttributeType.Linedrive_Chance, ActorAttributeType.Fence_Play_Delay,
            ActorAttributeType.EasyCatch_Fumble_Probability, ActorAttributeType.Outfielder_Diving_Fail_Prob, ActorAttributeType.Catcher_Block_Probability);
        Set(agility,
            ActorAttributeType.Tough_Zone_Start_Speed, ActorAttributeType.Dynamic_Zone_Start_Speed, ActorAttributeType.Full_Speed_Reach_Dist,
            ActorAttributeType.Tough_Zone_Chance, ActorAttributeType.Dynamic_Zone_Chance);

        float balance = Ratio(PlayerDetailStat.D_ThrowBalance, bAI);
        Set(Ratio(PlayerDetailStat.D_ThrowPower, bAI),
            1 + OverBonus(PlayerDetailStat.D_ThrowPower, OverStatValueData.Stat_Over_ThrowSpeed_101, OverStatValueData.Stat_Over_ThrowSpeed_200),
            ActorAttributeType.Base_Throw_Speed_KPH);
        Set(balance, 1 + OverBonus(PlayerDetailStat.D_ThrowBalance, OverStatValueData.Stat_Over_Balance_101, OverStatValueData.Stat_Over_Balance_200),
            ActorAttributeType.Throw_Front_Speed_Rate, ActorAttributeType.Throw_Back_Speed_Rate,
            ActorAttributeType.Throw_ForeHand_Speed_Rate, ActorAttributeType.Throw_BackHand_Speed_Rate);
        Set(balance,
            ActorAttributeType.Throw_Speed_Deviation, ActorAttributeType.Throw_TwoStep_Motion_Probability, ActorAttributeType.Throw_CancelDelay_Probability,
            ActorAttributeType.Outfielder_Throw_OffTarget_Prob, ActorAttributeType.Throw_Juggle_Probability, ActorAttributeType.Throw_Wide_Probability);
        // Comes from his stat as a catcher, not from his throwing stats.
        Set(catcher, ActorAttributeType.Catcher_Steal_Throw_Delay);

        for (int i = 0; i < card.mechanismTendency.GetCount(); i++)
        {
            // The distance from M_JumpCatch is the index in specials, so both orders must agree:
            // the tendency right after it gives 1, the diving catch.
            int kind = card.mechanismTendency.GetTendencyByIndex(i) - TendencyType.M_JumpCatch;
            // As uint, a negative kind becomes huge, so one comparison rejects tendencies on both
            // sides of the range. The second test keeps repeated refreshes, and the line drive
            // catch that is listed twice, from adding an ability again. Nothing here removes an
            // ability.
            if ((uint)kind < (uint)specials.Length && !block.HasSpecialAttrib(specials[kind])) block.AddSpecialAttrib(specials[kind]);
        }
        // Raised last, when the defensive values above are all in the block.
        block.SetIsDefenseRefresh(true);
    }
}
