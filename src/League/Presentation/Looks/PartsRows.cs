using System.Globalization;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A colour of clothes and gear.</summary>
public sealed class ColorData : IKeyedRow
{
    [Unique] public int TID;
    public Colour color;

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        color = Colour.FromBytes(cells.Byte(), cells.Byte(), cells.Byte(), cells.Byte());
    }
}

/// <summary>A part with its name and icon, for lists of equipment.</summary>
public sealed class PartsItemData : IKeyedRow
{
    [Unique, RefersTo<PartsPrefab>, EachOf<PartsPrefab>] public int TID;
    public string name = "";
    public partsType type;
    public int racevalue;
    public string resource = "";

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        name = cells.Text();
        type = (partsType)cells.Int();
        racevalue = cells.Int();
        resource = cells.Text();
    }
}

/// <summary>A part with its model and its materials.</summary>
public sealed class PartsPrefab : IKeyedRow
{
    /// <summary>Made of the kind plus one, in hundreds, and a number: 101 is the first face.</summary>
    [Unique] public int tID;
    public string name = "";
    public partsType type;
    /// <summary>Folder and name of the model.</summary>
    public string prefabFullPath = "";
    /// <summary>The settings of its materials, in their order. The list ends at the first 0.</summary>
    [RefersTo<PartsSettingData>(Or = "0")] public readonly int[] mIDs = new int[2];

    public int Key => tID;
    public int mCount => mIDs.Count(static id => id > 0);

    /// <summary>Null if the path has no folder.</summary>
    public string? prefabName => prefabFullPath.LastIndexOf('/') is >= 0 and var slash ? prefabFullPath[(slash + 1)..] : null;
    public string prefabPath => prefabFullPath.LastIndexOf('/') is > 0 and var slash ? prefabFullPath[..slash] : "";

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        name = cells.Text();
        type = (partsType)cells.Int();
        prefabFullPath = cells.Text();
        for (int i = 0; i < mIDs.Length; i++) mIDs[i] = cells.Int();
    }
}

/// <summary>The position of the name and the numbers on a jersey.</summary>
public sealed class PartsRenderTexture : IKeyedRow
{
    public readonly record struct Name(float offsetX, float offsetY, float width, float height, float bend)
    {
        public const shaderTexture tex = shaderTexture._VarTex3;
    }

    public readonly record struct Number(shaderTexture tex, float offsetX, float offsetY, float scale);

    [Unique] public int tID;
    public Name nameBack;
    public Number noBack, noFront;

    public int Key => tID;

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        cells.Skip();
        nameBack = new(cells.Float(), cells.Float(), cells.Float(), cells.Float(), cells.Float());
        cells.Skip();
        noBack = new(shaderTexture._VarTex2, cells.Float(), cells.Float(), cells.Float());
        cells.Skip();
        noFront = new(shaderTexture._VarTex1, Loose(cells.Next()), Loose(cells.Next()), Loose(cells.Next()));
    }

    /// <summary>The cells for the number on the front may be empty, as most jerseys have none.</summary>
    static float Loose(ReadOnlySpan<char> cell) => float.TryParse(cell, NumberStyles.Float, null, out float value) ? value : 0;
}

/// <summary>The settings of a part's material: textures, colours and values for the slots of its shader.</summary>
public sealed class PartsSettingData : IKeyedRow
{
    [Unique] public int tID;
    public string material = "";
    [RefersTo<ShaderProperty>] public string shaderName = "";
    public readonly string[] textures = [.. Enumerable.Repeat("", (int)shaderTexture.total)];
    [RefersTo<ColorData>(Or = "0")] public readonly int[] colors = new int[(int)shaderColor.total];
    public readonly float[] values = new float[(int)shaderValue.total];
    /// <summary>0: no name and no numbers.</summary>
    [RefersTo<PartsRenderTexture>(Or = "0")] public int renderTextureID;

