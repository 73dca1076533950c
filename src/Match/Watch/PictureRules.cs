using System.Numerics;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>Nobody whom one sees is here in one moment and elsewhere in the next, unless the picture is cut.</summary>
sealed class PictureRules(Action<string> say)
{
    /// <summary>Metres by which a camera that isn't cut moves in a tick at most, and the cosine of what it turns.</summary>
    const float CameraWay = 1.5f, CameraTurn = 0.96f;

    /// <summary>Nine fielders, the batter and three runners.</summary>
    const int Men = 13;

    /// <summary>Who has been seen in the tick before. Runners go up by their bases, so the last is looked for first.</summary>
    readonly Actor?[] seen = new Actor?[Men];
    Vector3 eye, ahead;
    CameraType shot;
    bool wasCut;

    public void Look(GameManager match)
    {
        // The last picture stands meanwhile.
        if (match.isBetweenScenes) return;
        // What is ordered between two ticks cuts the picture at once, and moves people with the next one.
        bool isCut = wasCut | IsCut();
        (int jumping, int farthest, float way) = (0, 0, 0);
        for (int i = Men - 1; i >= 0; i--)
        {
            var actor = i < 9 ? Engine.GetDPlayer(i)?.GetActor() : Engine.OFFENSE_MANAGER.GetRunner(i - 9)?.actor;
            if (actor?.model is not { gameObject: { Active: true } body })
            {
                seen[i] = null;
                continue;
            }
            bool wasSeen = seen[i] == actor || Array.IndexOf(seen, actor) >= 0;
            seen[i] = actor;
            if (isCut || !wasSeen || actor.animator is not { } animator || animator.Leap == default) continue;
            if (!match.gameCamera.IsInPicture(body.Position) && !match.gameCamera.IsInPicture(body.Position - animator.Leap)) continue;
            jumping++;
            if (animator.Leap.Length() > way) (way, farthest) = (animator.Leap.Length(), actor.playerRole);
        }
        if (jumping > 0) say($"{(E_PLAYER_POSITION)farthest}{(jumping > 1 ? $" and {jumping - 1} more" : "")} jumps {way:f1} m in the picture of {shot}");
    }

    bool IsCut()
    {
        if (GameCamera.Inst is not { goCamera: { } camera, cameraType: var type }) return true;
        var (from, to) = ((eye, ahead), (camera.Position, camera.Ahead));
        wasCut = type != shot || Vector3.Distance(from.eye, to.Position) > CameraWay || Vector3.Dot(from.ahead, to.Ahead) < CameraTurn;
        (eye, ahead, shot) = (to.Position, to.Ahead, type);
        return wasCut;
    }
}
