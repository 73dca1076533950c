using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>How the camera moves during a shot. The texts are in content/Motions/Cameras.tree.</summary>
[Authored]
public sealed class CameraClip
{
    public const string File = "Motions/Cameras.tree";

    static readonly Lazy<Dictionary<string, CameraClip>> all = new(static () => Records.Read<CameraClip>(File, System.IO.File.ReadAllText(ContentFolder.File(File.Split('/'))), []));

    /// <summary>Metres to the right, up and ahead, as seen by the camera at the start of the shot.</summary>
    [Authored] public Vector3 move;
    [Authored] public float seconds = 5;
    [Authored] public Ease ease = Ease.OutSine;

    /// <summary>
    /// A curve instead of the straight move, and one for the point at which the camera looks meanwhile. Both are seen from
    /// the start, like the move.
    /// </summary>
    [Authored] public CameraCurve? way, gaze;

    /// <summary>Returns null if the camera doesn't move during the shot.</summary>
    public static CameraClip? Find(string? name) => name == null ? null : all.Value.GetValueOrDefault(name);

    public Vector3 At(float time) => way?.FindPosition(PartAt(time)) ?? move * PartAt(time);

    /// <summary>Returns null if the clip leaves it to the shot where the camera looks.</summary>
    public Vector3? Aim(float time) => gaze?.FindPosition(PartAt(time));

    float PartAt(float time) => ease.At(Math.Clamp(time / seconds, 0, 1));
}
