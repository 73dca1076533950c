using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>
/// The application's screens. They belong to one object that outlives the scenes. The scenes' own screens are on the
/// lower canvas, popups on numbered layers of the upper one.
/// </summary>
public static partial class MainUI
{
    static readonly CanvasDepthManager cameraCanvas = new(), overlayCanvas = new();

    public static SceneObject? rootScene => cameraCanvas.goRoot;
    public static SceneObject? rootOverlay => overlayCanvas.goRoot;

    static UIManager? Manager => UIManager.uiMainMgr;

    public static bool Initialize()
    {
        RefreshUI.Initialize();
        var resc = new UIResc("Common", "MainUI");
        if (resc.GetObject()?.Copy() is not { } made)
        {
            Log.Error("[UI] MainUI_CNV object load failed!");
            return false;
        }
        made.World.Keep(made);
        InitRoot(made);
        var manager = made.GetBelow<UIManager>() ?? made.Add<UIManager>();
        UIManager.uiMainMgr = manager;
        manager.NewBases((int)UI.Max);
        manager.Init();
        return true;
    }

    static void InitRoot(SceneObject main)
    {
        cameraCanvas.Initialize(main.Find("Root_Camera"));
        overlayCanvas.Initialize(main.Find("Root_Overlay"));
    }

    /// <summary>Called at the start of a scene: creates the common popups and closes all screens.</summary>
    public static void SettingUI()
    {
        if (Manager is not { isValid: true } && !Initialize()) return;
        RemoveUI(UI.MainTopUI);
        RemoveUI(UI.MainBottomUI);
        RemoveUI(UI.TutorialUI);
        UpdateTouchSens();
        WaitingUI.main ??= Popup<WaitingUI>(UI.Waiting, new UIResc("Common", "WaitingUI"), 5000);
        ToastUI.main ??= Popup<ToastUI>(UI.ToastUI, new UIResc("Common/BoxUI", "ToastUI"), 1000);
        MessageBoxUI.main ??= Popup<MessageBoxUI>(UI.MessageBox, new UIResc("Common/BoxUI", "MessageBoxUI"), 1000);
        MessageUI.main ??= Popup<MessageUI>(UI.MessageUI, new UIResc("Common/BoxUI", "MessageUI"), 1000);
        ToolTipUI.main ??= Popup<ToolTipUI>(UI.UIToolTip, new UIResc("Common/ToolTipUI"), 990, active: true);
        MessageCostBoxUI.main ??= Popup<MessageCostBoxUI>(UI.MessageCostBoxUI, new UIResc("Common/BoxUI", "MessageCostBoxUI"), 1000);
        Manager!.SetActiveAll(false);
    }

    static T? Popup<T>(UI type, UIResc resc, int depth, bool active = false) where T : UIBase, new() =>
        ActiveUI<T>(eUIRootType.Overlay, type, resc, depth, active, true);

    // --- Screens

    /// <summary>
    /// Opens a screen on top of its canvas or layer. A screen that was opened before stays on the canvas and layer where
    /// it was.
    /// </summary>
    public static T? ActiveUI<T>(eUIRootType rmType, UI type, UIResc resc, int depth = 0, bool _active = true, bool _static = false) where T : UIBase, new()
    {
        if (Manager == null && !Initialize()) return null;
        var screen = Manager!.Active<T>((int)type, resc, GetRootParent(rmType, depth), _find: false);
        if (screen == null) return null;
        screen.SetActive(_active);
        screen.SetStatic(_static);
        screen.Object.Index = int.MaxValue;
        if (_active) NoticeManager.Inst.RefreshTimed();
        return screen;
    }

    public static T? InactiveUI<T>(UI type) where T : UIBase => Manager?.Inactive<T>((int)type);
    public static T? GetUI<T>(UI type) where T : UIBase => Manager?.At<T>((int)type);
    public static bool IsActiveUI(UI type) => Manager?.At((int)type) is { isActive: true };
    public static void RemoveUI(UI type) => Manager?.Remove((int)type);

    /// <summary>Called at the end of a scene: removes its screens but keeps the common ones.</summary>
    public static void CleanUIs()
    {
        if (Manager is not { isValid: true } manager) return;
        for (int i = 0; i < (int)UI.Max; i++)
            if (manager.At(i) is { isStatic: false }) manager.Remove(i);
    }

    public static void Active(bool value)
    {
        UIUtil.SetActive(rootScene, value);
        UIUtil.SetActive(rootOverlay, value);
    }

    // --- Canvases

    public static SceneObject? GetRootParent(eUIRootType rmType, int depth) => rmType switch
    {
        eUIRootType.Overlay => overlayCanvas.Layer(depth),
        eUIRootType.Camera => rootScene,
        _ => null,
    };

    public static void UpdateTouchSens()
    {
        cameraCanvas.UpdateTouchSens();
        overlayCanvas.UpdateTouchSens();
    }

    /// <summary>The positions of screen elements are in pixels already.</summary>
    public static Vector2 WorldToScreenPoint(Vector3 position) => new(position.X, position.Y);

    public static void Destroy()
    {
        if (Manager is not { } manager) return;
        (ToastUI.main, WaitingUI.main, ToolTipUI.main, MessageBoxUI.main) = (null, null, null, null);
        // Here the screens unsubscribe from the server's answers.
        manager.Clear();
        manager.Object.Root.Destroy();
        UIManager.uiMainMgr = null;
    }
}
