namespace Ballclub;

/// <summary>The kinds of files from which a part can be made.</summary>
public enum PartsRescType { Mesh, Material, Texture, Normal, Decal }

/// <summary>One material of a part, for parts that are put together from single files.</summary>
public sealed class PartsMaterialData : IRow
{
    [RefersTo<PartsItemData>] public int TID;
    public string name = "";
    public int quality;
    /// <summary>The model. Only the one in the part's first row counts.</summary>
    public string mesh = "";
    /// <summary>The number of the material in the model, from 1.</summary>
    public int materialIndex;
    public string material = "";
    /// <summary>The name of the shader is the text after the last slash.</summary>
    public string shader = "";
    public readonly string[] textures = [.. Enumerable.Repeat("", (int)shaderTexture.total)];
    [RefersTo<ColorData>(Or = "0")] public readonly int[] colors = new int[(int)shaderColor.total];
    public readonly float[] values = new float[(int)shaderValue.total];

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        name = cells.Text();
        quality = cells.Int();
        mesh = cells.Text();
        materialIndex = cells.Int();
        material = cells.Text();
        shader = cells.Text();
        for (int i = 0; i < textures.Length; i++)
            if (ShaderProperty.IsKnown(i, cells.Version)) textures[i] = cells.Text();
        for (int i = 0; i < colors.Length; i++)
            if (ShaderProperty.IsKnown(i, cells.Version)) colors[i] = cells.Int();
        for (int i = 0; i < values.Length; i++) values[i] = cells.Float();
    }
}

/// <summary>The folder with files of a kind, for all parts or only for some of them.</summary>
public sealed class PartsRescPathData : IRow
{
    const string PartsName = "{0}", TeamPath = "{1}";

    public PartsRescType rescType;
    /// <summary>"total" means any.</summary>
    public partsType partsType;
    /// <summary>A text that the names of these parts contain; empty for any part.</summary>
    public string itemTag = "";
    public bool isTeamCheck;
    public string rescPath = "";

    public bool isValidPath => rescPath.Length > 0;
    public bool isCheckPartsType => partsType != partsType.total;
    public bool isCheckItemTag => itemTag.Length > 0;
    public bool isReplacePartsType => rescPath.Contains(PartsName);
    public bool isReplaceTeamCode => rescPath.Contains(TeamPath);

    public void Read(ref Cells cells)
    {
        rescType = cells.Enum<PartsRescType>();
        partsType = cells.EnumOr(partsType.total);
        itemTag = cells.Text();
        isTeamCheck = cells.Text().Length > 0;
        rescPath = cells.Text();
    }

    public bool IsFor(partsType type, string itemName) => (!isCheckPartsType || partsType == type) && itemName.Contains(itemTag);

    public string GetRescPath(partsType type, string teamPath) => rescPath.Replace(PartsName, type.ToString()).Replace(TeamPath, teamPath);
}
