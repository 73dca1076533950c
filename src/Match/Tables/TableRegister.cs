/*
 * Fills the list of TableManager with the game's tables, one method for each group, without
 * reading a file. Each list goes to the private Register, which passes the tables one by one to
 * TableManager.Inst. The files are read when TableManager.Initialize walks that list from the
 * front, so the groups have to be registered before it, and the order of calls and of lines is the
 * order of loading. TableManager.Destroy empties the list, so a load after it needs these methods
 * again. No table stands in two groups.
 */
namespace Ballclub;

/// <summary>The data tables that the game loads at its start, in groups. They are loaded in the order in which they are listed.</summary>
public static class TableRegister
{
    /// <summary>All tables that a match reads. They are loaded first, because a match can be started without a login.</summary>
    public static void OnMatchTBLs() => Register(
        BallDataTBL.Inst,
        TeamGroupTBL.Inst,
        TeamResourceTBL.Inst,
        TeamColorTBL.Inst,
        TeamUniformTBL.Inst,
        UniformListTBL.Inst,
        TeamDivisionTBL.Inst,
        TeamListTBL.Inst,
        PatchListTBL.Inst,
        PlayerTBL.Inst,
        PlayerBallStatTBL.Inst,
        PlayerBaseRecordTBL.Inst,
        PlayerStatTBL.Inst,
        PlayerPositionTBL.Inst,
        PlayerReportBatterTBL.Inst,
        PlayerReportPitcherTBL.Inst,
        PlayerDefinePitchTBL.Inst,
        PlayerDefinePitchGradeTBL.Inst,
        PlayerDefineOverallValueTBL.Inst,
        PlayerDefineMainPositionTBL.Inst,
        PlayerDefinePositionGradeTBL.Inst,
        PlayerDefineEmblemTBL.Inst,
        PartsItemTBL.Inst,
        PitcherDefineMentalTBL.Inst,
        PitcherDefineControlTBL.Inst,
        PitcherDefineHPTBL.Inst,
        PitcherDefineArrowCountTBL.Inst,
        DefaultCommonTBL.Inst,
        ConditionBuffTBL.Inst,
        CorrectionStatValueTBL.Inst,
        CorrectionStatVSTBL.Inst,
        DefaultPitcherTBL.Inst,
        AddPitcherTBL.Inst,
        DefaultBatterTBL.Inst,
        AddBatterTBL.Inst,
        DefaultDefenderTBL.Inst,
        AddDefenderTBL.Inst,
        AISimulationDataTBL.Inst,
        AIDefenseConstTBL.Inst,
        AIPlayerChangeConstTBL.Inst,
        AIBatterChangeConstTBL.Inst,
        AIRunnerChangeConstTBL.Inst,
        AIDefenseChangeConstTBL.Inst,
        DefenseFormationTBL.Inst,
        AutoDefenseFormationTBL.Inst,
        AIRunnerConditionTBL.Inst,
        AIBuntConditionTBL.Inst,
        AISituationTBL.Inst,
        RunnerMotionConstTBL.Inst,
        DefaultRunnerConstTBL.Inst,
        AddRunnerConstTBL.Inst,
        PlayerScaleTBL.Inst,
        AIPitcherPlayTBL.Inst,
        AIBatterPlayTBL.Inst,
        AIRunnerTBL.Inst,
        CameraDataTBL.Inst,
        CameraTraceTBL.Inst,
        IngameCommonTBL.Inst,
        GameConfigTBL.Inst,
        PatternHitTBL.Inst,
        GameSpeedTBL.Inst,
        IngameDirectionInfoTBL.Inst,
        SoundGroupTBL.Inst,
        SoundListTBL.Inst,
        CommentatorTBL.Inst,
        CommentatorListTBL.Inst,
        PlayTypeSettingTBL.Inst,
        WeatherSettingTBL.Inst,
        TimeSettingTBL.Inst,
        ShaderPropertyTBL.Inst,
        InGameColorTBL.Inst,
        PartsColorTBL.Inst,
        StadiumConfigTBL.Inst,
        StadiumTBL.Inst,
        IngameDirectionConstTBL.Inst,
        IngameDirectionConditionTBL.Inst,
        ShaderTBL.Inst,
        PlayerPartsTBL.Inst,
        TeamPartsTBL.Inst,
        PlayerSkinResourceTBL.Inst,
        SliceBattedBallTBL.Inst,
        DHitCatchMotion_Easy_GroundTBL.Inst,
        DHitCatchMotion_Easy_High_FlyTBL.Inst,
        DHitCatchMotion_Easy_WaistTBL.Inst,
        DHitCatchMotion_Easy_HeightTBL.Inst,
        DHitCatchMotion_SafeFast_GroundTBL.Inst,
        DHitCatchMotion_SafeFast_WaistTBL.Inst,
        DHitCatchMotion_SafeFast_HeightTBL.Inst,
        DHitCatchMotion_Tough_GroundTBL.Inst,
        DHitCatchMotion_Tough_WaistTBL.Inst,
        DHitCatchMotion_Tough_HeightTBL.Inst,
        DHitCatchMotion_Dynamic_GroundTBL.Inst,
        DHitCatchMotion_Fence_PlayTBL.Inst,
        DHitCatchMotion_Line_DriveTBL.Inst,
        DHitCatchMotionInfoTBL.Inst,
        DThrowMotionConditionTBL.Inst,
        DThrowMotionInfoTBL.Inst,
        DThrowCatchMotionConditionTBL.Inst,
        DThrowCatchMotionInfoTBL.Inst,
        DTagCastMotionConditionTBL.Inst,
        DTagCastMotionInfoTBL.Inst,
        RunPathTBL.Inst,
        BallPhysicsConstantsTBL.Inst,
        HitCameraMovementTBL.Inst,
        PartsPrefabTBL.Inst,
        PartsRenderTextureTBL.Inst,
        PartsSettingTBL.Inst,
        PartsSkinTextureTBL.Inst,
        BatterConstTBL.Inst,
        OffenseConstTBL.Inst,
        RunnerReachMotionTBL.Inst,
        RunnerEventMotionTBL.Inst,
        Default_Motion_ReplaceTBL.Inst,
        BatterDefineContactSizeTBL.Inst,
        BatterDefineContactSpeedTBL.Inst,
        PitcherPitchSpeedTBL.Inst,
        CorrectionScoreConfirmTBL.Inst,
        CorrectionScoreBalanceTBL.Inst,
        OverStatValueTBL.Inst,
        CoachObjectTBL.Inst,
        AiPitcherChangeTBL.Inst,
        AiPitcherChangeDefineTBL.Inst,
        AiPitcherChangeConditionTBL.Inst,
        AiBatterChangeTBL.Inst,
        AiBatterChangeDefineTBL.Inst,
        AIBatterChangeConditionTBL.Inst);

