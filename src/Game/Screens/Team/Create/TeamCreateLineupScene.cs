/*
 * Connects the page of first players to the scene's SetInfo, its protocol and the page manager.
 * Enter activates the page, sets its callbacks and calls Apply, which calls back to
 * OnChangeLineupType to show the pitchers. The next button opens the confirmation box, and a yes
 * there leads to OnClickStart, which sends the chosen club's number.
 */
using Ballclub.TeamCreate;

namespace Ballclub;

/// <summary>The page with the chosen club and its first players.</summary>
public sealed class TeamCreateLineupScene : TeamCreateSubScene
{
    TeamCreateLineupSceneUI? ui;

    /// <summary>
    /// The manager invokes this when the player goes back from the batters, so that he gets to the
    /// pitchers first.
    /// </summary>
    public TeamCreateLineupScene(TeamCreateScene scene, TeamCreateSceneManager manager) : base(scene, Type.LineUp, isRootScene: false, isBackScene: true) =>
        manager.onChangeLineup = OnChangeLineupType;

    public override void Enter()
    {
        base.Enter();
        ui = scene.sceneUI?.ActiveUI(sceneType) as TeamCreateLineupSceneUI;
        if (ui == null) return;
        ui.onChangeLineupType = OnChangeLineupType;
        ui.onClickStart = OnClickStart;
        ui.onClickNext = OnClickNext;
        ui.onClose = GoListScene;
        // The callbacks must be set before this, as Apply invokes onChangeLineupType to fill the
        // first tab.
        ui.Apply(setInfo);
    }

    public void OnChangeLineupType(LineupType type)
    {
        // Stored first, as OnSetCard reads the type back from setInfo.
        setInfo.SetLineupType(type);
        OnSetCard();
    }

    public void OnSetCard()
    {
        if (setInfo.lineupType == LineupType.Pitcher) ui?.SetPitcherCard();
        else ui?.SetBatterCard();
    }

    public void OnClickNext()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        ui?.OpenCreateBox();
    }

    /// <summary>Creates the account. The window stays open until the answer, so that the player can try again after a refusal.</summary>
    public void OnClickStart()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        scene.sceneProtocol?.OnSend_R_ACCOUNT_CREATE(setInfo.selTeamTID);
    }

    public void GoListScene()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        scene.sceneUI?.InActiveUI(sceneType);
        sceneMgr?.Change(Type.List, force: true);
    }
}
