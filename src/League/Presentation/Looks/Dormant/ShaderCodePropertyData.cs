namespace Ballclub;

public enum shaderProperty { texture, color, value, total }

/// <summary>The names of a kind of properties in a shader.</summary>
public sealed class ShaderCodePropertyData : IRow
{
    public shaderProperty kind;
    public string[] names = [];

    public void Read(ref Cells cells)
    {
        kind = (shaderProperty)cells.Int();
        names = new string[cells.Int()];
        for (int i = 0; i < names.Length; i++) names[i] = cells.Text();
    }
}
