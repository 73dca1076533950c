namespace Ballclub;

/// <summary>The slots of the main screen manager. Open screens receive the back key in this order.</summary>
public enum UI
{
    // Bars and the common popups
    UIToolTip, MainTopUI, MainBottomUI, BroadcastUI, LongTouch, AlarmBoxUI, Waiting, ToastUI, MessageBox,
    MessageUI, NetworkUI, NetworkFailUI, NotAvailableUI, NewVersionUI, MaintenanceUI, FPS, TutorialUI, TimerBox,
    MessageNotiUI, MessageCostBoxUI,

    // Windows
    MissionNoticeUI, MoneyEffectBoxUI, ResultStuffMakingBoxUI, TeamLevelUpFxBoxUI, VIPLevelUpBoxUI,
    PlayerCombineSelectBoxUI, AttendEventRewardListBoxUI, EffectPvpRankingRewardBoxUI, TeamCreateBoxUI,
    OptionBoxUI, GameOptionBoxUI, SkillUpFxBoxUI, ItemReceiveBoxUI, StuffInvenResolveBoxUI,
    ItemPackageOpenBoxUI, PlayerCombineResultBoxUI, JokerOpenBoxUI, JokerConfirmBoxUI, VIPInfoBoxUI,
    ShopPurchaseBoxUI, VIPInfoDetailBoxUI, CRMPopupBoxUI, CRMListBoxUI, ExchangeEventBoxUI,
    TeamBuffDevelopBoxUI, TeamBuffCompleteBoxUI, TeamBuffProgressBoxUI, TeamUniformBuyBoxUI, AttendEventBoxUI,
    PlayerChangeBoxUI, MailDetailBoxUI, JokerSelectBoxUI, PlayerTendencyPreviewBoxUI, PlayerTendencyResetBoxUI,
    PlayerTendencyNodeDetailBoxUI, PlayerTendencyCompleteBoxUI, AchievementBoxUI, AccelProgressBoxUI,
    TeamNameChangeBoxUI, TeamDeckSelectBoxUI, TeamBuffBoxUI, TeamBadgeBoxUI, TeamUniformBoxUI, PlayerExpBoxUI,
    PlayerTeamBuffBoxUI, PlayerUniformBoxUI, PlayerInfoBoxUI, StuffInvenBoxUI, PlayerCombineBoxUI,
    ItemInvenBoxUI, MailBoxUI, AchievementCategoryBoxUI, MissionBoxUI, PlayerTendencyBoxUI, ChangeJokerBoxUI,
    PlayerConvertBoxUI, EffectPlayerEnchantBoxUI, EffectCampaignUnLockBoxUI, StageBoxUI, StuffBoxUI,
    StuffManagerBoxUI, TeamDetailBoxUI, SeasonTeamSelectBoxUI, SeasonDifficultBoxUI, seasonPlayCountBoxUI,
    SeasonMatchEndBoxUI, SeasonRoundRewardBoxUI, SeasonClearBoxUI, SeasonRoundRecordBoxUI, SeasonResetBoxUI,
    SeasonRoundBoxUI, SeasonPostRoundBoxUI, SeasonCancelBoxUI, SeasonTournamentBoxUI, SeasonRankViewBoxUI,
    MatchEndUI, PvpTeamRankingBoxUI, PvpMatchRankingRewardUI, EffectPvpFluctuateBoxUI, PvpMatchSeasonEndUI,
    PvpMatchHistoryBoxUI,

    // Pages
    LoadingPage, GameLoadingPage, GameNotiMessageUI, RosterChangeBoxUI, TeamUpgradePreviewBoxUI,
    TeamUpgradeDevelopBoxUI, TeamUpgradeBoxUI, TeamManagementBoxUI, PlayerViewUI, PlayerDetailBoxUI,
    PlayerInvenBoxUI, PlayerManagementBoxUI, CheatKeyBoxUI, ShopBoxUI,

    // Scenes, and the camera screen of a match
    LoginScene, TeamCreateScene, LobbyScene, GamePlayScene, BreakScene, SeasonScene, CampaignScene, EventScene,
    PvpMatchScene, GameMatchCamUI,
    Max,
}

/// <summary>The canvas that a screen is on: scenes' screens are on the first, popups on the second, which lies above it.</summary>
public enum eUIRootType { None, Camera, Overlay, Max }
