using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Settings;

namespace Ballclub;

/// <summary>The film before the first start's logo. It consists of several clips, and a touch ends it.</summary>
[Authored("the film of the first start")]
public sealed class LogoSceneUI : UIBase, IClipListener
{
    const string Seen = "isOpeningSeen";

    [Authored("in their order")] List<string> clips = [];
    int playIndex;

    public Action? onNextScene { get; set; }

    /// <summary>True if the film was never shown on this device.</summary>
    public static bool IsNew => !SettingsFile.Main.Has(Seen);

    public override void Init() => EndReached();

    void EndReached()
    {
        if (playIndex < clips.Count) Object.Get<ClipPlayer>()!.Play(clips[playIndex++]);
        else OnSkip();
    }

    /// <summary>Each clip has an event at its end.</summary>
    void IClipListener.OnEvent(int number) => EndReached();

    [Authored("ends the film")]
    public void OnSkip()
    {
        SettingsFile.Main.SetInt(Seen, 1);
        Object.Destroy();
        onNextScene?.Invoke();
    }
}
