/*
 * Signs the player in and out through PublisherSdk, and answers questions about the signed-in
 * member. LoginKit needs no member and remembers the kind of the last sign-in, which a refusal or
 * a logout resets. A successful sign-in yields the Member from which ServiceKit builds AuthKit and
 * LogKit, and its token goes with their requests. AuthKit also keeps the list of linked accounts
 * and reloads it after each change.
 */
using Ballclub.Platform.Base;
using Ballclub.Publishing;

namespace Ballclub.service;

public sealed class LoginKit : ILogin
{
    /// <summary>
    /// Set by a successful sign-in, because Logout has to send it and gets no Member.
    /// </summary>
    static string token = "";

    public void ShowAgree(Action<bool, ServiceError?> callback) => TermsDialogUI.Open(agreed =>
        callback(agreed, agreed ? null : new ServiceError("The terms were not accepted.")));

    public int LastLoginType() => PublisherSdk.LastLoginType;

    public void Login(int type, Action<LoginResult, Member?, AppStatus, ServiceError?> callback) =>
        PublisherSdk.Ask<LoginAnswer>("login", new LoginQuestion(type, PublisherSdk.DeviceSecret, ServiceKit.getEnv.VersionName(), PublisherSdk.SecretOfClubs), (answer, error) =>
        {
            // Success without a member changes neither the token nor the remembered kind.
            if (answer is { Result: LoginResult.Success, Member: { } member })
            {
                token = member.Token;
                PublisherSdk.LastLoginType = type;
            }
            // Without an answer this doesn't match, so the error from Ask stays and the remembered
            // kind survives a lost connection.
            if (answer is { Why: var why and not Refused.None })
            {
                error = new ServiceError(Troubles.Of(why));
                // An automatic sign-in would be refused at every start. Now the player is asked how to sign in.
                PublisherSdk.LastLoginType = LoginKind.None;
            }
            // Comes last, so a disk fault replaces the text of a refusal. By itself it leaves the
            // remembered kind alone.
            if (answer is { Disk: var fault and not DiskFault.None }) error = new ServiceError(Troubles.Of(fault));
            callback(answer?.Result ?? LoginResult.Failed, answer?.Member, StatusOf(answer?.Status), error);
        });

    static AppStatus StatusOf(ServiceStatus? status) => status == null ? new AppStatus() : new AppStatus
    {
        message = status.Message,
        url = status.Url,
        startTime = status.StartTime,
        endTime = status.EndTime,
        updateVersionName = status.UpdateVersionName,
        isForceUpdate = status.IsForceUpdate,
    };

    public void Logout(Action<bool, ServiceError?> callback) =>
        PublisherSdk.Do("logout", new MemberQuestion(token), (result, error) =>
        {
            // Reset only once the service confirms. After a failed logout the kind stays, as the
            // player is still signed in.
            if (result == StoreResult.Success) PublisherSdk.LastLoginType = LoginKind.None;
            callback(result == StoreResult.Success, error);
        });

    public string BuildRandomUID() => Guid.NewGuid().ToString("N").ToUpperInvariant();
    public int BuildRandomDID() => Chance.Show.Range(100_000, 999_999);
}

public sealed class AuthKit : IAuth
{
    readonly Member user;
    /// <summary>
    /// Empty until the first answer arrives, which is after the constructor has returned.
    /// </summary>
    int[] links = [];

    public AuthKit(Member user)
    {
        this.user = user;
        LoadLinks(null);
    }

    public string UID() => user.Id;
    public string Token() => user.Token;
    public string SocialID() => user.SocialId;
    public string Email() => user.Email;
    public string Name() => user.Name;
    public IReadOnlyList<int> getLinkList() => links;

    void LoadLinks(Action? done) => PublisherSdk.Ask<LinksAnswer>("links", new MemberQuestion(user.Token), (answer, _) =>
    {
        // Without an answer the list known so far stays. The callback runs in either case, so
        // Change reports its result even if the reload fails.
        links = answer?.Kinds ?? links;
        done?.Invoke();
    });

    // Reloads the list before the callback, as the caller redraws it.
    void Change(string service, int type, Action<StoreResult, ServiceError?> callback) =>
        PublisherSdk.Do(service, new LinkQuestion(user.Token, type, PublisherSdk.DeviceSecret), (result, error) => LoadLinks(() => callback(result, error)));

    public void Link(int type, Action<StoreResult, ServiceError?> callback) => Change("link", type, callback);
    /// <summary>
    /// Only Success becomes true; the error tells why it is false.
    /// </summary>
    public void DeleteLink(int type, Action<bool, ServiceError?> callback) => Change("unlink", type, (result, error) => callback(result == StoreResult.Success, error));
}

public sealed class LogKit(Member user) : ILog
{
    /// <summary>Always true: the game doesn't wait for the answer.</summary>
    public bool SendCharacterInfo(string name, int lv, int userKey, string? userData = null)
    {
        PublisherSdk.Do("character", new CharacterQuestion(user.Token, name, $"{userKey}", $"{lv}", PurchaseKit.ServerId, userData ?? ""), static (_, _) => { });
        return true;
    }
}
