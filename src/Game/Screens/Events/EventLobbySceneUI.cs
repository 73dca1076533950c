/*
 * Lists the events that the player's privilege lets him see, and opens the window that fits the
 * type of the one he clicks. Apply takes the events from EventManager, so it has to run again
 * whenever they change. Each line counts down its own event; when the time is up, it closes that
 * event's window and calls back into Apply, which builds the list anew.
 */
using Ballclub.EventContents;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>The list of current events, the newest first.</summary>
[Authored("the list of events")]
public sealed class EventLobbySceneUI : UIBase
{
    [Authored] UnitScrollRectUI scroll = null!;
    [Authored("in the place of the list when nothing runs")] SceneObject? empty = null;
    [Authored] Label? label_NoEvents = null;

    public Action? onClickBack { get; set; }

    public override void Init()
    {
        scroll.Init();
        UIUtil.SetText(label_NoEvents, TextId.NoEventIsRunning);
        // Hidden until the first Apply, so that the notice doesn't appear before the events are
        // known.
        UIUtil.SetActive(empty, false);
    }

    public void Apply()
    {
        // FindAll makes a new list, so the indexes used by the callback below stay valid even if
        // the manager's list changes.
        var shown = EventManager.Inst.lstBase.FindAll(static some => some.IsShownTo(UserInfo.Inst.userPrivilege));
        scroll.Show<EventListItemUI>(shown.Count, (line, i) =>
        {
            line.onClick = OnClickEvent;
            // Set before the line's Apply, which starts the countdown that calls it.
            line.onExpireEvent = Apply;
            line.Apply(shown[i]);
        });
        UIUtil.SetActive(empty, shown.Count == 0);
    }

    void OnClickEvent(EventBase some)
    {
        // An event of another type is listed too, but a click on it only plays the sound.
        switch ((eEventType)some.eventType)
        {
            case eEventType.Attend: AttendEventBoxUI.Open(some); break;
            case eEventType.Exchange: ExchangeEventBoxUI.Open(some); break;
        }
    }

    [Authored]
    public void OnClickBack()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        onClickBack?.Invoke();
    }
}

/// <summary>An event in the list, with the time that is left.</summary>
[Authored("an event in the list")]
public sealed class EventListItemUI : UIBase
{
    [Authored] RawImage? texture_EventImage = null;
    [Authored] Label? label_Title = null;
    [Authored] Label[] array_PeriodLabels = [];
    [Authored] Label[] array_RemainTimeLabels = [];
    [Authored("mark of those that one comes to")] SceneObject? obj_Attend = null;
    [Authored("mark of exchanges")] SceneObject? obj_Exchange = null;

    EventBase? eBase;

    public Action<EventBase>? onClick { get; set; }
    public Action? onExpireEvent { get; set; }

    public void Apply(EventBase some)
    {
        eBase = some;
        bool isExchange = some.eventType == (int)eEventType.Exchange;
        UIUtil.SetActive(obj_Attend, some.eventType == (int)eEventType.Attend);
        UIUtil.SetActive(obj_Exchange, isExchange);
        if (some.eventData is not { } row) return;
        UIUtil.SetText(label_Title, some.titleString);
        string period = EventTexts.Period(some);
        foreach (var label in array_PeriodLabels) UIUtil.SetText(label, period);
        UIUtil.SetRawImage(texture_EventImage, AssetLoader.LoadAsset<Texture>(isExchange ? "Texture/ExchangeEvent" : "Texture/AttendEvent", row.buttonBG));
        // A line can be applied again while its countdown runs. Without this stop, two would run
        // side by side and both would report the end.
        this.Stop(nameof(CountDown));
        this.Run(CountDown(), nameof(CountDown));
    }

    protected override void OnDisabled() => this.Stop(nameof(CountDown));

    IEnumerator<Wait> CountDown()
    {
        // The loop reads eBase anew on each frame. The variable shown is passed by reference and
        // keeps its value between frames, and the labels are written only when HasTicked returns
        // true.
        for (double shown = -1; eBase is { endTimer.isExpire: false } some;)
        {
            if (some.endTimer.HasTicked(ref shown))
            {
                string left = EventTexts.TimeLeft(some);
                foreach (var label in array_RemainTimeLabels) UIUtil.SetText(label, left);
            }
            yield return Wait.Frame;
        }
        if (eBase is not { } over) yield break;
        // Both windows can be told without checking the type, as each closes only if it is active
        // and shows this event.
        AttendEventBoxUI.Close(over.eventUID);
        ExchangeEventBoxUI.Close(over.eventUID);
        // Comes last, as the listener rebuilds the list and may give this line another event.
        onExpireEvent?.Invoke();
    }

    [Authored]
    public void OnClick()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (eBase != null) onClick?.Invoke(eBase);
    }
}
