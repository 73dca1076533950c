using Ballclub.Publishing;

namespace Ballclub.service;

/// <summary>Notices that the game schedules for later.</summary>
public enum LOCAL_PUSH_TYPE { LOCALPUSH_TEAM_BUFF, LOCALPUSH_TEAM_UPGRADE, LOCALPUSH_VIP_REWARD, LOCALPUSH_MAX }

/// <summary>Facts about the device, and the publisher's pages and notices.</summary>
public interface IEnvironment
{
    void PushSetting(bool pushEnable, bool nightPushEnable, bool adPushEnable, Action<bool, ServiceError?> callback);
    PushState getPushState();
    /// <param name="flag">True for all news. False for nothing but a notice that the clubs were lost or restored from a copy.</param>
    void showNotice(bool flag);
    void showEvent(int type);
    void showCSWebView();
    void showWebView(string url);
    void showTerms();
    void showPrivacy();
    void showRefund();
    void LoadConfig();
    string getConfig(string key);
    int LanguageCode();
    string DeviceName();
    string DeviceID();
    string VersionName();
    string VersionNameShort();
    int MarketCode();
}

public interface ILogin
{
    void ShowAgree(Action<bool, ServiceError?> callback);
    int LastLoginType();
    void Login(int type, Action<LoginResult, Member?, AppStatus, ServiceError?> callback);
    void Logout(Action<bool, ServiceError?> callback);
    string BuildRandomUID();
    int BuildRandomDID();
}

/// <summary>The signed-in player, and the other accounts through which he can sign in.</summary>
public interface IAuth
{
    string UID();
    string Token();
    string SocialID();
    string Email();
    string Name();
    IReadOnlyList<int> getLinkList();
    void Link(int type, Action<StoreResult, ServiceError?> callback);
    void DeleteLink(int type, Action<bool, ServiceError?> callback);
}

/// <summary>The publisher's store.</summary>
public interface IPurchase
{
    void Init(Action<bool, ServiceError?> callback);
    ProductList? ProductList { get; }
    ProductData? getProduct(string productId);
    string getCost(int productNo);
    void Purchase(int productNo, int productKey, Action<StoreResult, ServiceError?> callback);
    void Coupon(string couponNumber, string userData, Action<bool, ServiceError?> callback);
}

/// <summary>Schedules notices for a time that the game knows in advance.</summary>
public interface IPush
{
    bool isEnableLocalPush(LOCAL_PUSH_TYPE type);
    void SetLocalPush(LOCAL_PUSH_TYPE type, bool isAgree);
    void CancelLocalPush(LOCAL_PUSH_TYPE type);
    void SendLocalPush(LOCAL_PUSH_TYPE type, int interval, string message, string? title = null);
}

public interface ILog
{
    bool SendCharacterInfo(string name, int lv, int userKey, string? userData = null);
}