    /// <summary>
    /// ContentsColorTBL must be loaded before ColorRegister.Initialize runs, because that method
    /// copies the rows that are there at that moment. Copied from an empty table, the register
    /// holds no colours and ColorRegister.GetColor gives white.
    /// </summary>
    public static void OnCommonTBLs() => Register(
        ContentsColorTBL.Inst,
        ContentsShadowTBL.Inst,
        ContentsGradientTBL.Inst,
        ContentsOutLineTBL.Inst,
        StringTBL.Inst,
        StringPlayerTBL.Inst,
        StringTipTBL.Inst,
        CommonSlangTBL.Inst,
        ServerAlertStringTBL.Inst,
        PacketErrorStringTBL.Inst,
        CommonMoneyTypeTBL.Inst,
        GameCommonTBL.Inst,
        PvpConfigTBL.Inst,
        TutorialTBL.Inst,
        TutorialStepTBL.Inst);

    /// <summary>
    /// If these are registered after TableManager.Initialize has run, they stay unread until its
    /// next call, which empties and loads the whole list again, not only the new entries.
    /// </summary>
    public static void OnAccountTBLs() => Register(
        MailBoxTBL.Inst,
        AchievementStepTBL.Inst,
        AchievementListTBL.Inst,
        AchievementDefineCategoryTBL.Inst,
        MissionTBL.Inst,
        MissionPointTBL.Inst,
        MissionRecordDateTBL.Inst,
        EventTBL.Inst,
        EventExchangeTBL.Inst,
        EventAttendanceTBL.Inst);

