/*
 * Shows one poster for each row of SeasonTeamCreateTBL and remembers which club is picked. A tap
 * on a poster goes through its onClickItem to SetSelectItem, which only moves the mark; the choice
 * leaves the page when Next hands currentID to onClickNext. The pool from Init has to exist before
 * Apply fills the page.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The clubs of the league as posters.</summary>
[Authored("the choice of a club for a season")]
public sealed class SeasonTeamSceneUI : UIBase
{
    [Authored] Label? label_Title = null, label_Next = null;
    [Authored("the posters")] SceneObject go_Root = null!;

    readonly List<SeasonTeamItemUI> lstItem = [];
    GameObjectPool? goPool;
    int currentID;

    public Action<int>? onClickNext { get; set; }
    public Action? onClickBack { get; set; }

    public override void Init()
    {
        UIUtil.SetText(label_Title, TextId.ChooseYourClub);
        UIUtil.SetText(label_Next, TextId.Next);
        // An existing pool is kept if Init runs again.
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("Season/ItemUI", "SeasonTeamItemUI").GetObject(), 5, 5);
    }

    public void Apply()
    {
        // The list and the pool's children are emptied together, so that entering the page again
        // doesn't add a second set of posters.
        lstItem.Clear();
        goPool?.Remove(go_Root);
        // The current club is marked at the start, so pressing Next without a tap passes that club
        // on.
        currentID = SeasonManager.Inst.myTeamID;
        foreach (var row in SeasonTeamCreateTBL.GetList())
        {
            if (goPool?.AddChild<SeasonTeamItemUI>(go_Root) is not { } item) continue;
            item.onClickItem = SetSelectItem;
            item.Apply(row);
            // SetSelect compares with the poster's own teamID, which comes from its row, so Apply
            // has to run first.
            item.SetSelect(currentID);
            lstItem.Add(item);
        }
    }

    void SetSelectItem(int teamID)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        currentID = teamID;
        foreach (var item in lstItem) item.SetSelect(teamID);
    }

    [Authored] public void OnClickNext() => onClickNext?.Invoke(currentID);
    [Authored] public void OnClickBack() => onClickBack?.Invoke();
}

/// <summary>A club as a poster.</summary>
[Authored("a club to choose")]
public sealed class SeasonTeamItemUI : UIBase
{
    [Authored] UISpriteAtlas? img_BG = null, img_Emblem = null;
    [Authored] Label? label_Name = null;
    [Authored("round the chosen one")] SceneObject? go_Select = null;

    public SeasonTeamCreateData? data { get; private set; }
    /// <summary>
    /// Is 0 until Apply has stored a row.
    /// </summary>
    public int teamID => data?.teamID ?? 0;
    public Action<int>? onClickItem { get; set; }

    public void Apply(SeasonTeamCreateData data)
    {
        this.data = data;
        // The row is stored before this check, so a poster without table data still reports its
        // club, but its pictures and name are not set.
        if (TeamListTBL.GetData(teamID) is not { } team || TeamGroupTBL.GetData(team.teamGroupTID) is not { } club) return;
        UIUtil.SetSpritePatchImage(img_BG, SpriteAtlasType.TeamBuff, club.teamCreateBGName);
        UIUtil.SetSpritePatchImage(img_Emblem, SpriteAtlasType.TeamBuff, club.teamCreateEmblem);
        UIUtil.SetText(label_Name, club.teamNameFullNo);
    }

    public void SetSelect(int teamID) => UIUtil.SetActive(go_Select, this.teamID == teamID);

    [Authored] public void OnClickItem() => onClickItem?.Invoke(teamID);
}
