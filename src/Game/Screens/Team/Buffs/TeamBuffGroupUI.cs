/*
 * Draws one locker with a ball for each buff of its group, and tells its owner when it is tapped
 * or when a development in it ends. Apply stores the group and derives from its buffs which signs
 * are visible and whether Frame has to watch a running development. The same class serves as a
 * closed locker on the wall and as the copy inside the open locker; which callbacks are set
 * decides what a tap does. ClosedLook greys out lockers, and the doors of clubs as well.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamBuff;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// A group of buffs, drawn as a locker: they are for pitchers, batters or the players of a year, and are developed one
/// after the other.
/// </summary>
[Authored("a group of team buffs")]
public sealed class TeamBuffGroupUI : UIBase, IFrame
{
    public enum GroupState { None, Progress, Active }

    /// <summary>
    /// Decides how the name is made, so it has to be right before Apply runs. The open locker sets
    /// it with SetGroupType for each group it shows.
    /// </summary>
    [Authored("whose group it can be")] public GroupType groupType;
    [Authored] Label? label_Name = null;
    [Authored] UISpriteAtlas? sprite_BG = null;
    [Authored("none is complete yet")] SceneObject? inactiveGroup = null;
    [Authored("one is in development")] SceneObject? progressGroup = null;
    [Authored] Label? txtProgress = null;
    [Authored("one waits to be collected")] SceneObject? completeGroup = null;
    [Authored] Label? txtComplete = null;
    [Authored] SceneObject? selectGroup = null;
    [Authored("takes the touches")] Graphic? sprite_Raycast = null;
    [Authored("one for each buff")] SceneObject[] balls = [];
    [Authored("lies over the ball of a complete one")] SceneObject[] ballsOn = [];

    /// <summary>
    /// The buff whose end Frame waits for. It becomes null once that end was reported, so taps
    /// search the list instead.
    /// </summary>
    TeamBuffInfo? progressInfo;
    /// <summary>
    /// isUpdate is true only while a development is running that had not expired at the last Apply.
    /// isOpen decides the grey look and whether taps count.
    /// </summary>
    bool isUpdate, isOpen;

    public Action<Rect, TermsInfo>? onClickGroup { get; set; }
    public Action? onClickClose { get; set; }
    public Action<TeamBuffInfo>? onClickFinishDevelop { get; set; }
    public Action? onRefresh { get; set; }

    public TermsInfo? sInfo { get; private set; }
    public List<TeamBuffInfo> lstInfo { get; private set; } = [];
    public GroupState state { get; private set; }

    public override void Init()
    {
        state = GroupState.None;
        UIUtil.SetText(txtProgress, TextId.Developing);
        UIUtil.SetText(txtComplete, TextId.BuffReady);
    }

    public void Reset()
    {
        (sInfo, progressInfo, lstInfo) = (null, null, []);
        // Without this, Frame would go on watching for a group that is no longer here.
        isUpdate = false;
    }

    public void Apply(TermsInfo terms, List<TeamBuffInfo> infos, bool isOpen)
    {
        (sInfo, lstInfo, this.isOpen) = (terms, infos, isOpen);
        UIUtil.SetSpritePatchImage(sprite_BG, SpriteAtlasType.TeamBuff, TeamBuff.Utility.GetTeamBuffBGName(terms.teamGroupTID, terms.cardKind));
        SetName(terms.groupID);
        SetState();
        // Balls without a buff are hidden: a group of 3 in a locker with 5 balls shows the first
        // three.
        for (int i = 0; i < balls.Length; i++) UIUtil.SetActive(balls[i], i < infos.Count);
        for (int i = 0; i < ballsOn.Length; i++) UIUtil.SetActive(ballsOn[i], i < infos.Count && infos[i].state == BuffState.Complete);
        SetSelect(false);
        SetRaycast(true);
    }

    void SetName(int groupID) => UIUtil.SetText(label_Name, groupType switch
    {
        GroupType.Year => $"{groupID}",
        GroupType.Batter => Manage.Utility.GetString(TextId.Batter),
        GroupType.Pitcher => Manage.Utility.GetString(TextId.Pitcher),
        _ => "",
    });

    void SetState()
    {
        // The signs are independent of each other. If the first buff is in development and none is
        // complete, the inactive sign and the progress sign are both on. If one is complete and
        // the next has expired, only the sign for collecting is on.
        bool isAnyComplete = lstInfo.Exists(static info => info.state == BuffState.Complete);
        progressInfo = lstInfo.FindLast(static info => info.state == BuffState.Progress);
        isUpdate = progressInfo is { isExpire: false };
        // A development outranks complete buffs, because a tap has to check for a finished one
        // first.
        if (progressInfo != null) state = GroupState.Progress;
        else if (isAnyComplete) state = GroupState.Active;
        UIUtil.SetActive(inactiveGroup, !isAnyComplete);
        UIUtil.SetActive(progressGroup, isUpdate);
        UIUtil.SetActive(completeGroup, progressInfo != null && !isUpdate);
        Object.SetClosed(!isOpen);
    }

    public void SetSelect(bool value) => UIUtil.SetActive(selectGroup, value);

    public void SetRaycast(bool value)
    {
        if (sprite_Raycast != null) sprite_Raycast.Touchable = value;
    }

    public void SetGroupType(GroupType type) => groupType = type;

    /// <summary>
    /// Checks the time at the moment of the call, so it also finds a buff that expired after the
    /// last Apply.
    /// </summary>
    public TeamBuffInfo? GetFinishBuff() => lstInfo.Find(static info => info is { state: BuffState.Progress, isExpire: true });

    /// <summary>Updates the window when a development ends while it is open.</summary>
    void IFrame.Frame()
    {
        // Runs each frame, but gets past this line once per development. The fields are cleared
        // before the callback, since a refresh may call Apply, whose new values must not be
        // overwritten.
        if (!isUpdate || progressInfo is not { isExpire: true }) return;
        (isUpdate, progressInfo) = (false, null);
        onRefresh?.Invoke();
    }

    [Authored]
    public void OnClickGroup()
    {
        if (!isOpen) return;
        // A finished development is collected before anything else. Otherwise the locker opens if
        // onClickGroup is set. The copy in the open locker has no such callback, so there the tap
        // ends in onClickClose.
        if (state == GroupState.Progress && GetFinishBuff() is { } finished)
        {
            AppSound.PlayUISound(UIEffectSound.Select);
            onClickFinishDevelop?.Invoke(finished);
        }
        else if (onClickGroup != null && sInfo != null)
        {
            AppSound.PlayUISound(UIEffectSound.Select);
            onClickGroup(rectTransform, sInfo);
        }
        else onClickClose?.Invoke();
    }
}

/// <summary>Darkens what the player can't open yet.</summary>
static class ClosedLook
{
    const float Grey = 0.85f;

    /// <summary>
    /// Writes 0 when open, so a graphic that was grey before gets its colours back.
    /// </summary>
    public static void SetClosed(this Graphic graphic, bool isClosed) => graphic.Grey = isClosed ? Grey : 0;

    public static void SetClosed(this SceneObject thing, bool isClosed)
    {
        foreach (var graphic in thing.GetAllBelow<Graphic>()) graphic.SetClosed(isClosed);
    }
}
