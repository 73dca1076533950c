using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A club's banner. When the player chooses one, it moves forward and the others fade out. Then the next page opens.</summary>
[Authored("the banner of a club to choose")]
public sealed class TeamCreateListItemUI : UIBase
{
    const float FlashSeconds = 0.05f;
    /// <summary>How far the emblems of the third and the fifth club are moved, as they look off-centre otherwise.</summary>
    const float ThirdShift = 2, FifthShift = 8;

    [Authored("the chosen one comes forward; its end turns the page")] UnitTweener tween_Main = null!;
    [Authored("the others fade")] UnitTweener tween_BG = null!;
    [Authored("the others fade")] UnitTweener tween_Emblem = null!;
    [Authored("behind the emblem, one for each club")] SceneObject[] animObj = [];
    [Authored("the banner, and the button")] UISpriteAtlas sprite_BGimg = null!;
    [Authored] UISpriteAtlas sprite_Emblem = null!;
    [Authored] Label label_Name = null!;
    [Authored("flashes when it is chosen")] SceneObject go_Select = null!;

    /// <summary>The club's number.</summary>
    public int itemID { get; private set; }
    public Action<int>? onClickSelectTeam { get; set; }
    public Action? onFinishAnim { get; set; }

    public override void Init()
    {
        tween_Main.onTweenComplete.Clear();
        tween_Main.onTweenComplete += _ => OnCompleteAnim();
    }

    public void Apply(TeamCreateListData? teamCreateData)
    {
        if (teamCreateData == null || TeamGroupTBL.GetData(teamCreateData.teamGroupTID) is not { } club) return;
        itemID = club.teamGroupNo;
        UIUtil.SetSpritePatchImage(sprite_BGimg, SpriteAtlasType.TeamBuff, club.teamCreateBGName);
        UIUtil.SetSpritePatchImage(sprite_Emblem, SpriteAtlasType.TeamBuff, club.teamCreateEmblem);
        foreach (var tween in (UnitTweener[])[tween_Main, tween_BG, tween_Emblem])
        {
            tween.Stop();
            tween.SetBeginState();
        }
        UIUtil.SetButtonEnabled(sprite_BGimg.Object, true);
        for (int i = 0; i < animObj.Length; i++) UIUtil.SetActive(animObj[i], i == itemID - 1);
        if (EmblemShift(itemID) is var shift and not 0) sprite_Emblem.Rect.Position = sprite_Emblem.Rect.Position with { X = shift };
        UIUtil.SetText(label_Name, club.teamNameFullNo);
        UIUtil.SetActive(label_Name, true);
    }

    /// <summary>Returns how far a club's emblem is moved so that it looks centred; 0 for most clubs.</summary>
    public static float EmblemShift(int club) => club switch { 3 => ThirdShift, 5 => FifthShift, _ => 0 };

    /// <summary>
    /// Called when the player has chosen this club or another one. The buttons stay disabled until the page opens again.
    /// </summary>
    public void SetSelect(bool value)
    {
        UIUtil.SetButtonEnabled(sprite_BGimg.Object, false);
        if (value)
        {
            OnSelectActive(true);
            tween_Main.PlayForward();
            this.After(FlashSeconds, nameof(OnSelectActive), () => OnSelectActive(false));
        }
        else
        {
            tween_BG.PlayForward();
            tween_Emblem.PlayForward();
            UIUtil.SetActive(label_Name, false);
            foreach (var anim in animObj) UIUtil.SetActive(anim, false);
        }
    }

    public void OnSelectActive(bool value) => UIUtil.SetActive(go_Select, value);

    [Authored]
    public void OnClickSelectTeam() => onClickSelectTeam?.Invoke(itemID);

    [Authored]
    public void OnCompleteAnim() => onFinishAnim?.Invoke();
}
