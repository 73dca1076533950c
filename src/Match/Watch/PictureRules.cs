using System.Numerics;

namespace Ballclub.Match;

/// <summary>
/// Checks that nobody in the picture moves to another place or turns round from one moment to the next, unless the camera
/// cuts.
/// </summary>
sealed class PictureRules(Action<string> say)
{
    /// <summary>How many metres a camera moves in a tick at most, unless it cuts, and the cosine of the angle by which it turns.</summary>
    const float CameraWay = 1.5f, CameraTurn = 0.96f;

    /// <summary>If an object is outside the picture but not more than this many metres, the body may still be in it.</summary>
    const float Around = 3;

    /// <summary>A player is in the picture if his hips are. His feet may be below it.</summary>
    static readonly Vector3 Hips = Vector3.UnitY;

    /// <summary>Nine fielders, the batter and three runners.</summary>
    const int Men = 13, Batter = 9;

    /// <summary>
    /// Metres in a tick that nobody moves. A sprinter makes 0.16. The second value is for the time of a pitch, when nobody
    /// sprints, except a runner who is late for his lead. It is so small that a new motion is noticed if it begins a foot's
    /// length from where the last one has ended.
    /// </summary>
    const float Jump = 0.6f, Twitch = 0.14f;

    /// <summary>Degrees that nobody turns in a tick. The hips of a batter who swings turn by 25.</summary>
    const float Spin = 30;

    /// <summary>
    /// The players in the last tick, with position and rotation of their hips, or of their objects if they weren't near the
    /// picture. Runners get a higher index with each base, so the last one is looked up first.
    /// </summary>
    readonly (Actor? Man, Vector3 Place, Quaternion Turn, bool IsNear)[] seen = new (Actor?, Vector3, Quaternion, bool)[Men];
    Vector3 eye, ahead;
    CameraType shot;
    bool wasCut;
    long looked;

    /// <summary>Makes the next picture count as a cut, whatever the camera does.</summary>
    public void Cut() => shot = CameraType.None;

    public void Look(GameManager match)
    {
        // Between two scenes, the last picture stays on the screen.
        if (match.isBetweenScenes || match.gameCamera.camera is not { } camera) return;
        // On a fast machine, there are frames in which nobody has moved.
        if (Time.Ticks == looked) return;
        // An order between two ticks changes the camera at once, but people only move with the next tick. So a cut also
        // counts for the next check.
        bool isCut = wasCut | IsCut(match.gameCamera.cameraType, camera.Object);
        var (sight, corner) = (new Sight(eye, camera.Object.Rotation), Sight.Corner(camera.fieldOfView));
        // A slow frame contains several ticks.
        bool isPitch = !match.gameInfo.isSteal && match.GetGameState() is >= GameStateType.Ready2Hit and <= GameStateType.ThrowEnd and not GameStateType.Hit;
        long ticks = Math.Max(1, Time.Ticks - looked);
        looked = Time.Ticks;
        (int jumping, int farthest, float way) = (0, 0, 0);
        for (int i = Men - 1; i >= 0; i--)
        {
            var actor = i < 9 ? Engine.GetDPlayer(i)?.GetActor() : Engine.OFFENSE_MANAGER.GetRunner(i - 9)?.actor;
            if (actor?.model is not { gameObject.Active: true } model)
            {
                seen[i] = default;
                continue;
            }
            // PERF: the position of the hips has to be calculated from the whole pose. For players far outside the picture,
            // which is most of them, the position of the object is enough.
            var (_, last, before, wasNear) = Before(actor, i);
            bool isNear = sight.Has(model.GetPosition(), corner, Around) || wasNear && sight.Has(last, corner, Around);
            var place = isNear ? model.GetFootStepPos_YZero() : model.GetPlayerPos_YZero();
            var turn = isNear ? model.footStep_byPelvis?.Rotation ?? default : default;
            seen[i] = (actor, place, turn, isNear);
            if (isCut || last == default) continue;
            if (isNear && wasNear && Degrees(before, turn) is var spin && spin > Spin * ticks && sight.Has(place + Hips, corner))
                say($"{(E_PLAYER_POSITION)actor.playerRole} spins by {spin:f0} degrees in the picture of {shot}");
            // The object of a runner is at his new place at once, and his body follows.
            float jump = Vector3.Distance(last, place);
            if (jump <= (isNear == wasNear ? (isPitch && i <= Batter ? Twitch : Jump) * ticks : RunnerAI.LongestWayBack)) continue;
            if (!sight.Has(place + Hips, corner) && !sight.Has(last + Hips, corner)) continue;
            jumping++;
            if (jump > way) (way, farthest) = (jump, actor.playerRole);
        }
        if (jumping > 0) say($"{(E_PLAYER_POSITION)farthest}{(jumping > 1 ? $" and {jumping - 1} more" : "")} jumps {way:f2} m in the picture of {shot}");
    }

    static float Degrees(Quaternion from, Quaternion to) => float.RadiansToDegrees(2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(from, to)))));

    (Actor? Man, Vector3 Place, Quaternion Turn, bool IsNear) Before(Actor actor, int index)
    {
        if (seen[index].Man == actor) return seen[index];
        foreach (var one in seen)
            if (one.Man == actor) return one;
        return default;
    }

    bool IsCut(CameraType type, SceneObject camera)
    {
        var (place, way) = (camera.Position, camera.Ahead);
        wasCut = type != shot || Vector3.Distance(eye, place) > CameraWay || Vector3.Dot(ahead, way) < CameraTurn;
        (eye, ahead, shot) = (place, way, type);
        return wasCut;
    }
}
