using System.Numerics;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>Nobody whom one sees is here in one moment and elsewhere in the next, unless the picture is cut.</summary>
sealed class PictureRules(Action<string> say)
{
    /// <summary>Metres in a tick that nobody runs: a sprinter makes 0.16.</summary>
    const float Jump = 0.6f;
    /// <summary>Metres by which a camera that isn't cut moves in a tick at most, and the cosine of what it turns.</summary>
    const float CameraWay = 1.5f, CameraTurn = 0.96f;

    /// <summary>Nine fielders, the batter and three runners.</summary>
    const int Men = 13;

    readonly (Actor? Who, Vector3 Place, bool IsShown)[] men = new (Actor?, Vector3, bool)[Men], before = new (Actor?, Vector3, bool)[Men];
    Vector3 eye, ahead;
    CameraType shot;

    public void Look(GameManager match)
    {
        // The last picture stands meanwhile.
        if (match.isBetweenScenes) return;
        bool isCut = IsCut();
        men.CopyTo(before, 0);
        (int jumping, int farthest, float way) = (0, 0, 0);
        for (int i = 0; i < Men; i++)
        {
            var actor = i < 9 ? Engine.GetDPlayer(i)?.GetActor() : Engine.OFFENSE_MANAGER.GetRunner(i - 9)?.actor;
            if (actor?.model is not { gameObject.Active: true } model)
            {
                men[i] = default;
                continue;
            }
            men[i] = (actor, model.GetFootStepPos_YZero(), true);
            if (isCut || Find(actor, i) is not { IsShown: true } last || Vector3.Distance(last.Place, men[i].Place) is not (> Jump and var jump)) continue;
            if (!match.gameCamera.IsInPicture(last.Place) && !match.gameCamera.IsInPicture(men[i].Place)) continue;
            jumping++;
            if (jump > way) (way, farthest) = (jump, actor.playerRole);
        }
        if (jumping > 0) say($"{(E_PLAYER_POSITION)farthest}{(jumping > 1 ? $" and {jumping - 1} more" : "")} jumps {way:f1} m in the picture of {shot}");
    }

    /// <summary>A batter who has become a runner has another place in the list.</summary>
    (Actor? Who, Vector3 Place, bool IsShown) Find(Actor actor, int index)
    {
        if (before[index].Who == actor) return before[index];
        foreach (var man in before)
            if (man.Who == actor) return man;
        return default;
    }

    bool IsCut()
    {
        if (GameCamera.Inst is not { goCamera: { } camera, cameraType: var type }) return true;
        var (from, to) = ((eye, ahead), (camera.Position, camera.Ahead));
        bool isCut = type != shot || Vector3.Distance(from.eye, to.Position) > CameraWay || Vector3.Dot(from.ahead, to.Ahead) < CameraTurn;
        (eye, ahead, shot) = (to.Position, to.Ahead, type);
        return isCut;
    }
}
