using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A colour that screens and texts name by its number.</summary>
public sealed class ContentsColorData : IKeyedRow
{
    [Needs("1 2 5 6 7 11..14 96..99 102..104")] public int TID;
    [NameInCode] public string name = "";
    [Valid("0..1")] public Colour color;

    public int Key => TID;
    public UIColor uiColor => color;
    public string hexColor => uiColor.ToString();

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        name = cells.Text();
        color = new Colour(cells.Float(), cells.Float(), cells.Float());
    }
}

/// <summary>A colour gradient for texts, from top to bottom.</summary>
public sealed class ContentsGradientData : IKeyedRow
{
    [CountsUp(1)] public int TID;
    [RefersTo<ContentsColorData>] public int colorTID_Top, colorTID_Bottom;

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        colorTID_Top = cells.Int();
        colorTID_Bottom = cells.Int();
    }
}

/// <summary>Colour and width of the line around a text.</summary>
public sealed class ContentsOutLineData : ColourAndDistance;

/// <summary>Colour and place of the shadow of a text.</summary>
public sealed class ContentsShadowData : ColourAndDistance;

public abstract class ColourAndDistance : IKeyedRow
{
    [CountsUp(1)] public int TID;
    [RefersTo<ContentsColorData>] public int colorTID;
    public (int x, int y) distance;

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        colorTID = cells.Int();
        distance = (cells.Int(), cells.Int());
    }
}

/// <summary>A colour of the match.</summary>
public sealed class InGameColorData : IKeyedRow
{
    [CountsUp(1)] public int TID;
    public string desc = "";
    public UIColor color;

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        desc = cells.Text();
        color = new UIColor(cells.Byte(), cells.Byte(), cells.Byte(), cells.Byte());
    }
}

/// <summary>A colour in four bytes. Texts contain it in hexadecimal digits.</summary>
public readonly record struct UIColor(byte r, byte g, byte b, byte a = 255)
{
    public static readonly UIColor White = new(255, 255, 255);

    public UIColor(int r, int g, int b, int a = 255) : this(Cut(r), Cut(g), Cut(b), Cut(a)) { }
    public UIColor(float r, float g, float b, float a = 1) : this((int)(r * 255), (int)(g * 255), (int)(b * 255), (int)(a * 255)) { }

    static byte Cut(int value) => (byte)Math.Clamp(value, 0, 255);

    public static implicit operator Colour(UIColor c) => Colour.FromBytes(c.r, c.g, c.b, c.a);
    public static implicit operator UIColor(Colour c) => new(c.R, c.G, c.B, c.A);
    public static implicit operator string(UIColor c) => c.ToString();

    public override string ToString() => $"{r:X2}{g:X2}{b:X2}";

    /// <summary>Returns the text with marks around it that give it this colour.</summary>
    public string ToString(string contents) => $"[{this}]{contents}[-]";
}
