/*
 * Adds members to the season's partial classes that each hand a small task on: sending a reward
 * request, opening the match-end box, going to the next page, or setting a text or visibility
 * through UIUtil. In GetString the first number decides before the second, so (id, 0, 5) gives the
 * plain text without the 5.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

// Methods of the season's pages that no button calls.
public abstract partial class SeasonRoundsScene
{
    /// <summary>Collects a round's reward without showing it first.</summary>
    public void OnClickRecvReward(int roundNo, List<int> playerIDs)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // The series comes from the manager's roundBoxSeriesType, not from the caller, so that
        // must already name the round's series.
        GProtocol.OnSend_R_SEASON_ROUNDREWARDUPDATE(roundNo, playerIDs, seasonMgr.roundBoxSeriesType);
    }
}

public sealed partial class SeasonPlayScene
{
    public static void RefreshMatchEnd() => SeasonMatchEndBoxUI.Open();
}

public sealed partial class SeasonEndScene
{
    public static void OnClickEnd() => OnClickNext();
}

public sealed partial class SeasonClearSceneUI
{
    public void SetTermTitleFail(bool bClear) => UIUtil.SetText(label_TermTitle, bClear ? TextId.AllConditionsMet : TextId.SomeConditionsWereMissed);
}

public sealed partial class SeasonClearItemUI
{
    [Authored] SceneObject? check_box = null;

    public void SetTitle(int stringID) => UIUtil.SetText(term_Name, stringID);
    public void SetCheckActive(bool value) => UIUtil.SetActive(check_Icon, value);

    public void SetGroupActive(bool value)
    {
        UIUtil.SetActive(term_Name, value);
        UIUtil.SetActive(term_Count, value);
        UIUtil.SetActive(check_box, value);
    }
}

public sealed partial class SeasonTeamScoreUI
{
    /// <summary>
    /// Switches the label's parent, so whatever else sits under it goes too.
    /// </summary>
    public void SetActiveRank(bool value) => UIUtil.SetActive(label_Rank?.Object.Parent, value);
}

public sealed partial class DifficultGuideGroupUI
{
    /// <summary>Returns a text with up to two numbers. Those below 1 are left out.</summary>
    public static string GetString(int stringID, int value1, int value2) => value1 < 1 ? Manage.Utility.GetString(stringID)
        : value2 < 1 ? Manage.Utility.GetStringFormat(stringID, value1) : Manage.Utility.GetStringFormat(stringID, value1, value2);
}
