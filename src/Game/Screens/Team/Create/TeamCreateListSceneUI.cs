/*
 * Init builds a banner for each club in the table, and Apply resets the banners whenever the page
 * is entered, as a choice leaves them disabled or faded. A tap reaches OnClickTeamCreate, which
 * starts the banners' animations and reports the club's number. When the chosen banner's animation
 * ends, onFinishAnim tells the scene to open the next page.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>The screen with a banner for each club.</summary>
[Authored("the page of clubs to choose from")]
public sealed class TeamCreateListSceneUI : UIBase
{
    const int Clubs = 5;

    [Authored] Label label_Notice = null!;
    [Authored] Label? label_Login = null;
    [Authored("the banners")] UnitScrollRectUI unitScroll = null!;

    List<TeamCreateListData> lstTeamData = [];
    readonly List<TeamCreateListItemUI> lstItemUI = [];

    /// <summary>Called with the number of the chosen club.</summary>
    public Action<int>? onClickSelectTeam { get; set; }
    public Action? onFinishAnim { get; set; }
    public Action? onClose { get; set; }

    public override void Init()
    {
        unitScroll.RemoveAll();
        lstTeamData = TeamCreateListTBL.GetListData();
        foreach (var club in lstTeamData)
        {
            if (unitScroll.AddItem<TeamCreateListItemUI>() is not { } item) continue;
            // Init clears the tween's handlers before it adds its own, so a repeated call doesn't
            // report the end twice.
            item.Init();
            item.onClickSelectTeam = OnClickTeamCreate;
            item.onFinishAnim = OnFinishAnim;
            item.Apply(club);
            lstItemUI.Add(item);
        }
    }

    /// <summary>Shows all banners as they are before a choice.</summary>
    public void Apply()
    {
        UIUtil.SetText(label_Notice, TextId.ChooseTheClubYouWillLead);
        UIUtil.SetText(label_Login, TextId.CreateYourClub);
        for (int i = 0; i < lstItemUI.Count; i++)
        {
            // The item's own Apply doesn't reset the flash.
            lstItemUI[i].OnSelectActive(false);
            lstItemUI[i].Apply(lstTeamData[i]);
        }
    }

    void OnClickTeamCreate(int club)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // A number above 5 plays the sound, but starts no animation and reports no choice.
        if (club > Clubs) return;
        foreach (var item in lstItemUI) item.SetSelect(item.itemID == club);
        onClickSelectTeam?.Invoke(club);
    }

    void OnFinishAnim() => onFinishAnim?.Invoke();

    [Authored] public void OnClose() => onClose?.Invoke();
}
