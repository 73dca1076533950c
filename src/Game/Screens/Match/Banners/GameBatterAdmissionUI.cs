using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.UnitEnum;

namespace Ballclub;

/// <summary>Introduces the next batter.</summary>
[Authored("who comes to the plate")]
public sealed partial class GameBatterAdmissionUI : UIBase, IGameStateUI
{
    static readonly PlayerRecord[] shown = [PlayerRecord.B_AVG, PlayerRecord.B_AB, PlayerRecord.B_HIT, PlayerRecord.B_RBI, PlayerRecord.B_OBP, PlayerRecord.B_StealSuccess, PlayerRecord.B_Homerun];

    [Authored] SceneObject? go_Card = null;
    [Authored] RawImage? texture_BG = null;
    [Authored] Label? label_Name = null;
    [Authored("a clip for each club")] ClipPlayer? anim_OnOpen = null;
    [Authored("the first one is the large one")] UnitRecordUI? unitSRecord = null;

    public override void Init() => ShownRecord.SetTypes(unitSRecord, shown);

    public void Apply()
    {
        if (TheMatch.attackTeam is not { curBatter: { } batter } team) return;
        int club = team.teamInfo.teamGroupTID;
        if (club is > 0 and <= 5) anim_OnOpen?.Play($"FX_InGameBatterAdmissionUI_{"QOSMT"[club - 1]}");
        ClubArt.Show(texture_BG, "INTRO", club);
        ClubArt.ShowCard(go_Card, batter.playerBase)?.SetRaycast(false);
        UIUtil.SetText(label_Name, Manage.Utility.GetPlayerYearNameText(batter.cardTID));
        unitSRecord?.Apply(ShownRecord.Of(batter, batter.sBatterRec));
    }

    public void OnEnter(GameStateType state) => SetActive(state);

    public void SetActive(GameStateType state)
    {
        SetActive(state == GameStateType.BatterAdmission);
        if (isActive) Apply();
    }

    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
