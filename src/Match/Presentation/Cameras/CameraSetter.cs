using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameCamera
{
    /// <summary>The shots that a camera of this level may show, and the data of the current one.</summary>
    public sealed class CameraSetter
    {
        readonly ICameraData?[] camData = new ICameraData?[(int)CameraType.Max];
        /// <summary>The shots for spectators, without gaps.</summary>
        readonly List<ICameraData> autoCamData = [];

        public readonly CameraLevel camLevel;

        CameraClip? clip;
        Vector3 start;
        Quaternion ahead;

        public CameraSetter(CameraLevel level)
        {
            camLevel = level;
            LoadCameraData();
        }

        public CameraData? curCameraData { get; private set; }
        public bool isActiveName { get; private set; }
        public bool isActiveCatcherArm { get; private set; }
        public int autoCamCount => autoCamData.Count;

        public void LoadCameraData()
        {
            Array.Clear(camData);
            autoCamData.Clear();
            var rows = new List<CameraData>();
            for (var type = CameraType.None; type < CameraType.Max; type++)
            {
                if (!CameraDataTBL.GatherFromTBL(type, camLevel, rows)) continue;
                ICameraData shot = rows.Count == 1 ? rows[0] : new CameraDataEx(rows);
                if (type is >= CameraType.AutoPlayCamera_01 and <= CameraType.AutoPlayCamera_End) autoCamData.Add(shot);
                else camData[(int)type] = shot;
            }
        }

        /// <summary>If a shot has several versions, one of them is picked at random.</summary>
        public CameraData? GetCameraData(CameraType type)
        {
            if (type == CameraType.AutoPlayCamera_End) return autoCamData.LastOrDefault()?.getData;
            if (type is >= CameraType.AutoPlayCamera_01 and < CameraType.AutoPlayCamera_End) return autoCamData.ElementAtOrDefault(type - CameraType.AutoPlayCamera_01)?.getData;
            return type is >= CameraType.None and < CameraType.Max ? camData[(int)type]?.getData : null;
        }

        /// <summary>Cuts to a shot. If it has no data, the picture stays as it is.</summary>
        public CameraActionType ApplyCamera(Camera camera, CameraType camType, bool mirror)
        {
            curCameraData = GetCameraData(camType);
            if (curCameraData is not { } shot)
            {
                if (camType is not (CameraType.None or CameraType.Max)) TableManager.Lacks(camType);
                return CameraActionType.None;
            }
            var (place, turn) = (shot.position, shot.rotation);
            camera.Object.LocalPosition = mirror ? place with { X = -place.X } : place;
            camera.Object.LocalEuler = mirror ? turn with { Y = -turn.Y } : turn;
            (camera.fieldOfView, camera.near, camera.far) = (shot.fov, shot.near, shot.far);
            (isActiveName, isActiveCatcherArm) = (shot.activeName, shot.activeCatcherArm);
            (clip, start, ahead) = (CameraClip.Find(shot.animationClip), camera.Object.Position, camera.Object.Rotation);
            onShadowDistance?.Invoke(shot.shadowDistance);
            return shot.action;
        }

        /// <summary>Moves the camera along the path of its shot, to where it is after this many seconds.</summary>
        public void Travel(Camera camera, float time)
        {
            if (clip == null) return;
            camera.Object.Position = start + Vector3.Transform(clip.At(time), ahead);
            if (clip.Aim(time) is { } aim) camera.Object.LookAt(start + Vector3.Transform(aim, ahead));
        }
    }
}
