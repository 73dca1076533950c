/*
 * Fills the two forms of the team's card in the top bar from UserInfo's account. MainTopUI applies
 * one of them and then shows its root object and hides the other's. Both leave the emblem, level
 * and experience bar to TeamCard and add their own texts.
 */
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
        TeamCard.Show(account, new(account.accountExp), texture_Badge, label_TeamLevel, slider_TeamExp);
        // An account without a name shows an empty text.
        UIUtil.SetText(label_TeamName, RichText.Literal(account.accountName ?? ""));
        // The rating isn't read from the account but requested anew on each Apply, so a changed
        // team shows up only after the next one.
        UIUtil.SetText(label_RatingValue, TextId.LobbyRatingN, NumberTexts.Of(Manage.Rating.Utility.GetRatingByTeamManage()));
    }
}

/// <summary>A shorter form of the team's card, with the name of the current game mode.</summary>
public sealed class ContentAccountGroupUI
{
    [Authored] public SceneObject goContentGroup = null!;
    [Authored] RawImage texture_Badge = null!;
    [Authored] Label label_TeamLevel = null!;
    [Authored] Slider slider_TeamExp = null!;
    [Authored] Label label_TeamExpPercent = null!;
    [Authored] Label label_ContentName = null!;

    public void Apply(string contentName)
    {
        var account = UserInfo.Inst.account;
        // Shared by the bar and the percentage, so both describe the same level bounds.
        var progress = new User.LevelProgress(account.accountExp);
        TeamCard.Show(account, progress, texture_Badge, label_TeamLevel, slider_TeamExp);
        UIUtil.SetText(label_TeamExpPercent, TextId.LobbyNPercent, progress.Percent);
        UIUtil.SetText(label_ContentName, contentName);
    }
}

/// <summary>What both cards have in common.</summary>
static class TeamCard
{
    public static void Show(User.Account account, User.LevelProgress progress, RawImage badge, Label level, Slider bar)
    {
        UIUtil.SetRawImage(badge, Manage.Utility.GetBadgeByBadgeID(account.accountBadgeID));
        UIUtil.SetText(level, TextId.LobbyLvN, NumberTexts.Of(account.accountLevel));
        // The bar takes total experience, with the level's bounds as its ends. With From 1000, To
        // 1500 and 1200 points, it is 40% full.
        UIUtil.SetSlider(bar, account.accountExp, progress.From, progress.To);
    }
}
