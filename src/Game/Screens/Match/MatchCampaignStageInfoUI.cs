/*
 * Shows the title of a campaign stage and a line for each quest, coloured by the mission's
 * progress. A new state reaches OnEnter, which sets the visibility and fills the labels only if
 * the screen is then active.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The goals of a stage and the player's progress. They are visible before each pitch.</summary>
[Authored("what a stage asks for")]
public sealed class MatchCampaignStageInfoUI : UIBase, IGameStateUI
{
    const int Open = ColourId.Plain, Over = ColourId.Warning, Reached = ColourId.Gain;

    [Authored("it takes the place of a name card")] SceneObject? panel = null;
    [Authored] Label? label_CampaignTitle = null;
    [Authored("one for each goal")] Label[] array_Label_ConditionVal = [];

    public override void Init()
    {
        base.Init();
        // Covers is shared beyond this screen, so Clear has to take out what is added here, or the
        // list would keep a panel of a screen that is gone.
        if (panel != null) NameCardUI.Covers.Add(panel);
    }

    public override void Clear()
    {
        if (panel != null) NameCardUI.Covers.Remove(panel);
        base.Clear();
    }

    public void OnEnter(GameStateType state)
    {
        if (SetActive(state)) Apply();
    }

    public bool SetActive(GameStateType state)
    {
        SetActive(state == GameStateType.Ready2Hit && TheMatch.dataMgr?.gameMode == GameMode.Campaign);
        return isActive;
    }

    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }

    public void Apply()
    {
        // Without campaign data the labels keep their previous text.
        if (TheMatch.dataMgr?.campaignInfo is not { stageData: { } stage } info) return;
        UIUtil.SetText(label_CampaignTitle, CampaignNames.Of(stage));
        if (info.defineData?.lstQuests is not { } quests) return;
        for (int i = 0; i < array_Label_ConditionVal.Length; i++)
        {
            UIUtil.SetActive(array_Label_ConditionVal[i], i < quests.Count);
            // With 2 quests and 3 labels, the label at index 2 is hidden. A quest without a
            // matching mission leaves its label visible but unchanged.
            if (i >= quests.Count || TheMatch.gameMgr?.campaignMission.Find(quests[i].type) is not { } mission) continue;
            UIUtil.SetText(array_Label_ConditionVal[i], quests[i].conditionStringID, mission.value, mission.targetValue);
            // With a target of 3, a value of 2 is plain for either kind of goal. At 3 it becomes a
            // warning for OrUnder and a gain for OrAbove.
            UIUtil.SetColor(array_Label_ConditionVal[i], mission.value < mission.targetValue ? Open : mission.operType switch
            {
                Campaign.QuestOperationType.OrUnder => Over,
                Campaign.QuestOperationType.OrAbove => Reached,
                _ => Open,
            });
        }
    }
}
