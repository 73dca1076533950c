using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>How a shot travels while it is on. The texts are in content/Motions/Cameras.tree.</summary>
[Authored]
public sealed class CameraClip
{
    public const string File = "Motions/Cameras.tree";

    static readonly Lazy<Dictionary<string, CameraClip>> all = new(static () => Records.Read<CameraClip>(File, System.IO.File.ReadAllText(ContentFolder.File(File.Split('/'))), []));

    /// <summary>Metres to the right, up and ahead, as the camera looks when the shot begins.</summary>
    [Authored] public Vector3 move;
    [Authored] public float seconds = 5;
    [Authored] public Ease ease = Ease.OutSine;

    /// <summary>None where a shot stands still.</summary>
    public static CameraClip? Find(string? name) => name == null ? null : all.Value.GetValueOrDefault(name);

    public Vector3 At(float time) => move * ease.At(Math.Clamp(time / seconds, 0, 1));
}
