using System.Numerics;

namespace Ballclub;

/// <summary>One or several shots for a type. If there are several, one is picked at random each time.</summary>
public interface ICameraData
{
    bool isValid { get; }
    CameraType getType { get; }
    CameraData getData { get; }
}

/// <summary>A shot: the position of the camera, its lens, and what it follows.</summary>
public sealed class CameraData : IRow, ICameraData
{
    /// <summary>The version in the first line of both camera files.</summary>
    public const int Version = 20191206;

    [Unique(nameof(type))] public int no;
    public string name = "";
    public CameraActionType action;
    [Asked<CameraType>(Except = "None..BatterCameraR GameStart_Wait_Single Pitcher_come_R_throw..Pitcher_come_L_throw ChangeInning..Foul_Att_03 "
        + "HomeRun_HomeIn_Normal..HomeRun_HomeIn_Joy HomeRun_Score2..HomeRun_Score4 HomeRun_P TraceCamera_03..TraceCamera_05 HitbyPitch BaseonBall GameEnd_Win_Important "
        + "P_Strikeout_InningChange_Normal_R..Batter_score_03 BehindCatch_Catcher IntentionalWalk AutoPlayCamera_07..AutoPlayCamera_End "
        + "Pitcher_come_R_06..Pitcher_come_R_09 Pitcher_come_L_06..Pitcher_come_L_09 Batter_come_R_11..Batter_come_R_15 "
        + "Batter_come_L_11..Batter_come_L_15 Special_Batter_Routine..Special_Batter_SwingOut GameEnd_Good_Bye_Homerun_TeamRunner")]
    public CameraType type;
    public CameraLevel level;
    public Vector3 position;
    /// <summary>Degrees around x, y and z.</summary>
    public Vector3 rotation;
    /// <summary>The vertical angle of view in degrees.</summary>
    [Valid("1..179")] public float fov;
    [Valid("0.001.."), Below(nameof(far))] public float near;
    public float far;
    /// <summary>Shows the players' names above them.</summary>
    public bool activeName;
    public bool activeCatcherArm;
    public string? animationClip;
    /// <summary>How far beside the target the camera aims, and how fast it turns there.</summary>
    public Vector3 offset;
    public float damping;
    public float shadowDistance;
    public DOF? dof;

    public bool isValid => type != CameraType.None;
    public CameraType getType => type;
    public CameraData getData => this;

    public void Read(ref Cells cells)
    {
        no = cells.Int();
        name = cells.Text();
        action = cells.Enum<CameraActionType>();
        type = cells.Enum<CameraType>();
        level = cells.Enum<CameraLevel>();
        position = new(cells.Float(), cells.Float(), cells.Float());
        rotation = new(cells.Float(), cells.Float(), cells.Float());
        fov = cells.Float();
        near = cells.Float();
        far = cells.Float();
        activeName = cells.Bool();
        activeCatcherArm = cells.Bool();
        animationClip = cells.Text();
        if (animationClip == "-") animationClip = null;
        offset = new(cells.Float(), cells.Float(), cells.Float());
        damping = cells.Float();
        if (!cells.IsEmpty) shadowDistance = cells.Float();
    }

    /// <summary>The depth of field of a shot.</summary>
    public sealed class DOF : IRow
    {
        public enum FocusType { Distance, Position, Object }

        /// <summary>The shot that the setting belongs to.</summary>
        public int no;
        public CameraType type;
        public FocusType focusType;
        public Vector3 focusPosition;
        public float focusDistance, aperture, focalLength;

        public void Read(ref Cells cells)
        {
            no = cells.Int();
            type = cells.Enum<CameraType>();
            focusType = cells.Enum<FocusType>();
            focusPosition = new(cells.Float(), cells.Float(), cells.Float());
            focusDistance = cells.Float();
            aperture = cells.Float();
            focalLength = cells.Float();
        }
    }
}
