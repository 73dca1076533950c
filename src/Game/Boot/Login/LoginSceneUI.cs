/*
 * Switches the parts of the start screen on and off and fills in their texts. Init hides the ways
 * to sign in, the progress bar and the button to a first team; after that, the scene calls the
 * other methods as its steps run. Clicks go the opposite way, through onTeamCreate and onLogin,
 * which the scene sets once it has opened this screen.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;

namespace Ballclub;

/// <summary>The screen of the start: the current step, the ways to sign in, and the button that leads to the first team.</summary>
[Authored("the screen of the sign-in")]
public sealed class LoginSceneUI : UIBase
{
    /// <summary>In the order of the labels.</summary>
    static readonly int[] channels = [TextId.StartMail, TextId.StartPhone, TextId.Code, TextId.Account, TextId.PlayAsGuest, TextId.StartPhone2];

    [Authored("the ways to sign in")] SceneObject loginObj = null!;
    [Authored("over the button to a first team")] SceneObject createObj = null!;
    [Authored("leads to a first team")] SceneObject goGameStart = null!;
    [Authored] SceneObject goProgress = null!;
    [Authored("stands where the ways to sign in would be")] SceneObject goBI = null!;
    [Authored] SceneObject goAppleGameCenter = null!;
    [Authored] SceneObject goGooglePlay = null!;
    [Authored] Label[] tmLabel_Channels = [];
    [Authored] Label label_Login = null!;
    [Authored] Label label_LoginBottom = null!;
    [Authored] Label label_Create = null!;
    [Authored("the step that runs")] Label label_Loading = null!;
    [Authored] Label label_Version = null!;
    [Authored] Slider slider_Gauge = null!;
    [Authored] Label label_Percent = null!;

    public Action? onTeamCreate { get; set; }
    /// <summary>Called with the way to sign in that the player chose.</summary>
    public Action<int>? onLogin { get; set; }

    public override void Init()
    {
        UIUtil.SetActive(loginObj, false);
        UIUtil.SetActive(createObj, false);
        UIUtil.SetActive(goProgress, false);
        UIUtil.SetActive(goGameStart, false);
        // The kind of device shows at most one of these two. On any kind other than iOS and
        // Android, both stay hidden.
        UIUtil.SetActive(goAppleGameCenter, Device.Kind == DeviceKind.IOS);
        UIUtil.SetActive(goGooglePlay, Device.Kind == DeviceKind.Android);
    }

    public void Apply(string ver) => UIUtil.SetText(label_Version, $"Ver {ver}");

    public void ActiveLogin(bool active)
    {
        if (active)
        {
            // Labels and texts are paired by index, and the shorter list ends the loop: with 4
            // labels only the first 4 texts are used, and with 8 the last 2 labels are left as
            // they are.
            for (int i = 0; i < Math.Min(channels.Length, tmLabel_Channels.Length); i++) UIUtil.SetText(tmLabel_Channels[i], channels[i]);
            UIUtil.SetText(label_Login, TextId.SignIn);
            UIUtil.SetText(label_LoginBottom, TextId.YourClubIsSaved);
        }
        UIUtil.SetActive(loginObj, active);
        UIUtil.SetActive(goBI, !active);
        // The text of the current step makes room as well. Login_Platform brings it back by
        // passing false when its step ends.
        UIUtil.SetActive(label_Loading, !active);
    }

    public void ActiveGameStart(bool active)
    {
        UIUtil.SetActive(goGameStart, active);
        // Passing false only hides the button. The progress bar, the step text and createObj stay
        // as the last call with true left them.
        if (!active) return;
        UIUtil.SetActive(goProgress, false);
        UIUtil.SetActive(label_Loading, false);
        ActiveLoadingObj();
    }

    public void ActiveLoadingObj()
    {
        UIUtil.SetActive(createObj, true);
        UIUtil.SetText(label_Create, TextId.TouchToStart);
    }

    public void UpdateText(string txt) => UIUtil.SetText(label_Loading, txt);

    public void UpdateProgress(float f)
    {
        // Each call shows the bar again, so a ProgressActive(false) lasts only until the next
        // progress arrives.
        UIUtil.SetActive(goProgress, true);
        slider_Gauge.Value = f;
        // The fraction runs from 0 to 1: 0.256 moves the gauge to 0.256 and shows 25.6%.
        UIUtil.SetText(label_Percent, $"{f * 100:F1}%");
    }

    public void ProgressActive(bool active) => UIUtil.SetActive(goProgress, active);

    [Authored("leads to a first team")]
    public void OnClickTeamCreate() => onTeamCreate?.Invoke();

    /// <summary>
    /// The number goes unchanged through LoginScene.Login to ServiceKit. LoginScene ignores it
    /// while no step has left a callback for the result.
    /// </summary>
    [Authored("signs in this way")]
    public void OnClickLogin(int type) => onLogin?.Invoke(type);
}
