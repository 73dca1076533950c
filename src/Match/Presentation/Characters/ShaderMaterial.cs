using Ballclub.Platform.Base;

namespace Ballclub.Vell.Model;

public static partial class Graphics
{
    /// <summary>How a part is painted: its prints, colours and values, by the slots of its shader.</summary>
    public sealed class ShaderMaterial
    {
        public readonly string?[] textures = new string?[(int)shaderTexture.total];
        public readonly Colour[] colors = new Colour[(int)shaderColor.total];
        public readonly float[] values = new float[(int)shaderValue.total];

        public string? this[shaderTexture slot] => textures[(int)slot];
        public Colour this[shaderColor slot] => colors[(int)slot];
        public float this[shaderValue slot] => values[(int)slot];
    }
}
