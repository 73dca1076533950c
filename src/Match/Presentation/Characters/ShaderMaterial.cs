using Ballclub.Platform.Base;

namespace Ballclub.Vell.Model;

public static partial class Graphics
{
    /// <summary>What a part is painted with: colours and values by the slots of its shader.</summary>
    public sealed class ShaderMaterial
    {
        public readonly Colour[] colors = new Colour[(int)shaderColor.total];
        public readonly float[] values = new float[(int)shaderValue.total];

        public Colour this[shaderColor slot] => colors[(int)slot];
        public float this[shaderValue slot] => values[(int)slot];
    }
}
