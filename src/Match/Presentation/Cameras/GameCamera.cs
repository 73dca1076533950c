/*
 * Turns a request for a shot into a cut and then has the shot steered tick by tick. Initialize
 * must find the camera first; until then cuts and ticks return at once. The methods for watching,
 * batting and pitching settle on a shot and go through ActiveCamera, which stops earlier movement,
 * has CameraSetter apply the shot and keeps the action type it returns. That type picks the
 * ACamera in dicCamera whose UpdateTrace and UpdateFOV are called by TickUpdate.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Settings;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// The only camera of a match. It never chooses a shot itself: the states of the match, staged scenes and plays ask for one.
/// The data of a shot are in a table, and an <see cref="ACamera"/> for its kind makes the camera follow the play.
/// </summary>
public sealed partial class GameCamera : Singleton<GameCamera>
{
    const string ViewKey = "ViewCameraNumber", BatterKey = "BatterCameraNumber", PitcherKey = "PitcherCameraNumber";
    /// <summary>
    /// Seconds in which the lens widens and comes back once, and degrees per second at which it
    /// does: the peak is at half a cycle, 0.075 * 20 = 1.5 degrees.
    /// </summary>
    const float shakeCycleTime = 0.15f, shake_intensity = 20;

    readonly Dictionary<CameraActionType, ACamera> dicCamera = [];
    Kept<SceneObject> goTarget;
    DepthOfFieldSetter? dofSetter;
    bool isAfterError;
    Vector3 targetAfterError;
    float shakeTime, originFov;

    GameManager? match;

    GameCamera() { }

    public static Action<float>? onShadowDistance { get; set; }

    public SceneObject? goCamera { get; private set; }
    public Camera? camera { get; private set; }
    public CameraSetter? cameraSetter { get; private set; }
    public CameraActionType actionType { get; private set; }
    public CameraType cameraType { get; private set; }
    /// <summary>The shots that the player has chosen for watching, batting and pitching.</summary>
    public CameraType curViewCamera { get; set; } = CameraType.AutoPlayCamera_01;
    public CameraType curBatterCamera { get; set; } = CameraType.Batter_View_01;
    public CameraType curPitcherCamera { get; set; } = CameraType.Pitcher_View_01;
    /// <summary>True if the current shot is one of these three.</summary>
    public bool isChosen => cameraType == curViewCamera || cameraType == curBatterCamera || cameraType == curPitcherCamera;
    /// <summary>Number of the shot for watching within its group.</summary>
    public int curViewCameraNO { get; private set; }
    /// <summary>Seconds since the last cut.</summary>
    public float curCamTime { get; private set; }
    /// <summary>
    /// While this is set, ActiveCamera refuses cuts and TickUpdate moves nothing. Direct calls such
    /// as SetLookAt and MoveCamera still act.
    /// </summary>
    public bool isLock { get; private set; }

    /// <summary>False for a ball that has been hit, because name cards would hide it.</summary>
    public bool isActiveName => cameraSetter is { isActiveName: true } && match?.ballMgr.ballType != BallType.HitBall;
    public bool isActiveCatcherArm => cameraSetter is { isActiveCatcherArm: true };
    public SceneObject? TargetObj => goTarget.Value;
    /// <summary>
    /// Without a target this is the origin, not the last place known.
    /// </summary>
    public Vector3 TargetPos => TargetObj?.Position ?? default;

    /// <summary>
    /// These helpers are added to the camera at their first use. They need goCamera, so Initialize
    /// must have found it.
    /// </summary>
    public SmoothLookAt camLookAt => goCamera!.GetOrAdd<SmoothLookAt>();
    public SmoothMove camMove => goCamera!.GetOrAdd<SmoothMove>();
    public SmoothPositionLook camPosLook => goCamera!.GetOrAdd<SmoothPositionLook>();
    public SmoothFov camSmoothFov => goCamera!.GetOrAdd<SmoothFov>();
    public SmoothNear camSmoothNear => goCamera!.GetOrAdd<SmoothNear>();

    // --- Start and end of a match

    public void Initialize(GameManager match)
    {
        (this.match, camera, cameraSetter) = (match, null, null);
        // Camera and setter were cleared above, so a search that fails leaves them null, and
        // ActiveCamera and TickUpdate then do nothing.
        goCamera = GameWorld.Current.Find("BatterCamera");
        if (goCamera == null)
        {
            Log.Error("[CAMERA] object find failed!");
            return;
        }
        camera = goCamera.Get<Camera>();
        if (camera == null)
        {
            Log.Error("[CAMERA] camera find failed!");
            return;
        }
        (isLock, cameraType, actionType, curCamTime, shakeTime) = (false, CameraType.None, CameraActionType.None, 0, 0);
        cameraSetter = new CameraSetter(CameraLevel._02);
        dofSetter = DepthOfFieldSetter.Setup(camera, goCamera);
        curPitcherCamera = CameraType.Pitcher_View_01;
        // A saved number may lie outside its group: ActiveViewCamera and ActiveBatterCamera bring
        // it back into range before they cut to it.
        curViewCamera = (CameraType)SettingsFile.Main.GetInt(ViewKey, (int)CameraType.AutoPlayCamera_01);
        curBatterCamera = (CameraType)SettingsFile.Main.GetInt(BatterKey, (int)CameraType.Batter_View_01);
        // Each steering is built for one GameManager, so a new match needs new ones. Without this,
        // AddACamera would keep those of the last match, as force is false.
        dicCamera.Clear();
        AddACamera(CameraActionType.TraceTarget, new TraceTargetCamera(match), false);
        AddACamera(CameraActionType.TraceHit, new TraceHitCamera(match), false);
        AddACamera(CameraActionType.TraceHomerun, new HomerunCamera(match), false);
        AddACamera(CameraActionType.BatterLink, new BatterLinkCamera(match), false);
        AddACamera(CameraActionType.WildPitch, new WildPitchCamera(match), false);
        AddACamera(CameraActionType.StealDefense, new StealDefenseCamera(match), false);
        AddACamera(CameraActionType.NotOut, new NotOutCamera(match), false);
    }

    public void Destroy()
    {
        (match, goCamera, camera, cameraSetter, dofSetter, goTarget, actionType) = (null, null, null, null, null, null, CameraActionType.None);
        dicCamera.Clear();
    }

    /// <summary>
    /// A type that is taken already is logged in either case; only with force does the new steering
    /// replace the old one.
    /// </summary>
    public void AddACamera(CameraActionType type, ACamera aCam, bool force)
    {
        if (dicCamera.ContainsKey(type))
        {
            Log.Error($"already exist camera : {type}");
            if (!force) return;
        }
        dicCamera[type] = aCam;
    }

    /// <summary>
    /// None and Max stand for shots without steering and give null quietly. Any other type must
    /// have been added, or each call logs an error, and TickUpdate calls this every tick.
    /// </summary>
    public ACamera? CurACamera()
    {
        if (actionType is CameraActionType.None or CameraActionType.Max) return null;
        if (dicCamera.TryGetValue(actionType, out var steering)) return steering;
        Log.Error($"not exist camera : {actionType}");
        return null;
    }

    public void SetLock(bool bLock) => isLock = bLock;

    // --- Shots

    /// <summary>Cuts to a shot. If it is the current one already, it just goes on.</summary>
    public void ActiveCamera(CameraType type, bool mirror = false, SceneObject? target = null)
    {
        // Only the type decides whether it is the same shot: another target or mirror is ignored
        // then, so use SetTarget to change the target of a running shot.
        if (isLock || type == cameraType || camera == null || cameraSetter == null) return;
        // The helpers sit on the camera and outlive a cut; one still at work would go on changing
        // the new shot.
        camMove.Stop();
        camPosLook.Stop();
        camSmoothFov.Stop();
        camSmoothNear.Stop();
        // Otherwise the camera would still follow the target of the last shot.
        SetSmoothLookAt(null);
        Log.Info($"### ActiveCamera : {type}");
        (curCamTime, cameraType, shakeTime) = (0, type, 0);
        // This must come before the next two calls: SetTarget reads the new shot's data for the
        // blur, and CurACamera goes by the new action type.
        actionType = cameraSetter.ApplyCamera(camera, type, mirror);
        SetTarget(target);
        CurACamera()?.Setup(target);
        Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.Catcher_Camera_Parts_Set, isActiveCatcherArm);
    }

    /// <summary>Widens the picture during a throw from the outfield, so that the infield fits into it when the ball arrives.</summary>
    public void SetupThrowToInfieldCam(float t)
    {
        const float widest = 13;
        // A lens of 10 degrees is opened to 13, one of 20 stays as it is.
        if (camera is { fieldOfView: < widest }) camSmoothFov.Set(-1, widest, 0, t);
    }

    /// <summary>Follows the player who has the ball, or the ball itself if nobody has it.</summary>
    public void FollowHit() => ActiveCamera(CameraType.TraceCamera_02, false, match?.ballMgr.catchPlayerTransform ?? match?.ballMgr.ballObject);

    public void ActiveViewCamera()
    {
        int count = cameraSetter?.autoCamCount ?? 0;
        // The last place in the group belongs to AutoPlayCamera_End. With a count of 5, offsets 0
        // to 3 stay as they are, and 4 or more become End.
        if (curViewCamera < CameraType.AutoPlayCamera_01) curViewCamera = CameraType.AutoPlayCamera_01;
        else if (curViewCamera - CameraType.AutoPlayCamera_01 >= count - 1) curViewCamera = CameraType.AutoPlayCamera_End;
        Choose(curViewCamera, CameraType.AutoPlayCamera_01, false, ViewKey);
    }

    public CameraType NextViewCamera()
    {
        // Only End leads back to the first shot. The step may reach the last place, which
        // ActiveViewCamera turns into End, so the result is read after that call.
        curViewCamera = curViewCamera == CameraType.AutoPlayCamera_End ? CameraType.AutoPlayCamera_01 : curViewCamera + 1;
        ActiveViewCamera();
        return curViewCamera;
    }

    public void ActiveBatterCamera(bool mirror)
    {
        if (curBatterCamera is < CameraType.Batter_View_01 or > CameraType.Batter_View_03) curBatterCamera = CameraType.Batter_View_01;
        Choose(curBatterCamera, CameraType.Batter_View_01, mirror, BatterKey);
    }

    public CameraType NextBatterCamera(bool mirror)
    {
        // After Batter_View_03 this leaves the range on purpose: ActiveBatterCamera then starts
        // again at Batter_View_01.
        curBatterCamera++;
        ActiveBatterCamera(mirror);
        return curBatterCamera;
    }

    public void ActivePitcherCamera(bool mirror, bool batterFirstBall = false, GameStateType state = GameStateType.None) => ActivePitcherCamera_Classic(mirror);

    public void ActivePitcherCamera_Classic(bool mirror, CameraType ForceCameraType = CameraType.None)
    {
        // A forced shot skips the range check and becomes the chosen one, so it is saved as well.
        if (ForceCameraType != CameraType.None) curPitcherCamera = ForceCameraType;
        else if (curPitcherCamera is < CameraType.Pitcher_View_01 or > CameraType.Pitcher_View_04) curPitcherCamera = CameraType.Pitcher_View_01;
        Choose(curPitcherCamera, CameraType.Pitcher_View_01, mirror, PitcherKey);
    }

    public CameraType NextPitcherCamera(bool mirror)
    {
        curPitcherCamera++;
        ActivePitcherCamera_Classic(mirror);
        return curPitcherCamera;
    }

    public void SetDefaultPitcherCamera() => curPitcherCamera = CameraType.Pitcher_View_01;

    void Choose(CameraType type, CameraType first, bool mirror, string key)
    {
        ActiveCamera(type, mirror);
        // Counted from the first shot of whichever group was asked for last: Pitcher_View_03 gives
        // 2 if the numbers follow each other.
        curViewCameraNO = type - first;
        // Written only on a change. A choice made under a lock is kept too, though the cut itself
        // was refused.
        if (SettingsFile.Main.GetInt(key) != (int)type) SettingsFile.Main.SetInt(key, (int)type);
    }

    // --- Where the camera looks

    public bool IsInPicture(Vector3 place) => camera != null && new Sight(camera.Object.Position, camera.Object.Rotation).Has(place, Sight.Corner(camera.fieldOfView));

    public void SetTarget(SceneObject? go)
    {
        (goTarget, isAfterError) = (go, false);
        // The blur may focus on the target, so it has to learn of each new one, null included.
        if (GetCurrentCameraData() is { } shot) dofSetter?.Apply(shot, go);
    }

    public void SetLookAt(Vector3 point) => goCamera?.LookAt(point);

    public void SetLookAt(SceneObject? go)
    {
        if (go != null) SetLookAt(go.Position);
    }

    /// <summary>Follows an object in the way that the shot's data describe. Null means that nobody is followed.</summary>
    public void SetSmoothLookAt(SceneObject? go)
    {
        // Offset and damping come from the shot that is current now. ActiveCamera calls this
        // before it applies the new one, where only the null target matters.
        if (GetCurrentCameraData() is not { } shot || goCamera == null) return;
        var look = camLookAt;
        look.camNo = shot.no;
        look.SetTarget(go);
        look.SetOffset(shot.offset);
        look.SetDamping(shot.damping);
    }

    public void MoveCamera(Vector3 point)
    {
        if (goCamera != null) goCamera.Position = point;
    }

    public Vector3 CurrentCameraPos() => goCamera?.Position ?? default;
    public CameraData? GetCurrentCameraData() => cameraSetter?.curCameraData;

    /// <summary>Shakes the picture after a big hit.</summary>
    public void Shake()
    {
        if (camera == null) return;
        (shakeTime, originFov) = (2 * shakeCycleTime, camera.fieldOfView);
    }

    // --- Each tick

    public void TickUpdate()
    {
        // Time runs on under a lock, so Travel gets the full time since the cut once the lock is
        // lifted.
        curCamTime += Platform.Flow.Time.Step;
        if (isLock || camera == null) return;
        cameraSetter?.Travel(camera, curCamTime);
        var steering = CurACamera();
        steering?.UpdateTrace();
        if (isAfterError)
        {
            // Each tick covers a share of the remaining way equal to the step: 2% at 0.02 s.
            // Coming after UpdateTrace, it overrides the direction set there.
            targetAfterError = Vector3.Lerp(targetAfterError, TargetPos, Platform.Flow.Time.Step);
            SetLookAt(targetAfterError);
        }
        steering?.UpdateFOV();
        // The shake comes last, because it sets the lens outright and would otherwise be lost to
        // UpdateFOV.
        if (shakeTime <= 0) return;
        shakeTime -= Platform.Flow.Time.Step;
        const float half = shakeCycleTime / 2;
        // Always reckoned from originFov, so ticks don't add up. With 0.225 s left the remainder
        // is 0.075 and the lens 1.5 degrees wider; with 0.15 s left it is back at originFov.
        camera.fieldOfView = originFov + (half - Math.Abs(shakeTime % shakeCycleTime - half)) * shake_intensity;
    }
}
