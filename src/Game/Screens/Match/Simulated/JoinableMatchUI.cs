using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// The base of pages on which the player watches a simulated match. He can join it: after a countdown, during which he
/// can change his mind, the match opens.
/// </summary>
public abstract class JoinableMatchUI : UIBase
{
    /// <summary>The length of the countdown in seconds.</summary>
    const int GAMECOUNT = 5;

    [Authored("counts down once the user wants to join")] SceneObject? joining = null;
    [Authored] Label? label_EnterStop = null;

    public Action? onEnterAction { get; set; }
    public Action? onCancelAction { get; set; }

    /// <summary>Starts the countdown.</summary>
    public void WaitingTimer()
    {
        UIUtil.SetActive(joining, true);
        this.Run(DoTimer(), nameof(DoTimer));
    }

    IEnumerator<Wait> DoTimer()
    {
        for (int gameStopTime = GAMECOUNT; ; gameStopTime--)
        {
            UIUtil.SetText(label_EnterStop, TextId.JoiningInN, gameStopTime);
            if (gameStopTime == 0) break;
            yield return Wait.Seconds(1);
        }
        for (var wait = MatchServerLink.Settle(); wait.MoveNext();) yield return wait.Current;
        onEnterAction?.Invoke();
    }

    protected void StopTimer()
    {
        this.Stop(nameof(DoTimer));
        UIUtil.SetActive(joining, false);
    }

    protected void OnEnterStopAction()
    {
        StopTimer();
        onCancelAction?.Invoke();
    }
}
