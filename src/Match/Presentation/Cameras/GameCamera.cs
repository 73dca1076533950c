using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameCamera : Singleton<GameCamera>
{
    GameCamera() { }

    public static Action<float>? onShadowDistance { get; set; }
    public SceneObject? goCamera { get; private set; }
    public Camera? camera { get; private set; }
    public GameCamera.CameraSetter? cameraSetter { get; private set; }
    public CameraActionType actionType { get; private set; } = default!;
    public CameraType cameraType { get; private set; } = default!;
    public CameraType curViewCamera { get; set; } = default!;
    public CameraType curBatterCamera { get; set; } = default!;
    public CameraType curPitcherCamera { get; set; } = default!;
    public int curViewCameraNO { get; private set; }
    public float curCamTime { get; private set; }
    public bool isLock { get; private set; }
    public bool isActiveName { get; private set; }
    public bool isActiveCatcherArm { get; private set; }
    public Vector3 TargetPos { get; private set; }
    public SceneObject? TargetObj { get; private set; }
    public SmoothLookAt? camLookAt { get; private set; }
    public SmoothMove? camMove { get; private set; }
    public SmoothPositionLook? camPosLook { get; private set; }
    public SmoothFov? camSmoothFov { get; private set; }
    public SmoothNear? camSmoothNear { get; private set; }
    public void Initialize() { }
    public void Destroy() { }
    public void TickUpdate() { }
    public void ReloadCameraData() { }
    public void SetLock(bool bLock) { }
    public void ActiveCamera(CameraType type, bool mirror = false, SceneObject? target = null) { }
    public void ActiveViewCamera() { }
    public CameraType NextViewCamera() => default!;
    public void ActiveBatterCamera(bool mirror) { }
    public CameraType NextBatterCamera(bool mirror) => default!;
    public void ActivePitcherCamera(bool mirror, bool batterFirstBall = false, Match.GameStateType state = Match.GameStateType.None) { }
    public void ActivePitcherCamera_Classic(bool mirror, CameraType ForceCameraType = CameraType.None) { }
    public CameraType NextPitcherCamera(bool mirror) => default!;
    public void SetPitcherCamera(CameraType type, bool mirror) { }
    public void SetDefaultPitcherCamera() { }
    public void ActivePitcherZoomCamera(bool left, bool bZoomInMove) { }
    public void CheckDefenderCamera(bool overrun) { }
    public void SetTarget(SceneObject? go) { }
    public void SetLookAt(Vector3 point) { }
    public void SetLookAt(SceneObject? go) { }
    public void SetSmoothLookAt(SceneObject? go) { }
    public void MoveCamera(Vector3 point) { }
    public Vector3 CurrentCameraPos() => default!;
    public CameraData? GetCurrentCameraData() => default!;
    public void SetAfterError(bool afterError) { }
    public void Shake() { }
    public void SetupThrowToInfieldCam(float t) { }
    public void AddACamera(CameraActionType type, Match.ACamera aCam, bool force) { }
    public Match.ACamera? CurACamera() => default!;
    public sealed partial class CameraSetter
    {
        public CameraLevel camLevel = default!;
        public CameraData? curCameraData { get; private set; }
        public bool isActiveName { get; private set; }
        public bool isActiveCatcherArm { get; private set; }
        public int autoCamCount { get; private set; }
        public void Initialize(SceneObject goCamera, CameraLevel level) { }
        public void LoadCameraData() { }
        public CameraData? GetCameraData(CameraType type) => default!;
        public CameraActionType ApplyCamera(Camera camera, CameraType camType, bool mirror) => default!;
        public void Destroy() { }
    }
}
