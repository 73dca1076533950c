using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchCampaignStageInfoUI : UIBase, IGameStateUI
{
    [Authored] public Label? label_CampaignTitle;
    [Authored] public Label[] array_Label_ConditionVal = [];
    public void Apply() { }
    public bool SetActive(GameStateType state) => default!;
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
