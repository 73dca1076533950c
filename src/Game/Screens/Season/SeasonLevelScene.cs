/*
 * Lets the player choose the difficulty of a season. Enter asks for the list; if the answer holds
 * difficulties that can be newly opened, Apply reports them and the page is drawn on the reply,
 * otherwise at once. A tap on an open one brings up a box, whose button sends the choice. Used
 * items and rating changes redraw the page through Adjust.
 */
using Ballclub.Net;
using Ballclub.Season;

namespace Ballclub;

/// <summary>
/// The page with the difficulties. New ones that the player can choose are reported to the server before the page is
/// shown.
/// </summary>
public sealed class SeasonLevelScene(SeasonScene scene) : SeasonSubScene(scene, Type.Level)
{
    const int Locked = TextId.ThisSeasonIsStillLocked, TermsMissed = TextId.SeasonYourClubDoesntMeetTheEntry;

    const string RefreshKey = "SeasonLevelRefresh";

    /// <summary>The requests for the list of difficulties, and those for the season that begins.</summary>
    static readonly PROTOCOL_TYPE[] asked =
        [PROTOCOL_TYPE.R_SEASON_LEVELLIST, PROTOCOL_TYPE.R_SEASON_LEVELOPEN, PROTOCOL_TYPE.R_SEASON_LEVELSELECT, PROTOCOL_TYPE.R_SEASON_LOAD];

    SeasonLevelSceneUI? ui;

    /// <summary>
    /// True while at least one of the listed requests is locked.
    /// </summary>
    public override bool isWaiting => Array.Exists(asked, static request => Packet.IsLock(request));

    public override void Enter()
    {
        base.Enter();
        On(PROTOCOL_TYPE.A_SEASON_LEVELLIST, Apply);
        On(PROTOCOL_TYPE.A_SEASON_LEVELOPEN, Adjust);
        On(PROTOCOL_TYPE.A_ITEM_USE, Adjust);
        RefreshUI.Register(RefreshKey, RefreshType.RefreshRating, Adjust);
        ui = sceneUI?.ActiveUI(sceneType) as SeasonLevelSceneUI;
        if (ui != null)
        {
            ui.onClickBack = Back;
            ui.onClickItem = OnOpenDifficult;
        }
        GProtocol.OnSend_R_SEASON_LEVELLIST();
    }

    public override void Exit()
    {
        // The registration is held under its key, apart from the scene's message handlers, so it
        // is removed here by the same key. Otherwise rating changes would go on calling Adjust
        // after the page is left.
        RefreshUI.Remove(RefreshKey);
        base.Exit();
    }

    void Apply()
    {
        if (seasonMgr.seasonDifficult.GetPossibleOpenList() is { Count: > 0 } opened) GProtocol.OnSend_R_SEASON_LEVELOPEN(opened);
        else Adjust();
    }

    public override void Adjust() => ui?.Apply(seasonMgr.seasonDifficult);

    void OnOpenDifficult(DifficultBaseInfo info)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // Both flags are needed, and a null info fails the pattern too, so it ends in the same
        // message.
        if (info is not { isServerOpen: true, isClientOpen: true }) ToastUI.Active(Locked);
        else if (SeasonDifficultBoxUI.Open(info, seasonMgr.myTeamID) is { } box) box.onClickCreate = OnClickCreate;
    }

    static void OnClickCreate(DifficultBaseInfo info)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // An open difficulty can still have unmet entry terms, so these are tested only when the
        // player confirms.
        if (info.isEnter) GProtocol.OnSend_R_SEASON_LEVELSELECT((byte)info.difficult);
        else ToastUI.Active(TermsMissed);
    }
}
