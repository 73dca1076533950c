using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Lets the player choose how many games the server plays in a row, and shows how long that takes.</summary>
[Authored("how many games to play")]
public sealed class SeasonPlayCountBoxUI : SeasonBoxUI<SeasonPlayCountBoxUI>
{
    const float THOUSAND = 1000;

    [Authored] BoxFrameUI frameUI = null!;
    [Authored] Slider slider = null!;
    [Authored] Button? btn_GameStart = null;
    [Authored] Label? label_Title = null, label_PlayCount = null, label_Time = null, label_Tip = null, label_GameStart = null;

    /// <summary>The length of a game in seconds.</summary>
    int totalTime;

    public Action<int>? onGameStart { get; set; }

    int Count => (int)slider.Value;

    public static SeasonPlayCountBoxUI? Open()
    {
        var box = Show(UI.seasonPlayCountBoxUI);
        box?.Apply();
        return box;
    }

    public static void Close() => Shown(UI.seasonPlayCountBoxUI)?.OnClose();

    public override void Init()
    {
        frameUI.SetTitle(TextId.PlaySeveralGames);
        UIUtil.SetText(label_Title, TextId.HowManyInARow);
        UIUtil.SetText(label_Tip, TextId.YouCanTakeOverAGame);
        UIUtil.SetText(label_GameStart, TextId.Play);
    }

    public void Apply()
    {
        int most = GameCommonTBL.GetData(GameCommonType.SeasonAutoPlayCount) + TeamUpgradeManager.Inst.GetTypeTotalValue(TeamUpgradeType.SeasonAutoPlayCount);
        if (SeasonManager.Inst.GetCurrDifficult()?.data is { } row)
            totalTime = SecondsOf(GameCommonTBL.GetData(GameCommonType.SeasonAutoPlayTime), TeamUpgradeManager.Inst.GetTypeTotalValue(TeamUpgradeType.SeasonPlayerTime), row.simulTurn);
        UIUtil.SetSlider(slider, most, 1, most);
        OnValueChange();
    }

    /// <summary>
    /// Returns the length of a game: the usual time, reduced by the club's upgrades in percent, and multiplied by the
    /// difficulty's share in thousandths.
    /// </summary>
    public static int SecondsOf(int commonTime, int saved, int share) => (int)((100 - saved) * 0.01f * commonTime * share / THOUSAND);

    [Authored]
    public void OnValueChange()
    {
        UIUtil.SetText(label_PlayCount, TextId.SeasonRoundsN, Count);
        UIUtil.SetText(label_Time, TextId.AboutN, Manage.Utility.ToTimeString(totalTime * Count));
        UIUtil.SetButtonEnabled(btn_GameStart, Count > 0);
    }

    [Authored] public void OnGameStart() => onGameStart?.Invoke(Count);
}
