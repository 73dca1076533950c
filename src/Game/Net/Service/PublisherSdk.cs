using System.Text.Json;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Settings;
using Ballclub.Publishing;

namespace Ballclub.service;

/// <summary>Why a service refused, in words for the player.</summary>
public sealed record ServiceError(string message);

/// <summary>
/// The publisher's services as a program on this device sees them. Every question is answered once, on the main thread:
/// by the service, or with an error when that can't be reached.
/// </summary>
public static class PublisherSdk
{
    const string SecretKey = "Publisher_device", LoginKey = "Publisher_login", PushKey = "Publisher_push", NoticeKey = "Publisher_notice";

    const int SecretBytes = 16, SecretLength = 2 * SecretBytes;

    static readonly JsonSerializerOptions json = new(JsonSerializerDefaults.Web);

    /// <summary>
    /// Tells this device from all others and so stands for the passwords of its accounts. It goes to the publisher alone,
    /// never into a log or a message of the game.
    /// </summary>
    public static string DeviceSecret
    {
        get
        {
            string kept = DataFolder.File("league", "guest.key");
            if (SettingsFile.Main.GetText(SecretKey) is not { Length: SecretLength } secret)
            {
                secret = File.Exists(kept) ? File.ReadAllText(kept).Trim() : "";
                if (secret.Length != SecretLength) secret = Convert.ToHexString(System.Security.Cryptography.RandomNumberGenerator.GetBytes(SecretBytes));
                SettingsFile.Main.SetText(SecretKey, secret);
            }
            if (!File.Exists(kept)) Keep(kept, secret);
            return secret;
        }
    }

    /// <summary>A guest has no other way to his club: without the settings this file finds it again. It is for its owner's eyes only.</summary>
    static void Keep(string file, string secret)
    {
        try
        {
            DataFolder.Replace(file, secret);
            if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"the key of this device can't be kept twice: {e.Message}"); }
    }

    /// <summary>How the last sign-in on this device was made; 0 when there is none to repeat.</summary>
    public static int LastLoginType
    {
        get => SettingsFile.Main.GetInt(LoginKey);
        set => SettingsFile.Main.SetInt(LoginKey, value);
    }

    /// <summary>The news that the player has closed.</summary>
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

    /// <summary>Asks a service. The answer is null when there was none; the error then says why.</summary>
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

    /// <summary>For questions that either work or don't.</summary>
    public static void Do(string service, object question, Action<StoreResult, ServiceError?> done) =>
        Ask<StoreAnswer>(service, question, (answer, error) =>
            done(answer?.Result ?? StoreResult.Failed, error ?? (answer!.Why == Refused.None ? null : new ServiceError(Troubles.Of(answer.Why)))));
}
