/*
 * Confirms stopping a run of ordered games. Open shows the window and lets Apply write how far the
 * run has got. OK raises onClickCancel and leaves the window as it is, so the owner ends it
 * through Close, while the cancel button hides it without telling the owner.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Cancels ordered games that haven't started yet. The server's answer closes the window.</summary>
[Authored("stops the ordered games")]
public sealed class SeasonCancelBoxUI : SeasonBoxUI<SeasonCancelBoxUI>
{
    [Authored] BoxFrameUI frameUI = null!;
    [Authored] Label? label_Title = null, label_Remain = null, label_Desc = null, label_Tip = null, label_Cancel = null, label_OK = null;

    public Action? onClickCancel { get; set; }

    /// <param name="played">The number of the current game among the ordered ones.</param>
    public static SeasonCancelBoxUI? Open(int played, int ordered)
    {
        var box = Show(UI.SeasonCancelBoxUI);
        box?.Apply(played, ordered);
        return box;
    }

    /// <summary>
    /// Shown gives null unless the window is active, so a late or repeated Close does nothing.
    /// </summary>
    public static void Close() => Shown(UI.SeasonCancelBoxUI)?.OnClose();

    public override void Init()
    {
        frameUI.SetTitle(TextId.StopGames);
        UIUtil.SetText(label_Title, TextId.StopAfterThisGame);
        UIUtil.SetText(label_Desc, TextId.TheGameInProgress);
        UIUtil.SetText(label_Tip, TextId.TheOtherGamesCanBePlayed);
        UIUtil.SetText(label_Cancel, TextId.Cancel);
        UIUtil.SetText(label_OK, TextId.OK);
    }

    public void Apply(int played, int ordered) => UIUtil.SetText(label_Remain, TextId.SeasonRemain, played, ordered);

    /// <summary>
    /// The "cancel" in onClickCancel means the ordered games, not the dialog, which is why the OK
    /// button raises it.
    /// </summary>
    [Authored] public void OnClickOK() => onClickCancel?.Invoke();
    [Authored] public void OnClickCancel() => SetActive(false);
}
