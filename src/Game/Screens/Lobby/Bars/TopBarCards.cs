using System.Globalization;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The player's team: emblem, name, level and rating.</summary>
public sealed class UserTeamInfoGroupUI
{
    [Authored] public SceneObject goTeamInfo = null!;
    [Authored] RawImage texture_Badge = null!;
    [Authored] Label label_TeamLevel = null!;
    [Authored] Slider slider_TeamExp = null!;
    [Authored] Label label_TeamName = null!;
    [Authored] Label label_RatingValue = null!;

    public void Apply()
    {
        var account = UserInfo.Inst.account;
        new TeamExp(account).Show(texture_Badge, label_TeamLevel, slider_TeamExp);
        UIUtil.SetText(label_TeamName, RichText.Literal(account.accountName ?? ""));
        UIUtil.SetText(label_RatingValue, Manage.Utility.GetStringFormat(1021002, Manage.Utility.GetNumberString(Manage.Rating.Utility.GetRatingByTeamManage())));
    }
}

/// <summary>The same in short, with the name of the mode that is open.</summary>
public sealed class ContenAccountGroupUI
{
    [Authored] public SceneObject goContentGroup = null!;
    [Authored] RawImage texture_Badge = null!;
    [Authored] Label label_TeamLevel = null!;
    [Authored] Slider slider_TeamExp = null!;
    [Authored] Label label_TeamExpPercent = null!;
    [Authored] Label label_ContentName = null!;

    public void Apply(string contentName)
    {
        var exp = new TeamExp(UserInfo.Inst.account);
        exp.Show(texture_Badge, label_TeamLevel, slider_TeamExp);
        UIUtil.SetText(label_TeamExpPercent, Manage.Utility.GetStringFormat(1021024, exp.Percent));
        UIUtil.SetText(label_ContentName, contentName);
    }
}

/// <summary>How far an account has come in its level.</summary>
public readonly struct TeamExp
{
    readonly User.Account account;
    readonly long from, to, needed;

    public TeamExp(User.Account account)
    {
        this.account = account;
        from = account.accountLevel > 1 ? TeamLevelTBL.GetDataByLevel(account.accountLevel - 1)?.totalExp ?? 0 : 0;
        if (TeamLevelTBL.GetDataByLevel(account.accountLevel) is not { } level) return;
        (to, needed) = (level.totalExp, level.needExp);
        // Nothing comes after the last level: its bar is full.
        if (needed < 1) (from, to) = (0, account.accountExp);
    }

    /// <summary>With one place behind the point, cut off: 99.96 % isn't the next level yet.</summary>
    public string Percent => needed < 1 ? "100" : ((account.accountExp - from) * 1000 / needed / 10m).ToString("0.#", CultureInfo.CurrentCulture);

    public void Show(RawImage badge, Label level, Slider bar)
    {
        UIUtil.SetRawImage(badge, Manage.Utility.GetBadgeByBadgeID(account.accountBadgeID));
        UIUtil.SetText(level, Manage.Utility.GetStringFormat(1021001, Manage.Utility.GetNumberString(account.accountLevel)));
        UIUtil.SetSlider(bar, account.accountExp, from, to > 0 ? to : bar.Max);
    }
}
