using Ballclub.Platform.Settings;

namespace Ballclub.service;

public sealed class PushKit : IPush
{
    static string SettingOf(LOCAL_PUSH_TYPE type) => $"{type}_setting";

    /// <summary>True unless the player has switched these notices off.</summary>
    public bool isEnableLocalPush(LOCAL_PUSH_TYPE type) => SettingsFile.Main.GetInt(SettingOf(type), 1) > 0;

    public void SetLocalPush(LOCAL_PUSH_TYPE type, bool isAgree)
    {
        SettingsFile.Main.SetInt(SettingOf(type), isAgree ? 1 : 0);
        if (!isAgree) CancelLocalPush(type);
    }

    public void CancelLocalPush(LOCAL_PUSH_TYPE type)
    {
        if (int.TryParse(SettingsFile.Main.GetText($"{type}"), out int id)) LocalNotices.Cancel(id);
    }

    public void SendLocalPush(LOCAL_PUSH_TYPE type, int interval, string message, string? title = null)
    {
        if (!isEnableLocalPush(type)) return;
        CancelLocalPush(type);
        int id = LocalNotices.Plan(Time.Utc.AddSeconds(interval), title ?? "", message);
        SettingsFile.Main.SetText($"{type}", id.ToString());
    }
}

/// <summary>
/// Notices that are scheduled for a certain time. On a phone, the system would show them while the game is closed. Here
/// they only appear in the running game, while the player who scheduled them is signed in.
/// </summary>
public static class LocalNotices
{
    sealed record Notice(int Id, string Member, DateTime At, string Title, string Message);

    static readonly List<Notice> planned = [];
    // Starts at random, as the settings may still contain numbers from an earlier run of the program.
    static int last = Platform.Base.Chance.Show.Range(1, 1 << 30);

    /// <summary>Schedules a notice. One that is due at once is left out, as the player has just finished the work himself.</summary>
    public static int Plan(DateTime at, string title, string message)
    {
        last++;
        if (at > Time.Utc) planned.Add(new Notice(last, ServiceKit.UID(), at, title, message));
        return last;
    }

    public static void Cancel(int id) => planned.RemoveAll(n => n.Id == id);

    /// <summary>Removes the signed-in player's next notice that is due, and returns its text; null if there is none.</summary>
    public static string? TakeDue()
    {
        int due = planned.FindIndex(static n => n.At <= Time.Utc && n.Member == ServiceKit.UID());
        if (due < 0) return null;
        var notice = planned[due];
        planned.RemoveAt(due);
        return notice.Title.Length > 0 ? $"{notice.Title}: {notice.Message}" : notice.Message;
    }
}
