using Ballclub.Platform.Base;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>The first scene, also after a full restart. Its animation calls the methods below.</summary>
[Authored("the scene of the logo")]
public sealed class LogoScene : Component
{
    [Authored("moves the logo")] UnitTweener dot = null!;

    protected override void OnCreated() => ServiceKit.Inst.Init();

    protected override void OnStart()
    {
        if (LogoSceneUI.IsNew && UIBase.MakeUI<LogoSceneUI>(Object, new UIResc("Login", "LogoSceneUI")) is { } film) film.onNextScene = ShowLogo;
        else ShowLogo();
    }

    void ShowLogo() => dot.Restart("FADEIN");

    /// <summary>The logo is visible.</summary>
    [Authored]
    public void OnShowCI()
    {
        dot.Restart("SCALE");
        dot.Restart("MOVE");
        dot.Restart("FADEOUT");
    }

    /// <summary>The logo has disappeared.</summary>
    [Authored]
    public void OnHideCI() => AppScene.Load(SceneType.LoginScene, force: true);
}
