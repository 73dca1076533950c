namespace Ballclub;

/// <summary>Closes all popups and opens a scene, or a part of it.</summary>
public sealed class MoveScene(SceneType sceneType, int subScene, int subTab = 0) : IAction
{
    public readonly SceneType sceneType = sceneType;
    public readonly int subScene = subScene, subTab = subTab;
    public readonly bool IsPopupAction;
    /// <summary>The popup to open there, and its tabs.</summary>
    public readonly int popUI, popMainTab, popSubTab;

    public MoveScene(SceneType sceneType, int subScene, int popUI, int popMainTab, int subTab, int popSubTab) : this(sceneType, subScene, subTab)
    {
        (this.popUI, this.popMainTab, this.popSubTab) = (popUI, popMainTab, popSubTab);
        IsPopupAction = true;
    }

    public void Action()
    {
        MainUI.ShutsUIs();
        AppScene.Load(sceneType, subScene, force: true);
    }
}

/// <summary>Closes all popups. The popup that it names doesn't open yet.</summary>
public sealed class MovePopup(UI uiType, int tab, int subTab) : IAction
{
    public readonly UI uiType = uiType;
    public readonly int tab = tab, subTab = subTab;

    public void Action() => MainUI.ShutsUIs();
}
