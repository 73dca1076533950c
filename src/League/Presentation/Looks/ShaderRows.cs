namespace Ballclub;

/// <summary>Which slots a shader uses.</summary>
public sealed class ShaderProperty : IRow
{
    /// <summary>The current version of the file's format.</summary>
    public const int Version = 1;

    [Unique] public string name = "";
    public readonly bool[] textures = new bool[(int)shaderTexture.total], colors = new bool[(int)shaderColor.total], values = new bool[(int)shaderValue.total];

    /// <summary>The first version had one texture and one colour less: slot 3 was added later.</summary>
    public static bool IsKnown(int slot, int version) => version > 0 || slot != 3;

    public void Read(ref Cells cells)
    {
        name = cells.Text();
        foreach (var flags in (ReadOnlySpan<bool[]>)[textures, colors, values])
            for (int i = 0; i < flags.Length; i++)
                if (flags == values || IsKnown(i, cells.Version)) flags[i] = cells.Int() == 1;
    }
}

/// <summary>Names of a shader's properties.</summary>
public sealed class ShaderData : IRow
{
    [Unique, RefersTo<ShaderProperty>] public string name = "";
    public int textureCount;
    public string textureColorName = "";
    public readonly string[] textureName = new string[4];
    public int valueCount;
    public readonly string[] valueName = new string[3];
    public bool useBlendColor;

    public void Read(ref Cells cells)
    {
        name = cells.Text();
        textureCount = cells.Int();
        textureColorName = cells.Text();
        for (int i = 0; i < textureName.Length; i++) textureName[i] = cells.Text();
        valueCount = cells.Int();
        for (int i = 0; i < valueName.Length; i++) valueName[i] = cells.Text();
        useBlendColor = cells.Int() == 1;
    }
}
