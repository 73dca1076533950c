using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Kinds of surfaces that the ball can hit in a stadium.</summary>
[Authored]
public enum MeshAttribute
{
    /// <summary>Ordinary ground.</summary>
    NN_Normal,
    IR_WireMesh,
    HD_Cement,
    /// <summary>The outfield fence.</summary>
    FS_Fence,
    WB_Web,
    MD_Mound,
    /// <summary>The invisible line that a home run crosses.</summary>
    HR_HomerunChecker,
    HD_Stand,
    OT_Stadium,
    TG_Target,
    /// <summary>No surface.</summary>
    Max,
}

/// <summary>Marks a stadium collider that stops the ball. The ball flies through colliders without this component.</summary>
[Authored("what a collider is to the ball")]
public sealed class Attribute : Component
{
    [Authored] public MeshAttribute m_MeshAttrib;
    [Authored] public int targetID;
}
