using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A new level of the team, as a step in the queue of popups. Its reward has already arrived.</summary>
public sealed class EffectTeamLevelUpInfo(int teamLevel) : IEventAction
{
    public int teamLevel { get; } = teamLevel;
    public Action<IEventAction>? onFinish { get; set; }
    public int orderNo => 0;
    public EventActionType type => EventActionType.TeamLevelUp;
    public float nextSeconds => 0;

    public void Action()
    {
        if (TeamLevelUpFxBoxUI.Open(this) == null) Finish();
    }

    public void Finish() => onFinish?.Invoke(this);
    public bool IsPlay() => true;
}

/// <summary>
/// Shows the team's new level and its rewards. When the player closes this popup, the reward of the next level is
/// requested, if there is one.
/// </summary>
[Authored("a new level of the team with its rewards")]
public sealed class TeamLevelUpFxBoxUI : BoxUI
{
    /// <summary>The popup can't be closed during this many seconds, as a tap may be meant for something else.</summary>
    const float LeastTime = 0.6f;

    [Authored] Label? label_Title = null;
    [Authored] Label? label_Notice = null;
    [Authored] Label? label_Touch = null;
    [Authored] Label label_Level = null!;
    [Authored("holds the rewards")] SceneObject itemRoot = null!;

    GameObjectPool goPool = null!;
    EffectTeamLevelUpInfo? info;
    bool isCanClose;

    public static TeamLevelUpFxBoxUI? Open(EffectTeamLevelUpInfo info)
    {
        var box = MainUI.ActiveUI<TeamLevelUpFxBoxUI>(eUIRootType.Overlay, UI.TeamLevelUpFxBoxUI, new UIResc("TeamManagement", "TeamLevelUpFxBoxUI"), 970);
        box?.Apply(info);
        return box;
    }

    public override void Init()
    {
        goPool = GameObjectPool.MakeComponent(Object, new UIResc("Common", "Item/ItemIconUI").GetObject(), 5, 2);
        UIUtil.SetText(label_Title, TextId.LevelUp);
        UIUtil.SetText(label_Notice, TextId.LevelUpItems);
        UIUtil.SetText(label_Touch, TextId.TouchToContinue);
    }

    public void Apply(EffectTeamLevelUpInfo info)
    {
        (this.info, isCanClose) = (info, false);
        this.CancelAfter(nameof(SetCanClose));
        this.After(LeastTime, nameof(SetCanClose), SetCanClose);
        if (TeamLevelTBL.GetDataByLevel(info.teamLevel) is not { } row) return;
        UIUtil.SetText(label_Level, NumberTexts.Of(info.teamLevel));
        goPool.Remove(itemRoot);
        foreach (var reward in row.lstRewards) goPool.AddChild<ItemIconUI>(itemRoot)?.Apply(new ItemBase(reward), ItemIconUI.Type.Mail, isDisplayCount: true);
    }

    public void SetCanClose() => isCanClose = true;

    public override void OnClose()
    {
        if (!isCanClose) return;
        isCanClose = false;
        SetActive(false);
        info?.Finish();
        Net.GProtocol.UpdateTeamExpReward();
    }
}
