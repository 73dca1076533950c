/*
 * Keeps the progress of a sign-in in static fields: OnDefault clears it and sets how many messages
 * are needed, and OnLoadDataCount stores each new count and sets the login flag once that number
 * is reached.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Net;

/// <summary>Counts the messages with the account's data after a sign-in. When all have arrived, the player is signed in.</summary>
public static class GServer
{
    static bool login;

    public static bool isLogin
    {
        get => login;
        set
        {
            LOG("Login : {0} > {1}", login, value);
            login = value;
        }
    }

    public static void OnLogin(bool value) => isLogin = value;

    public static byte loadDataCount { get; private set; }
    public static byte dataCount { get; private set; }

    /// <summary>
    /// Has to run before the counting, since with a dataCount of 0 the first count already
    /// completes the sign-in.
    /// </summary>
    public static void OnDefault(byte needCount) => (login, loadDataCount, dataCount) = (false, 0, needCount);

    public static byte OnAddLoadDataCount(byte n)
    {
        OnLoadDataCount(loadDataCount + n);
        return loadDataCount;
    }

    public static void OnLoadDataCount(int value)
    {
        LOG("LoadDataCount : {0} > {1}", loadDataCount, value);
        loadDataCount = (byte)value;
        // A lower count later doesn't clear the flag.
        if (loadDataCount >= dataCount) login = true;
    }

    public static void LOG(string format, params ReadOnlySpan<object?> args) => Log.Info(string.Format($"[NET] {format}", args));
}
