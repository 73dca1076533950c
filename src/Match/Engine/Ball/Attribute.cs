using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>What a stadium surface is to the ball.</summary>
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

/// <summary>Marks a stadium collider for the ball. One without it is air to it.</summary>
[Authored("what a collider is to the ball")]
public sealed class Attribute : Component
{
    [Authored] public MeshAttribute m_MeshAttrib;
    [Authored] public int targetID;
}
