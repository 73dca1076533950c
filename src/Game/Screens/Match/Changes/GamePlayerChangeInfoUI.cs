using Ballclub.Match;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Announces a substitution in one line.</summary>
[Authored("tells of a substitution")]
public sealed class GamePlayerChangeInfoUI : UIBase, IGameStateUI
{
    const int Batting = TextId.BattingTeamChange, Fielding = TextId.FieldingTeamChange;

    [Authored] RawImage? texture_BarBG = null, img_Icon = null;
    [Authored] Label? txtTitle = null, txtPosition = null, txtOutPlayer = null, txtInPlayer = null;
    [Authored("around what is told of the players")] SceneObject? line = null;

    bool isDefenseTeamChange;

    static GameManager? gameMgr => TheMatch.gameMgr;

    public void OnEnter(GameStateType state)
    {
        var change = gameMgr?.gameAct.change;
        isDefenseTeamChange = change is { defenseTeamChangeRole: not 0 };
        SetActive(state == GameStateType.ChangePlayer && (isDefenseTeamChange || change is { offenseTeamChangeRole: not 0 }));
        if (isActive) Apply();
    }

    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }

    public void Apply()
    {
        if (gameMgr is not { } match) return;
        var team = (isDefenseTeamChange ? match.defenseTeam : match.attackTeam).teamInfo;
        UIUtil.SetText(txtTitle, isDefenseTeamChange ? Fielding : Batting);
        ClubArt.Show(texture_BarBG, "ATT_LINEUP", team.teamGroupTID);
        if (TeamListTBL.GetData(team.teamTID) is { } row) UIUtil.SetRawImage(img_Icon, AssetLoader.LoadAsset<Texture>("Texture/TeamEmblem", row.team512Emblem));

        var changes = isDefenseTeamChange ? match.gameAct.change.defenseTeamChangeList : match.gameAct.change.offenseTeamChangeList;
        UIUtil.SetActive(line, changes.Count > 0);
        if (changes.Count == 0) return;
        var (incoming, outgoing) = (changes[0].inPlayer, changes[0].outPlayer);
        // Shows the position of the player who comes in, as the one who leaves may have been a substitute without one.
        // Pitchers don't take over a role, so for them it is the role of the one who leaves.
        UIUtil.SetText(txtPosition, Manage.Utility.GetPositionName(outgoing.isLineupPitcher ? outgoing.pitcherPos : incoming.batterPos));
        UIUtil.SetText(txtOutPlayer, Manage.Utility.GetPlayerYearNameText(outgoing.cardTID));
        UIUtil.SetText(txtInPlayer, Manage.Utility.GetPlayerYearNameText(incoming.cardTID));
    }
}