    /// <summary>
    /// TeamCreateListTBL belongs to this group, but TeamCreateLineupTBL is in OnPlayerTBLs and
    /// SeasonTeamCreateTBL in OnSeasonTBLs.
    /// </summary>
    public static void OnTeamManagementTBLs() => Register(
        TeamLevelTBL.Inst,
        TeamBadgeTBL.Inst,
        TeamUpgradeTBL.Inst,
        TeamCreateListTBL.Inst,
        CombineDefinePointTBL.Inst,
        CombineRewardLevelTBL.Inst,
        CombineDefineStringTBL.Inst,
        CombinePlayerKindBuffTBL.Inst,
        CombinePlayerRewardTBL.Inst,
        CombinePointGroupTBL.Inst);

    /// <summary>
    /// A table whose Initialize returns false is only counted and logged by TableManager, and the
    /// tables after it still load.
    /// </summary>
    public static void OnTeamBuffTBLs() => Register(
        TeamDeckTBL.Inst,
        TeamBuffCardKindTBL.Inst,
        TeamBuffTBL.Inst);

    /// <summary>
    /// A single table still goes through the params call, as a span of length 1, so another one
    /// needs just one more line here.
    /// </summary>
    public static void OnItemTBLs() => Register(
        ItemTBL.Inst);

    /// <summary>
    /// An exception while a table loads, such as the TableFault for a repeated key, isn't caught in
    /// TableManager.Initialize, so the tables further down the list aren't reached in that load.
    /// </summary>
    public static void OnShopTBLs() => Register(
        MonthlyShopTBL.Inst,
        VIPLevelTBL.Inst,
        MissionShopTBL.Inst,
        IAPProductTBL.Inst);

    /// <summary>
    /// The PlayerDefine tables are split: those for pitch, overall value, main position, position
    /// grade and emblem are in OnMatchTBLs, the others here. Look in both lists before adding one.
    /// </summary>
    public static void OnPlayerTBLs() => Register(
        PlayerDefineKindTBL.Inst,
        PlayerDefineLineupPositionTBL.Inst,
        TeamCreateLineupTBL.Inst,
        PlayerLevelupExpTBL.Inst,
        PlayerDefineLevelTBL.Inst,
        PlayerSkillTBL.Inst,
        PlayerEnchantTBL.Inst,
        PlayerDefineEnchantTBL.Inst,
        TendencyDefineTBL.Inst,
        TendencyListTBL.Inst,
        TendencyResetTBL.Inst,
        StuffListTBL.Inst,
        StuffSetItemTBL.Inst,
        StuffMakingTBL.Inst,
        StuffRemoveTBL.Inst,
        SkillListTBL.Inst,
        SkillConditionTBL.Inst,
        SkillEffectTBL.Inst,
        PlayerDefineRatingTBL.Inst);

    public static void OnAiPlayerTBLs() => Register(
        AiPlayerTBL.Inst,
        AiTeamTBL.Inst,
        AiStuffSetTBL.Inst);

    /// <summary>The main menu has no tables of its own.</summary>
    public static void OnMainMenuTBLs() { }

    /// <summary>
    /// Classes based on Table or LevelTable take their file name from the class name without TBL,
    /// unless a Table class overrides it, so renaming a class can change the file that is opened.
    /// </summary>
    public static void OnSeasonTBLs() => Register(
        SeasonDefineDifficultTBL.Inst,
        SeasonTeamCreateTBL.Inst,
        SeasonTrophyRewardTBL.Inst,
        SeasonDifficultClearTBL.Inst,
        SeasonDifficultTeamTBL.Inst,
        PostSeasonScheduleTBL.Inst,
        PostSeasonSeedTBL.Inst,
        PostSeasonRuleTBL.Inst);

    public static void OnCampaignTBLs() => Register(
        CampaignChapterTBL.Inst,
        CampaignStageTBL.Inst,
        CampaignStageTypeDefineTBL.Inst,
        CampaignStageSettingTBL.Inst,
        CampaignStageRewardTBL.Inst);

    public static void OnPvpMatchTBLs() => Register(
        PvpRewardTeamRankTBL.Inst,
        PvpRewardUserRankTBL.Inst);

    /// <summary>
    /// The arguments are evaluated before the call, so every Inst of a group has been fetched
    /// before the first table is registered. If fetching one throws, none of the group is added.
    /// </summary>
    static void Register(params ReadOnlySpan<ITable> tables)
    {
        // The result is ignored. A table that is already listed is logged by TableManager and
        // keeps its first place: registering A, B, A gives the list A, B, and A loads once. A null
        // is skipped without a log.
        foreach (var table in tables) TableManager.Inst.Register(table);
    }
}
