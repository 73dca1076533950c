/*
 * Copies values from ordinary properties into the shader material of the picture on the same
 * object, once per call of Late. The base class finds the picture in OnStart and offers Get and
 * Set, which reach the material by the name of a shader value. Each subclass has two sets of
 * properties: authored ones that hold the wanted values, and ones with an underscore that read and
 * write the material directly. Late copies the first set over the second, so the authored
 * properties are the ones to change.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// In each frame, passes values that animation clips change to the shader of the picture on its object. Without a shader
/// nothing happens.
/// </summary>
public abstract class ShaderAnimation : Component, ILate
{
    /// <summary>
    /// Null until OnStart has run, and afterwards too if the object has no picture. Get then
    /// returns zeros and Set does nothing.
    /// </summary>
    protected Graphic? graphic { get; private set; }
    /// <summary>
    /// Looked up again at each use, so a material that is exchanged later receives the values from
    /// the next Late on.
    /// </summary>
    protected Material? animat => graphic?.Material;

    protected override void OnStart()
    {
        graphic = Object.Get<Graphic>();
        // The shader needs the texture coordinates within the sprite, not within its atlas.
        if (graphic is Image { Sprite: { } sprite }) animat?.Set("_MainTex", sprite);
    }

    /// <summary>
    /// A name that the material has no value for gives a zero vector, just as a missing material
    /// does.
    /// </summary>
    protected Vector4 Get(string name) => animat?.Values.GetValueOrDefault(name) ?? default;
    protected void Set(string name, Vector4 value) => animat?.Set(name, value);
    /// <summary>
    /// Fills all four components with the number, so the float properties can read it back from X:
    /// 30 is stored as (30, 30, 30, 30) and read as 30.
    /// </summary>
    protected void Set(string name, float value) => Set(name, new Vector4(value));

    public abstract void Late();
}

/// <summary>A masked streak of light that moves over a picture.</summary>
[Authored("moves a tail of light over a picture")]
public sealed class VUFX_Animation : ShaderAnimation
{
    [Authored("colour of the mask")] public Colour SubMaskTint { get; set; } = Colour.White;
    [Authored("offset and scale of the mask")] public Vector4 SubMaskOffsetAndScale { get; set; }
    [Authored("colour of the light")] public Colour TailTint { get; set; } = Colour.White;
    [Authored("offset and scale of the light")] public Vector4 TailOffsetAndScale { get; set; }
    [Authored("degrees")] public float TailRotate { get; set; }
    [Authored("how strong the light is")] public float TailBrighten { get; set; } = 1;
    [Authored("how far the light has run: 1 is once across")] public float FlowAnimationTime { get; set; }

    /// <summary>
    /// From here on the properties keep no state of their own. A value written to one of them lasts
    /// only until the next Late, which overwrites it from its authored counterpart.
    /// </summary>
    public Colour _SubCol1 { get => ColourOf("_SubCol1"); set => Set("_SubCol1", VectorOf(value)); }
    public Vector4 _SubVect1 { get => Get("_SubVect1"); set => Set("_SubVect1", value); }
    public Colour _VarCol1 { get => ColourOf("_VarCol1"); set => Set("_VarCol1", VectorOf(value)); }
    public Vector4 _VarVect1 { get => Get("_VarVect1"); set => Set("_VarVect1", value); }
    public float _VarCont2 { get => Get("_VarCont2").X; set => Set("_VarCont2", value); }
    public float _VarCont3 { get => Get("_VarCont3").X; set => Set("_VarCont3", value); }
    public float _WayCont1 { get => Get("_WayCont1").X; set => Set("_WayCont1", value); }

    /// <summary>
    /// The pattern always matches and only gives the vector a name, so that Get runs once for the
    /// four components. A colour that was never set comes out with all of them 0, alpha included.
    /// </summary>
    Colour ColourOf(string name) => Get(name) is var v ? new Colour(v.X, v.Y, v.Z, v.W) : default;
    static Vector4 VectorOf(Colour c) => new(c.R, c.G, c.B, c.A);

    public override void Late()
    {
        (_SubCol1, _SubVect1, _VarCol1, _VarVect1) = (SubMaskTint, SubMaskOffsetAndScale, TailTint, TailOffsetAndScale);
        (_VarCont2, _VarCont3, _WayCont1) = (TailRotate, TailBrighten, FlowAnimationTime);
    }
}

/// <summary>Waves of light that flow over a picture.</summary>
[Authored("lets light flow over a picture")]
public sealed class VMFX_Anim_Manual : ShaderAnimation
{
    [Authored] public float AnimPosX { get; set; }
    [Authored] public float AnimPosY { get; set; }
    [Authored("degrees")] public float AnimRotation { get; set; }
    [Authored("waves across the picture")] public float AnimScale { get; set; } = 1;
    [Authored("how narrow the waves are")] public float AnimSharpen { get; set; } = 1;
    [Authored("how bright they are")] public float AnimBrighten { get; set; } = 1;
    [Authored("how far they have flowed: 1 is one wave")] public float AnimFlowtime { get; set; }

    /// <summary>
    /// Each of these goes straight to the material value of the same name, and Late replaces it
    /// with the matching Anim property.
    /// </summary>
    public float _BldPosX { get => Get("_BldPosX").X; set => Set("_BldPosX", value); }
    public float _BldPosY { get => Get("_BldPosY").X; set => Set("_BldPosY", value); }
    public float _BldRot { get => Get("_BldRot").X; set => Set("_BldRot", value); }
    public float _BldScl { get => Get("_BldScl").X; set => Set("_BldScl", value); }
    public float _BldSha { get => Get("_BldSha").X; set => Set("_BldSha", value); }
    public float _BldBrt { get => Get("_BldBrt").X; set => Set("_BldBrt", value); }
    public float _FlowTm { get => Get("_FlowTm").X; set => Set("_FlowTm", value); }

    /// <summary>
    /// Copies all seven values on every call without comparing them, so a change by a clip needs no
    /// notification.
    /// </summary>
    public override void Late()
    {
        (_BldPosX, _BldPosY, _BldRot, _BldScl) = (AnimPosX, AnimPosY, AnimRotation, AnimScale);
        (_BldSha, _BldBrt, _FlowTm) = (AnimSharpen, AnimBrighten, AnimFlowtime);
    }
}
