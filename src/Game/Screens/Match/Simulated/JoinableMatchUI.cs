using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>What the pages of all modes share on which a match is watched: the way into it, with a countdown to think again.</summary>
public abstract class JoinableMatchUI : UIBase
{
    /// <summary>Seconds between the wish to join and the park.</summary>
    const int GAMECOUNT = 5;

    [Authored("counts down once the user wants to join")] SceneObject? joining = null;
    [Authored] Label? label_EnterStop = null;

    public Action? onEnterAction { get; set; }
    public Action? onCancelAction { get; set; }

    /// <summary>Each second one less, then the match begins.</summary>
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
