using System.Numerics;

namespace Ballclub.Match;

/// <summary>Nobody whom one sees is here in one moment and elsewhere in the next, or turned round, unless the picture is cut.</summary>
sealed class PictureRules(Action<string> say)
{
    /// <summary>Metres by which a camera that isn't cut moves in a tick at most, and the cosine of what it turns.</summary>
    const float CameraWay = 1.5f, CameraTurn = 0.96f;

    /// <summary>Metres from the picture within which a body may be in it although its object isn't.</summary>
    const float Around = 3;

    /// <summary>Whose feet are below the picture is seen all the same.</summary>
    static readonly Vector3 Hips = Vector3.UnitY;

    /// <summary>Nine fielders, the batter and three runners.</summary>
    const int Men = 13, Batter = 9;

    /// <summary>
    /// Metres in a tick that nobody runs: a sprinter makes 0.16. While a pitch is all there is nobody sprints but who is late for his lead,
    /// and a motion that begins a foot's length from where the last one has ended is seen.
    /// </summary>
    const float Jump = 0.6f, Twitch = 0.14f;

    /// <summary>Degrees that nobody turns in a tick: the hips of a batter who swings make 25.</summary>
    const float Spin = 30;

    /// <summary>Whom one has seen in the tick before, and where and how his hips were; his object, if he wasn't near the picture. Runners go up by their bases, so the last is looked for first.</summary>
    readonly (Actor? Man, Vector3 Place, Quaternion Turn, bool IsNear)[] seen = new (Actor?, Vector3, Quaternion, bool)[Men];
    Vector3 eye, ahead;
    CameraType shot;
    bool wasCut;
    long looked;

    /// <summary>What comes is another picture, whatever the camera does.</summary>
    public void Cut() => shot = CameraType.None;

    public void Look(GameManager match)
    {
        // The last picture stands meanwhile.
        if (match.isBetweenScenes || match.gameCamera.camera is not { } camera) return;
        // A fast machine shows pictures in which nobody has moved.
        if (Time.Ticks == looked) return;
        // What is ordered between two ticks cuts the picture at once, and moves people with the next one.
        bool isCut = wasCut | IsCut(match.gameCamera.cameraType, camera.Object);
        var (sight, corner) = (new Sight(eye, camera.Object.Rotation), Sight.Corner(camera.fieldOfView));
        // A slow frame has several ticks.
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
            // PERF: hips must be worked out. Most men are well outside the picture: they are where their objects are.
            var (_, last, before, wasNear) = Before(actor, i);
            bool isNear = sight.Has(model.GetPosition(), corner, Around) || wasNear && sight.Has(last, corner, Around);
            var place = isNear ? model.GetFootStepPos_YZero() : model.GetPlayerPos_YZero();
            var turn = isNear ? model.footStep_byPelvis?.Rotation ?? default : default;
            seen[i] = (actor, place, turn, isNear);
            if (isCut || last == default) continue;
            if (isNear && wasNear && Degrees(before, turn) is var spin && spin > Spin * ticks && sight.Has(place + Hips, corner))
                say($"{(E_PLAYER_POSITION)actor.playerRole} spins by {spin:f0} degrees in the picture of {shot}");
            // The object of a runner is at his new place at once; his body comes after it.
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
