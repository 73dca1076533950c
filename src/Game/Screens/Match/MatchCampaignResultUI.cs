/*
 * Holds the parts of a campaign stage's result: markers for cleared and failed, labels for mission
 * and reward, and the reward group.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchCampaignResultUI : UIBase, IGameStateUI
{
    [Authored] public SceneObject? clearObj, failedObj, checkObj;
    [Authored] public Label? label_Mission, label_Reward, label_Touch, label_MissionName, label_MissionCount;
    [Authored] public CampaignResultRewardUI? rewardGroupUI;
    public Campaign.StageBase? stageBase { get; private set; }
    public void Apply() { }
    public void SetActive(GameStateType state) { }
    public int GetQuestTypeCount(Campaign.StageBase stage) => default!;
    public int GetQuestTypeValue(Campaign.StageBase stage) => default!;
    [Authored] public void OnClickTouch() { }
    /// <summary>
    /// The bool picks the inherited SetActive, not the overload for a state. The screen is thus
    /// hidden whenever a state begins, and whatever shows it has to do so after that.
    /// </summary>
    public void OnEnter(GameStateType state) => SetActive(false);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
