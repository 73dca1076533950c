using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The content of a tooltip. Some of its parts can be touched without closing it.</summary>
[Authored("the content of a tooltip")]
public class UIBaseTooltip : UIBase
{
    [Authored("objects whose touch leaves the tooltip open")] List<SceneObject> lstExceptClose = [];

    public List<SceneObject> getExceptList => lstExceptClose;
}

/// <summary>
/// A tooltip with an arrow that points at an object. It opens towards the middle of the screen, and the next touch closes
/// it. The main instance only keeps a pool; the tooltips on the screen are objects from that pool.
/// </summary>
[Authored("a balloon that points at something")]
public sealed partial class ToolTipUI : UIBaseTooltip, IFrame
{
    /// <summary>Where the tooltip is, relative to the object that it points at.</summary>
    public enum AlignType { DownRight, DownCenter, DownLeft, CenterRight, CenterLeft, UpRight, UpCenter, UpLeft, Max }

    const float WidestText = 290, EdgeShare = 0.00625f;

    static Kept<ToolTipUI> instance;
    static Kept<SceneObject> tooltipObjRoot;
    static Kept<GameObjectPool> tooltipPool;
    static readonly List<SceneObject> goExceptClose = [];

    [Authored("the area whose pivot the side sets")] SceneObject? pivotRoot = null;
    [Authored("the balloon; its content lies in it")] SceneObject? sprite_BG = null;
    [Authored] SceneObject? sprite_Arrow = null;
    [Authored("its content may grow while it is open")] bool isRefresh = false;
    [Authored("from the arrow's tip to the balloon")] float x = 53;
    [Authored] float y = -2.9f;
    [Authored] float z = 0;

    readonly List<UIBase> lstUIPrefab = [];
    Kept<SceneObject> tooltipRoot;
    UILabel? label_Desc;
    bool bWorld;

    public AlignType align { get; private set; } = AlignType.Max;

    public static ToolTipUI? main
    {
        get => instance.Value;
        set => instance = value;
    }

    /// <summary>Prepares the pool. Called for the main instance only.</summary>
    public override void Init()
    {
        if (tooltipPool.Value != null) return;
        tooltipObjRoot = NewChild("[ToolTipRoot]");
        tooltipPool = GameObjectPool.MakeComponent(NewChild("[PoolGroup]"), UIManager.LoadOBJ(new UIResc("Common/Item/ToolTipUI")), 2, 2);

        SceneObject NewChild(string name)
        {
            var child = new SceneObject(name, Object);
            child.MakeRect().Fill();
            return child;
        }
    }

    // --- Open

    public static ToolTipUI? Active(SceneObject root, int stringID, AlignType align = AlignType.UpCenter, bool world = true, bool force = false, int count = 1) =>
        Active(root, Manage.Utility.GetString(stringID), align, world, force, count);

    public static ToolTipUI? Active(SceneObject root, string text, AlignType align = AlignType.UpCenter, bool world = true, bool force = false, int count = 1)
    {
        var tip = Take(root, new UIResc("Common/ToolTipLabel"), align, world, count);
        if (tip == null) return null;
        tip.label_Desc = tip.Object.GetBelow<UILabel>();
        tip.SetText(text);
        tip.Active(force);
        return tip;
    }

    /// <summary>Makes the tooltip as wide as its text, up to the width at which lines become hard to read.</summary>
    void SetText(string text)
    {
        UIUtil.SetText(label_Desc, text);
        if (label_Desc == null) return;
        if (label_Desc.NaturalWidth > WidestText) label_Desc.Rect.Width = WidestText;
        else label_Desc.Rect.FitsWidth = true;
    }

    /// <summary>Opens a tooltip with one or more copies of a template as its content. The caller then fills them.</summary>
    public static ToolTipUI? Active(SceneObject root, UIResc content, AlignType align = AlignType.UpCenter, bool world = true, bool force = false, int count = 1)
    {
        var tip = Take(root, content, align, world, count);
        tip?.Active(force);
        return tip;
    }

