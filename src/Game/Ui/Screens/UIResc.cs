using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Names the template of a screen by its folders below "UI", or holds a screen that is used as the template.</summary>
public struct UIResc
{
    public int uiTID = -1;
    /// <summary>An area of the game, such as "Common", and then a folder in that area.</summary>
    public string uiContents = "", uiPath = "";
    /// <summary>The template's name, which may include folders.</summary>
    public string uiName = "";
    public UIBase? uiBase;

    public UIResc(UIBase uiBase) => this.uiBase = uiBase;
    public UIResc(string uiName) => this.uiName = uiName;
    public UIResc(string uiContents, string uiName) : this(uiName) => this.uiContents = uiContents;
    public UIResc(string uiContents, string uiPath, string uiName) : this(uiContents, uiName) => this.uiPath = uiPath;
    public UIResc(string uiContents, string uiName, UIBase? uiBase) : this(uiContents, uiName) => this.uiBase = uiBase;
    public UIResc(string uiContents, string uiPath, string uiName, UIBase? uiBase) : this(uiContents, uiPath, uiName) => this.uiBase = uiBase;
    public UIResc(int uiTID) => this.uiTID = uiTID;

    public readonly bool isValid => uiContents is { Length: > 0 } || uiName is { Length: > 0 } || uiBase != null;

    public readonly string getPath
    {
        get
        {
            var path = uiContents is { Length: > 0 } ? $"UI/{uiContents}" : "UI";
            return uiPath is { Length: > 0 } ? $"{path}/{uiPath}" : path;
        }
    }

    /// <summary>Returns the template. Copy it and never change it.</summary>
    public SceneObject? GetObject()
    {
        if (uiBase != null) return uiBase.Object;
        if (string.IsNullOrEmpty(uiName)) return null;
        var template = AssetLoader.LoadAsset<SceneObject>(getPath, uiName);
        if (template == null) Log.Error($"[UI] resource load is failed! : {uiName}");
        uiBase = template?.Get<UIBase>();
        return template;
    }
}