    public int Key => tID;

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        material = cells.Text();
        shaderName = cells.Text();
        UpdateTexture(shaderTexture._VarTex4, cells.Text());
        for (var slot = shaderColor._VarCol1; slot <= shaderColor._VarCol4; slot++) UpdateColor(slot, cells.Text());
        // Some slots have two cells. The later one counts, unless it is empty.
        UpdateColor(shaderColor._SubCol2, cells.Text());
        UpdateTexture(shaderTexture._MainTex, cells.Text());
        UpdateColor(shaderColor._MainCol, cells.Text());
        UpdateTexture(shaderTexture._SubTex1, cells.Text());
        UpdateColor(shaderColor._SubCol2, cells.Text());
        UpdateColor(shaderColor._SubCol1, cells.Text());
        UpdateValue(shaderValue._SubCont1, cells.Text());
        UpdateTexture(shaderTexture._NMGTex, cells.Text());
        UpdateTexture(shaderTexture._SubTex1, cells.Text());
        UpdateColor(shaderColor._SubCol3, cells.Text());
        UpdateValue(shaderValue._SubCont3, cells.Text());
        UpdateTexture(shaderTexture._SubTex2, cells.Text());
        UpdateTexture(shaderTexture._VarTex1, cells.Text());
        UpdateValue(shaderValue._VarCont3, cells.Text());
        UpdateValue(shaderValue._VarCont4, cells.Text());
        UpdateValue(shaderValue._VarCont1, cells.Text());
        UpdateValue(shaderValue._VarCont2, cells.Text());
        _ = int.TryParse(cells.Next(), out renderTextureID);
    }

    /// <summary>Puts the positions of name and numbers into the values from which the shader reads them.</summary>
    public void SetPlaces(PartsRenderTexture places)
    {
        (values[(int)shaderValue._SubCont7], values[(int)shaderValue._SubCont8]) = (places.nameBack.offsetX, places.nameBack.offsetY);
        (values[(int)shaderValue._SubCont5], values[(int)shaderValue._SubCont6]) = (places.nameBack.width, places.nameBack.height);
        values[(int)shaderValue._SubCont2] = places.nameBack.bend;
        (values[(int)shaderValue._VarCont7], values[(int)shaderValue._VarCont8], values[(int)shaderValue._VarCont5]) = (places.noBack.offsetX, places.noBack.offsetY, places.noBack.scale);
        (values[(int)shaderValue._VarCont3], values[(int)shaderValue._VarCont4], values[(int)shaderValue._VarCont1]) = (places.noFront.offsetX, places.noFront.offsetY, places.noFront.scale);
    }

    void UpdateTexture(shaderTexture slot, string cell)
    {
        if (cell.Length > 0) textures[(int)slot] = cell;
    }

    void UpdateColor(shaderColor slot, string cell)
    {
        if (cell.Length > 0) colors[(int)slot] = int.TryParse(cell, out int id) ? id : 0;
    }

    void UpdateValue(shaderValue slot, string cell)
    {
        if (cell.Length > 0) values[(int)slot] = float.TryParse(cell, NumberStyles.Float, null, out float value) ? value : 0;
    }
}

/// <summary>The texture that replaces another one for people with this skin.</summary>
public sealed class PartsSkinData : IRow
{
    [Unique(nameof(skinNo))] public string parts_Key = "";
    [RefersTo<PlayerSkinResourceData>, EachOf<PlayerData>(nameof(PlayerData.skin))] public int skinNo;
    public string textures = "";

    public void Read(ref Cells cells)
    {
        parts_Key = cells.Text();
        skinNo = cells.Int();
        textures = cells.Text();
    }
}

public sealed class PlayerSkinResourceData : IKeyedRow
{
    [Unique, Needs("1 2")] public int skinID;
    public string resource = "";

    public int Key => skinID;

    public void Read(ref Cells cells)
    {
        skinID = cells.Int();
        resource = cells.Text();
    }
}

/// <summary>The value of one of the <see cref="CoachParts"/>.</summary>
public sealed class CoachPartsData : IRow
{
    [Unique, Asked<CoachParts>] public CoachParts key;
    public int value;

    public void Read(ref Cells cells)
    {
        key = cells.Enum<CoachParts>();
        value = cells.Int();
    }
}
