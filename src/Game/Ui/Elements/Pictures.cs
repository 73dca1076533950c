using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Vell.UI;

/// <summary>A picture that looks different in each state. If a state has several looks, the first one is used.</summary>
[Authored("a picture with looks by state")]
public class UISprite : Image, IStateHandler
{
    [Authored("colours by state")] protected List<ColorUnit> mColors = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        SetColorOption(State.Normal);
    }

    public void UpdateState(State state, bool applyChild)
    {
        SetColorOption(state);
        SetGrayScale(state);
        if (applyChild) UIUtil.UpdateChildState(Object, state, true);
    }

    public void UpdateState(int state, bool applyChild)
    {
        SetColorOption(state);
        SetGrayScale(state);
        if (applyChild) UIUtil.UpdateChildState(Object, state, true);
    }

    public void SetColorOption(State state) => Apply(Look(static (u, state) => u.IsFor(state), state));
    public void SetColorOption(int state) => Apply(Look(static (u, state) => u.IsFor(state), state));
    public void SetGrayScale(State state) => this.SetGrey(Look(static (u, state) => u.state == state, state));
    public void SetGrayScale(int state) => this.SetGrey(Look(static (u, state) => u.customState == state, state));

    // PERF: the cards in a list keep setting their state while it is scrolled. A lambda that captured the state would allocate each time.
    ColorUnit? Look<T>(Func<ColorUnit, T, bool> isFor, T state)
    {
        foreach (var unit in mColors)
            if (isFor(unit, state)) return unit;
        return null;
    }

    protected virtual void Apply(ColorUnit? unit) => unit?.Set(this);
}

/// <summary>A picture that shows a sprite of an atlas by its name, or nothing if the atlas has no such sprite.</summary>
[Authored("a sprite of an atlas, with looks by state")]
public sealed class UISpriteAtlas : UISprite
{
    const string None = "-";

    [Authored("name of the atlas")] string mSpriteAtlas = "";
    string m_SpriteName = "";
    SpriteAtlas? m_SpriteAtlas;

    public UISpriteAtlas() => IsBlank = true;

    [Authored("name in the atlas")]
    public string spriteName
    {
        get => m_SpriteName;
        set
        {
            if (m_SpriteName == value) return;
            m_SpriteName = value;
            Show();
        }
    }

    public SpriteAtlas? spriteAtlas
    {
        get => m_SpriteAtlas;
        set
        {
            if (m_SpriteAtlas == value) return;
            m_SpriteAtlas = value;
            Show();
        }
    }

    protected override void OnCreated()
    {
        if (m_SpriteAtlas == null && mSpriteAtlas.Length > 0) m_SpriteAtlas = UIUtil.GetAtlas(mSpriteAtlas);
        if (m_SpriteAtlas != null) Show();
        // The template may have set the sprite directly; then its name is taken over.
        else m_SpriteName = Sprite?.Name ?? None;
        base.OnCreated();
    }

    void Show()
    {
        if (m_SpriteAtlas != null || m_SpriteName != None) Sprite = m_SpriteAtlas?[m_SpriteName];
    }

    protected override void Apply(ColorUnit? unit)
    {
        base.Apply(unit);
        if (unit is { useAtlas: true }) spriteName = unit.spriteName;
    }
}

/// <summary>A whole texture that looks different in each state. If a state has several looks, the last one is used.</summary>
[Authored("a texture with looks by state")]
public sealed class UITexture : RawImage, IStateHandler
{
    [Authored("colours by state")] List<ColorUnit> mColors = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        SetColorOption(State.Normal);
    }

    public void UpdateState(State state, bool applyChild)
    {
        SetColorOption(state);
        SetGrayScale(state);
        if (applyChild) UIUtil.UpdateChildState(Object, state, true);
    }

    public void UpdateState(int state, bool applyChild)
    {
        SetColorOption(state);
        SetGrayScale(state);
        if (applyChild) UIUtil.UpdateChildState(Object, state, true);
    }

    public void SetColorOption(State state) => mColors.FindLast(u => u.IsFor(state))?.Set(this);
    public void SetColorOption(int state) => mColors.FindLast(u => u.IsFor(state))?.Set(this);
    public void SetGrayScale(State state) => this.SetGrey(mColors.Find(u => u.state == state));
    public void SetGrayScale(int state) => this.SetGrey(mColors.Find(u => u.customState == state));
}

static class Greys
{
    /// <summary>Without a look for the state the picture stays as it is.</summary>
    public static void SetGrey(this Graphic picture, ColorUnit? unit)
    {
        if (unit != null) picture.Grey = unit.grayScale ? 1 : 0;
    }
}
