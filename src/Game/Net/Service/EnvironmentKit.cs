using System.Runtime.InteropServices;
using Ballclub.Platform.Host;
using Ballclub.Publishing;

namespace Ballclub.service;

public sealed class EnvironmentKit : IEnvironment
{
    /// <summary>The application ID of the edition whose purchases are paid on a web page.</summary>
    const string WebpayApplication = "com.vellworks.talu3.aos.webpay.gbl";

    /// <summary>Languages in the order of their numbers, which the game's messages contain.</summary>
    static readonly string[] languages =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is", "id", "it",
        "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro", "ru", "sh", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi", "zh-Hans", "zh-Hant",
    ];
    const int UnknownLanguage = 42;

    Dictionary<string, string> config = [];
    Action<bool, ServiceError?>? onPush;

    /// <summary>
    /// Called at each sign-in. At the start of the program, the servers may not be ready yet, and the logo mustn't wait
    /// for them.
    /// </summary>
    public void LoadConfig() => PublisherSdk.Read<Dictionary<string, string>>("config", (values, _) => config = values ?? config);

    public void PushSetting(bool pushEnable, bool nightPushEnable, bool adPushEnable, Action<bool, ServiceError?> callback)
    {
        onPush = callback;
        var state = new PushState(pushEnable, nightPushEnable, adPushEnable);
        PublisherSdk.Do("push", new PushQuestion(PublisherSdk.DeviceSecret, state), (result, error) =>
        {
            if (result == StoreResult.Success) PublisherSdk.PushState = state;
            var done = onPush;
            onPush = null;
            done?.Invoke(result == StoreResult.Success, error);
        });
    }

    public PushState getPushState() => PublisherSdk.PushState;

    /// <summary>Shows each notice once, in the game itself. Opening a browser at every start would annoy the player.</summary>
    public void showNotice(bool flag) => PublisherSdk.Read<Notice>(InLanguage(flag ? "notice" : "notice/clubs"), static (notice, _) =>
    {
        if (notice is { Id.Length: > 0 } && notice.Id != PublisherSdk.LastNotice) NoticeDialogUI.Open(notice, () => PublisherSdk.LastNotice = notice.Id);
    });

    // These pages of the publisher open in the system's browser.
    static void Show(string page) => Open(PublisherSdk.AddressOf(InLanguage($"page/{page}")));

    /// <summary>If no browser opens, the player is shown the address.</summary>
    static void Open(string address)
    {
        if (!Device.OpenPage(address)) NoticeDialogUI.OpenAddress(address);
    }

    static string InLanguage(string page) => PageLanguage.In(page, GameSetting.language == Registry.LanguageType.KOR);

    public void showEvent(int type) => Show("event");
    public void showCSWebView() => Show("support");
    /// <summary>Opens any web address, or a page of the publisher by its name.</summary>
    public void showWebView(string url) => Open(url.Contains("://") ? url : PublisherSdk.AddressOf(InLanguage(url)));
    public void showTerms() => Show("terms");
    public void showPrivacy() => Show("privacy");
    public void showRefund() => Show("refund");

    /// <summary>
    /// A setting that the publisher can change without a new version of the game. It is empty until the settings have
    /// arrived, or if there is none with this name.
    /// </summary>
    public string getConfig(string key) => config.GetValueOrDefault(key, "");

    public int LanguageCode()
    {
        int code = Array.IndexOf(languages, Device.Language);
        return code >= 0 ? code : UnknownLanguage;
    }

    public string DeviceName() => RuntimeInformation.OSDescription;
    public string DeviceID() => Device.UniqueId;
    public string VersionName() => Device.Version;
    public string VersionNameShort() => VersionName().Replace(".", "");

    public int MarketCode() => (int)(Device.Kind switch
    {
        DeviceKind.IOS => Market.IOS,
        DeviceKind.Android => Device.ApplicationId == WebpayApplication ? Market.Webpay : Market.Android,
        _ => Market.StandaloneWindows,
    });
}
