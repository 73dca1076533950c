/*
 * Keeps five switches in step with the notice settings. Init connects each switch to
 * OnCompleteSwitch, and Apply gives each its place in the array as its index, which comes back
 * with the new state when the handle has stopped. The first three settings are sent to the
 * publisher together; the other two are stored through getPush. Both ways end in Apply, which
 * reads the settings again, so the switches show what is stored and not what was tapped.
 */
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub;

/// <summary>Switches for notices: three kinds from the publisher, and two that the game schedules on this device.</summary>
[Authored("the options' page of the notices")]
public sealed class OptionNoticeUI : OptionPageUI
{
    /// <summary>
    /// Places in switchUI, so the order of the array has to match these numbers.
    /// </summary>
    const int Any = 0, Night = 1, Advertising = 2, TeamBuff = 3, TeamUpgrade = 4;

    [Authored] OptionSwitchUI[] switchUI = [];

    public override void Init()
    {
        base.Init();
        foreach (var one in switchUI)
        {
            one.Init();
            one.onPushSwitch = OnCompleteSwitch;
        }
    }

    public override void Apply()
    {
        var state = ServiceKit.getEnv.getPushState();
        // NoticeKinds holds a title and a description for each switch in turn: switch 3 takes
        // entries 6 and 7.
        for (int i = 0; i < switchUI.Length; i++) switchUI[i].Apply(i, TextId.NoticeKinds[2 * i], TextId.NoticeKinds[2 * i + 1], i switch
        {
            Any => state.Enabled,
            Night => state.Night,
            Advertising => state.Advertising,
            TeamBuff => IsOn(LOCAL_PUSH_TYPE.LOCALPUSH_TEAM_BUFF),
            TeamUpgrade => IsOn(LOCAL_PUSH_TYPE.LOCALPUSH_TEAM_UPGRADE),
            _ => false,
        });
    }

    static bool IsOn(LOCAL_PUSH_TYPE type) => ServiceKit.getPush?.isEnableLocalPush(type) ?? false;

    public void OnCompleteSwitch(int index, bool on)
    {
        // The publisher takes all three settings in one call, so the two that weren't tapped are
        // copied from the current state.
        var state = ServiceKit.getEnv.getPushState();
        switch (index)
        {
            case Any: Send(state with { Enabled = on }); break;
            case Night: Send(state with { Night = on }); break;
            case Advertising: Send(state with { Advertising = on }); break;
            case TeamBuff: Set(LOCAL_PUSH_TYPE.LOCALPUSH_TEAM_BUFF, on); break;
            case TeamUpgrade: Set(LOCAL_PUSH_TYPE.LOCALPUSH_TEAM_UPGRADE, on); break;
        }
    }

    /// <summary>Sends the settings to the publisher. If he refuses them, the switches show the old ones again.</summary>
    void Send(PushState state)
    {
        WaitingUI.Active(true);
        ServiceKit.getEnv.PushSetting(state.Enabled, state.Night, state.Advertising, (success, error) =>
        {
            WaitingUI.Active(false);
            Apply();
            if (!success) ShowError(error?.message);
        });
    }

    void Set(LOCAL_PUSH_TYPE type, bool on)
    {
        ServiceKit.getPush?.SetLocalPush(type, on);
        Apply();
    }
}
