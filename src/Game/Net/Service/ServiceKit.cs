/*
 * Holds the service objects that the rest of the game reaches through static getters. Init creates
 * the two that work without a player, and the listener object. A successful Login adds those that
 * belong to the member, and a successful Logout drops them through Destroy. As Destroy also clears
 * the environment and the sign-in, Init must run again before the next Login.
 */
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub;

/// <summary>
/// Gives access to the publisher's services. <see cref="getEnv"/> and <see cref="getLogin"/> exist from the start, the
/// others only while somebody is signed in.
/// </summary>
public sealed partial class ServiceKit : Singleton<ServiceKit>
{
    IEnvironment? envImpl;
    ILogin? loginImpl;
    IAuth? authImpl;
    IPurchase? purchaseImpl;
    IPush? pushImpl;
    ILog? logImpl;
    Kept<ServiceListener> goService;
    Action<LoginResult, AppStatus, ServiceError?>? onLogin;
    Action<bool, ServiceError?>? onLogout;

    ServiceKit() { }

    public static IEnvironment getEnv => Inst.envImpl!;
    public static ILogin getLogin => Inst.loginImpl!;
    public static IAuth? getAuth => Inst.authImpl;
    public static IPurchase? getPurchase => Inst.purchaseImpl;
    public static IPush? getPush => Inst.pushImpl;
    public static ILog? getLog => Inst.logImpl;

    /// <summary>
    /// Empty while nobody is signed in. LocalNotices compares it to show a notice only to the
    /// player who planned it.
    /// </summary>
    public static string UID() => Inst.authImpl?.UID() ?? "";

    /// <summary>Proves to the game's servers who is signed in. Unlike the ID, it is never shown on a screen.</summary>
    public static string Token() => Inst.authImpl?.Token() ?? "";

    public void Init()
    {
        (loginImpl, envImpl) = (new LoginKit(), new EnvironmentKit());
        (purchaseImpl, pushImpl, authImpl) = (null, null, null);
        // A repeated Init replaces the services but keeps the existing listener.
        if (goService.Value != null) return;
        var o = new SceneObject("[Service]");
        o.World.Keep(o);
        goService = o.Add<ServiceListener>();
    }

    public void Destroy()
    {
        (pushImpl, envImpl, loginImpl, authImpl, purchaseImpl) = (null, null, null, null, null);
        goService.Value?.Object.Destroy();
        goService = null;
    }

    public void Login(int type, Action<LoginResult, AppStatus, ServiceError?> callback)
    {
        onLogin = callback;
        WaitingUI.Active(true);
        getEnv.LoadConfig();
        getLogin.Login(type, (result, user, status, error) =>
        {
            WaitingUI.Active(false);
            if (result == LoginResult.Success)
            {
                authImpl = new AuthKit(user!);
                purchaseImpl = new PurchaseKit(user!, (Market)getEnv.MarketCode());
                // Shop prices now come from the store. They are empty texts until the Init of
                // PurchaseKit has filled its list.
                ProductManager.StorePrice = purchaseImpl.getCost;
                pushImpl = new PushKit();
                logImpl = new LogKit(user!);
            }
            // Runs after the services are set, so the callback can use them at once.
            onLogin?.Invoke(result, status, error);
        });
    }

    public void Logout(Action<bool, ServiceError?> callback)
    {
        onLogout = callback;
        getLogin.Logout((success, error) =>
        {
            // Comes before the callback, which therefore finds nobody signed in. After a failure
            // everything stays in place.
            if (success) Destroy();
            onLogout?.Invoke(success, error);
        });
    }
}
