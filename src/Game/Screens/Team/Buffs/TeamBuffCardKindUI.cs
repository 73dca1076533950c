/*
 * Draws one card kind of a club: its emblem and name, the link to the wall before it, and its
 * groups of buffs. Init passes the groups' events on to the callbacks of this class. Apply then
 * clears the groups, works out from infoList whether the kind is open, and lets SetGroup give each
 * group ID a fitting TeamBuffGroupUI. The groups are a fixed set that is used again on each Apply,
 * so the reset has to come before they are handed out.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamBuff;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The buffs of a club for one card kind, drawn as a wall of lockers, with the condition for opening it.</summary>
[Authored("the buffs of one card kind")]
public sealed class TeamBuffCardKindUI : UIBase
{
    public sealed class CardKindUI
    {
        /// <summary>
        /// The index is the card kind, so 3 gives kind_mvp. A number outside the array has no
        /// entry, and Apply then uses an empty name.
        /// </summary>
        static readonly string[] emblems = ["", "kind_normal", "kind_star", "kind_mvp", "kind_legend"];

        [Authored] UISpriteAtlas? sprite_Emblem = null;
        [Authored] Label? label_Name = null;

        public void Apply(int cardKind)
        {
            UIUtil.SetSpriteImage(sprite_Emblem, emblems.ElementAtOrDefault(cardKind) ?? "");
            UIUtil.SetText(label_Name, Card.Utility.GetCardGradeName(cardKind));
        }
    }

    /// <summary>The connection to the wall before this one.</summary>
    public sealed class ConnectUI
    {
        [Authored] SceneObject? goRoot = null;
        [Authored] SceneObject? openGroup = null;
        [Authored] SceneObject? LockGroup = null;
        [Authored("around the reason")] SceneObject? lockNote = null;
        [Authored] Label? label_LockDesc = null;

        public void Apply(int teamID, int cardKind, bool isFirst, bool isOpen)
        {
            // The first wall has none before it, so the whole link is hidden, and the reason for
            // the lock with it.
            UIUtil.SetActive(goRoot, !isFirst);
            UIUtil.SetActive(openGroup, isOpen);
            UIUtil.SetActive(LockGroup, !isOpen);
            UIUtil.SetActive(lockNote, !isFirst && !isOpen);
            // The reason is a text from the table, filled in with the club's name and the required
            // number.
            if (!isOpen && TeamBuffCardKindTBL.GetData(teamID, cardKind) is { } panel)
                UIUtil.SetText(label_LockDesc, panel.openStringID, Manage.Utility.GetTeamName(teamID, bShort: false), panel.openValue);
        }
    }

    [Authored] UISpriteAtlas? sprite_BG = null;
    [Authored] CardKindUI uiCardKind = new();
    [Authored] ConnectUI uiConnect = new();
    [Authored("for pitchers, batters and years")] TeamBuffGroupUI[] uiGroups = [];

    public Action<Rect, TermsInfo>? onClickGroup { get; set; }
    public Action<TeamBuffInfo>? onClickFinishDevelop { get; set; }
    public Action? onRefresh { get; set; }

    public int teamID { get; private set; }
    public int cardKind { get; private set; }

    public override void Init()
    {
        foreach (var group in uiGroups)
        {
            // The callback is looked up at the press and not in Init, so the owner may set or
            // change it later.
            group.onClickGroup = (rect, terms) => onClickGroup?.Invoke(rect, terms);
            group.onClickFinishDevelop = info => onClickFinishDevelop?.Invoke(info);
            group.onRefresh = () => onRefresh?.Invoke();
            group.Init();
        }
    }

    public void Reset()
    {
        foreach (var group in uiGroups) group.Reset();
    }

    public void Apply(TeamBuffSortData panel, TeamBuffInfoList infoList)
    {
        // SetGroup takes groups whose sInfo is null, so those used before have to be released
        // first.
        Reset();
        (teamID, cardKind) = (infoList.teamID, panel.cardKind);
        bool isOpen = infoList.lstOpenCardKind.Contains(cardKind);
        UIUtil.SetSpritePatchImage(sprite_BG, SpriteAtlasType.TeamBuff, TeamBuff.Utility.GetTeamBuffBGName(teamID, cardKind));
        sprite_BG?.Object.SetClosed(!isOpen);
        uiCardKind.Apply(cardKind);
        // The pattern also covers an empty list, where no panel counts as the first.
        uiConnect.Apply(teamID, cardKind, infoList.lstSortData is [var first, ..] && first == panel, isOpen);
        SetGroup(panel, infoList, isOpen);
    }

    void SetGroup(TeamBuffSortData panel, TeamBuffInfoList infoList, bool isOpen)
    {
        // All are hidden first; those that get no group ID below stay that way.
        for (int i = 0; i < uiGroups.Length; i++) uiGroups[i].SetActive(false);
        foreach (int groupID in panel.lstGroupID)
        {
            var type = Terms.GroupOf(groupID);
            // Looks for a group of the right type that isn't in use yet, so two IDs of the same
            // type go to two different groups. If none is left, the ID is skipped.
            if (Array.Find(uiGroups, group => group.groupType == type && group.sInfo == null) is not { } free) continue;
            var terms = new TermsInfo(teamID, cardKind, type, groupID);
            free.SetActive(true);
            free.Apply(terms, infoList.GetSearchList(terms), isOpen);
        }
    }

    /// <summary>Returns the group of buffs for a year.</summary>
    public TeamBuffGroupUI? getTeamBuffGroupUI(int cardKind, int groupID) =>
        Array.Find(uiGroups, group => group.isActive && group.sInfo is { groupType: GroupType.Year } terms && terms.cardKind == cardKind && terms.groupID == groupID);
}
