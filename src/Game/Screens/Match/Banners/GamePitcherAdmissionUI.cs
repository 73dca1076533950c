/*
 * Presents the pitcher of the fielding club when the match enters PitcherAdmission. Init sets up
 * which figures the record display holds, and each entry into the state then supplies the values
 * for whoever is pitching at that moment.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.UnitEnum;

namespace Ballclub;

/// <summary>Introduces the next pitcher.</summary>
[Authored("who takes the mound")]
public sealed class GamePitcherAdmissionUI : UIBase, IGameStateUI
{
    const int Starter = TextId.StartingPitcher, Reliever = TextId.ReliefPitcher;
    static readonly PlayerRecord[] shown = [PlayerRecord.P_ERA, PlayerRecord.P_Win, PlayerRecord.P_Lose, PlayerRecord.P_Save, PlayerRecord.P_PStrikeOut, PlayerRecord.P_Inning, PlayerRecord.P_WHIP];

    [Authored] SceneObject? go_Card = null;
    [Authored] RawImage? texture_BG = null;
    [Authored] Label? label_Name = null, label_Pos = null;
    [Authored("the first one is the large one")] UnitRecordUI? unitSRecord = null;

    /// <summary>
    /// Looked up again at each use, so a change of pitcher needs no notice to this screen.
    /// </summary>
    static Match.Player? player => TheMatch.defenseTeam?.pitcher;

    public override void Init() => ShownRecord.SetTypes(unitSRecord, shown);

    public void Apply()
    {
        if (player is not { } pitcher) return;
        // The pitcher was found through defenseTeam, so the team isn't null here.
        ClubArt.Show(texture_BG, "INTRO", TheMatch.defenseTeam!.teamInfo.teamGroupTID);
        ClubArt.ShowCard(go_Card, pitcher.playerBase)?.SetRaycast(false);
        UIUtil.SetText(label_Name, Manage.Utility.GetPlayerYearNameText(pitcher.cardTID));
        // Any position other than SP is titled as a reliever.
        UIUtil.SetText(label_Pos, pitcher.pitcherPos == PlayerPosition.SP ? Starter : Reliever);
        unitSRecord?.Apply(ShownRecord.Of(pitcher, pitcher.sPitcherRec));
    }

    public void OnEnter(GameStateType state) => SetActive(state);

    public void SetActive(GameStateType state)
    {
        bool isNow = state == GameStateType.PitcherAdmission;
        // The content is filled before the screen turns active, so it doesn't appear with the
        // previous pitcher.
        if (isNow) Apply();
        SetActive(isNow);
    }

    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