    static ToolTipUI? Take(SceneObject root, UIResc content, AlignType align, bool world, int count)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (main == null || tooltipObjRoot.Value is not { } place) return null;
        main.SetActive(true);
        var tip = tooltipPool.Value?.AddChild<ToolTipUI>(place);
        tip?.Fill(root, content, align, world, count);
        return tip;
    }

    void Fill(SceneObject root, UIResc content, AlignType align, bool world, int count)
    {
        goExceptClose.Clear();
        UIUtil.SetActive(sprite_BG, true);
        (tooltipRoot, bWorld, this.align) = (root, world, align);
        UIUtil.DestroyChildren(sprite_BG);
        lstUIPrefab.Clear();
        for (int i = 0; i < count; i++)
            if (UIUtil.GetPrefab<UIBase>(sprite_BG, content, force: true) is { } made)
            {
                lstUIPrefab.Add(made);
                if (made is UIBaseTooltip tooltip) goExceptClose.AddRange(tooltip.getExceptList);
            }
        Place();
    }

    public IReadOnlyList<UIBase> Contents => lstUIPrefab;

    /// <summary>
    /// Touching this object doesn't close the tooltip. Meant for the button that opened it, which closes it itself when
    /// it is pressed again.
    /// </summary>
    public void Except(SceneObject touched) => goExceptClose.Add(touched);

    /// <summary>True if the tooltip is open and still points at this object. Tooltips are reused for other objects.</summary>
    public bool IsAt(SceneObject root) => isActiveInHierarchy && tooltipRoot.Value == root;

    /// <summary>Shows the tooltip. Unless the side is forced, it opens towards the middle of the screen.</summary>
    public void Active(bool force)
    {
        SetActive(true);
        if (!force) align = SideAt(tooltipRoot.Value?.Position ?? default);
        Place();
    }

    // --- Position

    public static AlignType SideAt(Vector3 place)
    {
        var middle = Screen.Size / 2;
        return (place.Y > middle.Y, place.X > middle.X) switch
        {
            (true, false) => AlignType.DownRight,
            (true, true) => AlignType.DownLeft,
            (false, false) => AlignType.UpRight,
            _ => AlignType.UpLeft,
        };
    }

    void Place()
    {
        Lay();
        // If the tooltip is too high or too low, it goes to the other side of the object. If it were only pushed back
        // onto the screen, it would cover its own arrow.
        if (Outside().Y != 0 && align is not (AlignType.CenterRight or AlignType.CenterLeft))
        {
            align = align switch
            {
                AlignType.DownRight => AlignType.UpRight,
                AlignType.DownCenter => AlignType.UpCenter,
                AlignType.DownLeft => AlignType.UpLeft,
                AlignType.UpRight => AlignType.DownRight,
                AlignType.UpCenter => AlignType.DownCenter,
                _ => AlignType.DownLeft,
            };
            Lay();
        }
        if (sprite_BG != null && Outside() is var aside && aside != default) sprite_BG.Position += aside;
    }

    void Lay()
    {
        if (sprite_Arrow != null) sprite_Arrow.LocalEuler = new Vector3(0, 0, align switch
        {
            AlignType.DownRight or AlignType.DownCenter or AlignType.DownLeft => -180,
            AlignType.CenterRight => -90,
            AlignType.CenterLeft => 90,
            _ => 0,
        });
        SetPivot();
        if (sprite_BG != null) sprite_BG.LocalPosition = align switch
        {
            AlignType.DownRight => new(-x, -y, z),
            AlignType.DownCenter => new(0, -y, z),
            AlignType.DownLeft => new(x, -y, z),
            AlignType.CenterRight => new(y, 0, z),
            AlignType.CenterLeft => new(-y, 0, z),
            AlignType.UpRight => new(-x, y, z),
            AlignType.UpCenter => new(0, y, z),
            AlignType.UpLeft => new(x, y, z),
            _ => sprite_BG.LocalPosition,
        };
    }

    /// <summary>How far the tooltip has to move to be entirely on the screen. The arrow doesn't move with it.</summary>
    Vector3 Outside()
    {
        if (sprite_BG?.Rect is not { } balloon) return default;
        var (low, high) = (sprite_BG.ToWorld(new Vector3(balloon.Low, 0)), sprite_BG.ToWorld(new Vector3(balloon.High, 0)));
        return new Vector3(Aside(low.X, high.X, Screen.Size.X), Aside(low.Y, high.Y, Screen.Size.Y), 0);

        static float Aside(float low, float high, float size)
        {
            float margin = Screen.Size.X * EdgeShare;
            return low < margin ? margin - low : high > size - margin ? size - margin - high : 0;
        }
    }

    void SetPivot()
    {
        if (pivotRoot != null) pivotRoot.MakeRect().Pivot = align switch
        {
            AlignType.DownRight => new(0, 1),
            AlignType.DownCenter => new(0.5f, 1),
            AlignType.DownLeft => new(1, 1),
            AlignType.CenterRight => new(0, 0.5f),
            AlignType.CenterLeft => new(1, 0.5f),
            AlignType.UpRight => new(0, 0),
            AlignType.UpCenter => new(0.5f, 0),
            AlignType.UpLeft => new(1, 0),
            _ => new(0.5f, 0.5f),
        };
        Resize();
    }

    /// <summary>
    /// Moves to the edge of the object that the tooltip points at, so that the object stays visible. The tooltip's size
    /// follows its content by itself.
    /// </summary>
    public void Resize()
    {
        if (tooltipRoot.Value is not { } root) return;
        if (root.Rect is { } rect)
        {
            var (low, high) = rect.Pixels;
            var middle = (low + high) / 2;
            Object.Position = new Vector3(align switch
            {
                AlignType.CenterRight => new(high.X, middle.Y),
                AlignType.CenterLeft => new(low.X, middle.Y),
                AlignType.DownRight or AlignType.DownCenter or AlignType.DownLeft => new(middle.X, low.Y),
                _ => new(middle.X, high.Y),
            }, 0);
        }
        else Object.Position = bWorld ? root.Position : new Vector3(MainUI.WorldToScreenPoint(root.Position), 0);
    }

    // --- Close

    void IFrame.Frame()
    {
        if (isRefresh) SetPivot();
        if (Touches.All is [{ Phase: TouchPhase.Began }, ..]) Close(false);
        // The object may disappear, for example when a match begins, or be moved by the mouse wheel.
        else if (lstUIPrefab.Count > 0 && (Touches.Wheel != default || tooltipRoot.Value is not { Shown: true })) Restore();
    }

    /// <summary>Closes all tooltips, unless the player is touching a part that leaves them open.</summary>
    public void Close(bool isForce)
    {
        if (!isForce && Pointers.Of(World).All is [{ Over: { } touched }, ..] && goExceptClose.Exists(touched.IsBelow)) return;
        Restore();
    }

    /// <summary>Called for the back key: closes the open tooltip but not the screen below it. Returns true if there was one.</summary>
    public static bool Back()
    {
        if (tooltipObjRoot.Value is not { Children: { Count: > 0 } open } || !open.Any(static tip => tip.Shown)) return false;
        Restore();
        return true;
    }

    public static void Restore()
    {
        if (tooltipObjRoot.Value is { } root) tooltipPool.Value?.Remove(root);
    }
}
