/*
 * Holds one shot's settings as a component: the nested Value groups number, action, type and level
 * with offset, damping and shadow distance, while Import and Export are typed for CameraData, from
 * which GameCamera reads a shot's number, offset and damping.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class CameraSetting : Component
{
    public CameraSetting.Value cameraValue = default!;
    public bool isValid { get; private set; }
    public void Import(CameraData row) { }
    public void Export(out CameraData row) { row = default!; }
    public void Replay(bool animate) { }
    public sealed partial class Value
    {
        public int no;
        public string name = "";
        public CameraActionType action = default!;
        public CameraType type = default!;
        public CameraLevel level = default!;
        public bool activeName, activeCatcherArm;
        public string? animationClip;
        public Vector3 offset;
        public float damping, shadowDistance;
    }
}
