using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// The colours that screens use by number, copied from their table once it is loaded. A number without a colour gives white.
/// </summary>
public sealed partial class ColorRegister : Singleton<ColorRegister>
{
    public class ColorData(int id, Colour color)
    {
        public readonly int ID = id;
        public readonly Colour color = color;
        public UIColor uiColor => color;
    }

    public sealed class EffectData(int id, int effectType, Colour color, Vector2 distance, bool isGraphicAlpha) : ColorData(id, color)
    {
        /// <summary>A number of <c>ColorSetter.Effect</c>.</summary>
        public readonly int effectType = effectType;
        public readonly Vector2 distance = distance;
        public readonly bool isGraphicAlpha = isGraphicAlpha;
    }

    List<ColorData>? mColorList;
    List<EffectData>? mEffectList;
    /// <summary>Fonts by the number of a <c>ColorSetter.FontStyle</c>. None is registered so far, so texts keep their own fonts.</summary>
    public List<Face>? mFontList { get; private set; }
    // PERF: every label looks up its colour when its state changes. Searching the list each time would take too long.
    readonly Dictionary<int, ColorData> byId = [];

    ColorRegister() { }

    public static int colorSize => Inst.mColorList?.Count ?? 0;
    public static int fontSize => Inst.mFontList?.Count ?? 0;

    public static void Initialize()
    {
        Inst.mColorList = [];
        Inst.mEffectList = [];
        Inst.mFontList = [];
        Inst.byId.Clear();
        LoadColor();
    }

    public static void LoadColor()
    {
        foreach (var row in ContentsColorTBL.GetDicData().Values) SetColor(row.TID, row.color);
    }

    public static void Destroy()
    {
        Inst.mColorList = null;
        Inst.mEffectList = null;
        Inst.mFontList = null;
        Inst.byId.Clear();
    }

    public static void SetColor(int id, Colour color)
    {
        var data = new ColorData(id, color);
        Inst.mColorList?.Add(data);
        Inst.byId.TryAdd(id, data);
    }

    public static ColorData? GetColorData(int id) => Inst.byId.GetValueOrDefault(id);
    public static Colour GetColor(int id) => GetColorData(id)?.color ?? Colour.White;
    public static EffectData? GetEffectData(int id) => Inst.mEffectList?.Find(e => e.ID == id);
    public static Face? GetFont(int fontType) => (uint)fontType < (uint)fontSize ? Inst.mFontList![fontType] : null;
}
