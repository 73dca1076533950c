using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class Emblem3DUnit : UIBase
{
    [Authored] public SceneObject? goRoot;
    public bool isHome { get; private set; }
    public Action<bool>? onClickEnable { get; set; }
    public void ApplyByTeamID(int teamTID, bool isHome) { }
    public void ApplyByGroupID(int teamGroupTID, bool isHome) { }
    public void SetEmblemState(EmblemState state) { }
    public void OnClickEnable(bool value) { }
    public void Adjust() { }
}
