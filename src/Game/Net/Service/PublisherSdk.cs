using System.Text.Json;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Settings;
using Ballclub.Publishing;

namespace Ballclub.service;

/// <summary>The reason for a refusal, as a text for the player.</summary>
public sealed record ServiceError(string message);

/// <summary>
/// Sends requests to the publisher's services. Each callback runs once, on the main thread, with the answer or with an
/// error if the service can't be reached.
/// </summary>
public static class PublisherSdk
{
    const string SecretKey = "Publisher_device", LoginKey = "Publisher_login", PushKey = "Publisher_push", NoticeKey = "Publisher_notice";

    const int SecretBytes = 16, SecretLength = 2 * SecretBytes;

    static readonly JsonSerializerOptions json = new(JsonSerializerDefaults.Web);

    /// <summary>
    /// A random text that identifies this device, and so serves as the password of its accounts. It is only sent to the
    /// publisher, and must never appear in a log or a message of the game.
    /// </summary>
    public static string DeviceSecret
    {
        get
        {
            if (SettingsFile.Main.GetText(SecretKey) is not { Length: SecretLength } secret)
            {
                secret = KeptSecret ?? Convert.ToHexString(System.Security.Cryptography.RandomNumberGenerator.GetBytes(SecretBytes));
                SettingsFile.Main.SetText(SecretKey, secret);
            }
            if (!File.Exists(KeyFile)) Keep(KeyFile, secret);
            return secret;
        }
    }

    /// <summary>
    /// The secret that lies beside the clubs, if it isn't the one of this device. Then the clubs or the settings were copied here
    /// without each other. Otherwise null.
    /// </summary>
    public static string? SecretOfClubs => KeptSecret is { } kept && kept != DeviceSecret ? kept : null;

    static string KeyFile => DataFolder.File("league", "guest.key");

    static string? KeptSecret
    {
        get
        {
            try { return File.Exists(KeyFile) && File.ReadAllText(KeyFile).Trim() is { Length: SecretLength } kept ? kept : null; }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"the key of the clubs can't be read: {e.Message}");
                return null;
            }
        }
    }

    /// <summary>
    /// Keeps a second copy in a file that only its owner may read. A guest who loses his settings has no other way back
    /// to his club.
    /// </summary>
    static void Keep(string file, string secret)
    {
        try
        {
            DataFolder.Replace(file, secret);
            if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"the key of this device can't be kept twice: {e.Message}"); }
    }

    /// <summary>The kind of the last sign-in on this device; 0 if the player has to choose one.</summary>
    public static int LastLoginType
    {
        get => SettingsFile.Main.GetInt(LoginKey);
        set => SettingsFile.Main.SetInt(LoginKey, value);
    }

    /// <summary>The ID of the last notice that the player closed.</summary>
    public static string LastNotice
    {
        get => SettingsFile.Main.GetText(NoticeKey);
        set => SettingsFile.Main.SetText(NoticeKey, value);
    }

    public static PushState PushState
    {
        get => SettingsFile.Main.GetText(PushKey) is { Length: > 0 } text ? JsonSerializer.Deserialize<PushState>(text)! : new PushState();
        set => SettingsFile.Main.SetText(PushKey, JsonSerializer.Serialize(value));
    }

    public static string AddressOf(string service) => $"{Config.svrName}/publisher/{service}";

    /// <summary>Sends a request to a service. If there is no answer, the callback gets null and an error that says why.</summary>
    public static void Ask<T>(string service, object question, Action<T?, ServiceError?> done) where T : class =>
        Http.Post(AddressOf(service), JsonSerializer.Serialize(question, json), job => Answer(job, done));

    public static void Read<T>(string service, Action<T?, ServiceError?> done) where T : class =>
        Http.Get(AddressOf(service), job => Answer(job, done));

    static void Answer<T>(Job<string> job, Action<T?, ServiceError?> done) where T : class
    {
        T? answer = null;
        string error = job.Error ?? "";
        if (job.Result is { } text)
            try { answer = JsonSerializer.Deserialize<T>(text, json); }
            catch (JsonException e) { error = e.Message; }
        if (answer == null) Log.Error($"the publisher's services don't answer: {error}");
        done(answer, answer == null ? new ServiceError(Troubles.Unreached) : null);
    }

    /// <summary>For requests whose answer is only success or failure.</summary>
    public static void Do(string service, object question, Action<StoreResult, ServiceError?> done) =>
        Ask<StoreAnswer>(service, question, (answer, error) =>
            done(answer?.Result ?? StoreResult.Failed, error ?? (answer!.Why == Refused.None ? null : new ServiceError(Troubles.Of(answer.Why)))));
}
