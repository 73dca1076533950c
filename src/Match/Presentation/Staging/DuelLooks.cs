using static Ballclub.Match.ComingRunners;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>Between two pitches: the pitcher and the batter in turn, and with somebody on base also him and the coach who gives signs.</summary>
public sealed class DuelLooks(GameDirection stage)
{
    /// <summary>From where the batter is seen, of the shots in which he comes to bat.</summary>
    static readonly int[] batterShots = [5, 4, 2, 1, 7];

    /// <summary>How many looks there have been, and of them at the batter: they take turns.</summary>
    int looks, batterSeen;
    /// <summary>The last runner who has been looked at.</summary>
    int runnerSeen;

    static GameCamera gameCamera => GameCamera.Inst;

    public void SeeNext()
    {
        const int toRunner = 1;
        var runner = OnBase;
        // Who has set off with a pitch that was fouled is still on his way back.
        if (runner != null && !IsNear(runner.startBase, runner)) runner = null;
        // A new man on base comes first.
        if (runner?.actor is { } man && man.playerUniqueTID != runnerSeen) (looks, runnerSeen) = (toRunner, man.playerUniqueTID);
        int turn = looks++ % 4;
        if (turn == 0 || turn == 2 && runner == null) SeePitcher();
        else if (turn == 3 || runner == null) SeeBatter();
        else if (turn == toRunner) gameCamera.Show(CameraType.Runner_base1 + (runner.startBase - MBaseType.Base1), runner.actor);
        else
        {
            Engine.COACH_MANAGER.GiveSigns();
            gameCamera.Show(CameraType.Coach_Signs, null);
        }
    }

    /// <summary>The foremost.</summary>
    static RunnerAI? OnBase => Engine.OFFENSE_MANAGER.GetRunner(3) ?? Engine.OFFENSE_MANAGER.GetRunner(2) ?? Engine.OFFENSE_MANAGER.GetRunner(1);

    static void SeePitcher()
    {
        var pitcher = Engine.GetActor(E_PLAYER_POSITION.ePP_P);
        gameCamera.Show(pitcher is { isLeftHand: true } ? CameraType.P_SO_L : CameraType.P_SO_R, pitcher);
    }

    /// <param name="isSteppingIn">He has something else to do than what he always does.</param>
    public void SeeBatter(bool isSteppingIn = false)
    {
        var batter = Engine.GetActor(E_PLAYER_POSITION.ePP_BATTER);
        int shot = batterShots[batterSeen++ % batterShots.Length];
        gameCamera.Show((batter is { isLeftHand: true } ? CameraType.Batter_come_L_01 : CameraType.Batter_come_R_01) + shot - 1, batter);
        if (!isSteppingIn) stage.PlayDirectionMotion((int)SceneTarget.batter, E_PLAYER_POSITION.ePP_BATTER, GameDirection.Habit, DirectionSetPositionType.Default, DirectionPlayerPartsType.Default);
    }
}
