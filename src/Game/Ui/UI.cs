/*
 * Numbers the screens by their position, from UIToolTip = 0 and MainTopUI = 1 upwards, as no entry
 * has a value of its own. The position is also the priority for the back key, so a new entry must
 * go where its screen should be asked, not simply at the end. Each insertion raises the numbers of
 * the entries after it.
 */
namespace Ballclub;

/// <summary>
/// The places of the main screen manager, one for each screen of the game. The back key asks them in this order: common
/// overlays first, then boxes, and the screen of the scene (from LoginScene on) last.
/// </summary>
public enum UI
{
    UIToolTip, MainTopUI, MainBottomUI, BroadcastUI, LongTouch, AlarmBoxUI, Waiting, ToastUI, MessageBox, MessageUI,
    NetworkUI, NetworkFailUI, NotAvailableUI, NewVersionUI, MaintenanceUI, FPS, TutorialUI, TimerBox, MessageNotiUI,
    MessageCostBoxUI, MissionNoticeUI, MoneyEffectBoxUI, ResultStuffMakingBoxUI, TeamLevelUpFxBoxUI, VIPLevelUpBoxUI,
    PlayerCombineSelectBoxUI, AttendEventRewardListBoxUI, EffectPvpRankingRewardBoxUI, TeamCreateBoxUI, OptionBoxUI,
    GameOptionBoxUI, SkillUpFxBoxUI, ItemReceiveBoxUI, StuffInvenResolveBoxUI, ItemPackageOpenBoxUI,
    PlayerCombineResultBoxUI, JokerOpenBoxUI, JokerConfirmBoxUI, VIPInfoBoxUI, ShopPurchaseBoxUI, VIPInfoDetailBoxUI,
    CRMPopupBoxUI, CRMListBoxUI, ExchangeEventBoxUI, TeamBuffDevelopBoxUI, TeamBuffCompleteBoxUI, TeamBuffProgressBoxUI,
    /// <summary>
    /// Order matters between boxes that belong together: MailDetailBoxUI is asked before MailBoxUI,
    /// so the back key reaches the detail before the list.
    /// </summary>
    TeamUniformBuyBoxUI, AttendEventBoxUI, PlayerChangeBoxUI, MailDetailBoxUI, JokerSelectBoxUI, PlayerTendencyPreviewBoxUI,
    PlayerTendencyResetBoxUI, PlayerTendencyNodeDetailBoxUI, PlayerTendencyCompleteBoxUI, AchievementBoxUI,
    AccelProgressBoxUI, TeamNameChangeBoxUI, TeamDeckSelectBoxUI, TeamBuffBoxUI, TeamBadgeBoxUI, TeamUniformBoxUI,
    PlayerExpBoxUI, PlayerTeamBuffBoxUI, PlayerUniformBoxUI, PlayerInfoBoxUI, StuffInvenBoxUI, PlayerCombineBoxUI,
    ItemInvenBoxUI, MailBoxUI, AchievementCategoryBoxUI, MissionBoxUI, PlayerTendencyBoxUI, ChangeJokerBoxUI,
    PlayerConvertBoxUI, EffectPlayerEnchantBoxUI, EffectCampaignUnLockBoxUI, SatgeBoxUI, StuffBoxUI, StuffManagerBoxUI,
    TeamDetailBoxUI, SeasonTeamSelectBoxUI, SeasonDifficultBoxUI, seasonPlayCountBoxUI, SeasonMatchEndBoxUI,
    SeasonRoundRewardBoxUI, SeasonClearBoxUI, SeasonRoundRecordBoxUI, SeasonResetBoxUI, SeasonRoundBoxUI,
    SeasonPostRoundBoxUI, SeasonCancelBoxUI, SeasonTournamentBoxUI, SeasonRankViewBoxUI, MatchEndUI, PvpTeamRankingBoxUI,
    PvpMatchRankingRewardUI, EffectPvpFluctuateBoxUI, PvpMatchSeasonEndUI, PvpMatchHistoryBoxUI, LoadingPage,
    GameLoadingPage, GameNotiMessageUI, RosterChangeBoxUI, TeamUpgradePreviewBoxUI, TeamUpgradeDevelopBoxUI,
    /// <summary>
    /// In the same way PlayerDetailBoxUI comes before PlayerInvenBoxUI, and TeamUpgradePreviewBoxUI
    /// before TeamUpgradeBoxUI.
    /// </summary>
    TeamUpgradeBoxUI, TeamManagementBoxUI, PlayerViewUI, PlayerDetailBoxUI, PlayerInvenBoxUI, PlayerManagementBoxUI,
    CheatKeyBoxUI, ShopBoxUI, LoginScene, TeamCreateScene, LobbyScene, GamePlayScene, BreakScene, SeasonScene,
    /// <summary>
    /// Max must stay last: as numbering starts at 0 without gaps, its value is the number of
    /// screens before it.
    /// </summary>
    CampaignScene, EventScene, PvpMatchScene, GameMatchCamUI, Max,
}
