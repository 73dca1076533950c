/*
 * Shows the maintenance notice with the details that the base class took from AppBreak.appStatus.
 * Open displays the popup and calls Apply, which replaces the blank texts from Init with the
 * message and period. From there the player can open the page with details or restart the game.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;

namespace Ballclub;

/// <summary>Tells the player that the service is closed for a while, why, and from when until when.</summary>
[Authored("the notice of a maintenance")]
public sealed class MaintenanceUI : NetworkPopup<MaintenanceUI>
{
    [Authored] Label label_Title = null!;
    [Authored] Label label_Desc = null!;
    [Authored("leads to the page that says more")] Button details = null!;
    [Authored("shows that there is such a page")] SceneObject more = null!;
    [Authored] Label label_TimeTitle = null!;
    [Authored] Label label_Time = null!;
    [Authored] Label label_Refresh = null!;

    public static MaintenanceUI? maintenanceUI => Main;

    public static MaintenanceUI? Open()
    {
        var popup = Open(UI.MaintenanceUI);
        popup?.Apply();
        return popup;
    }

    public override void Init()
    {
        UIUtil.SetText(label_Title, TextId.Maintenance);
        UIUtil.SetText(label_TimeTitle, TextId.MaintenanceTime);
        UIUtil.SetText(label_Refresh, TextId.CheckAgain);
        // Stays blank if Apply finds no end time.
        UIUtil.SetText(label_Time, "");
        UIUtil.SetText(label_Desc, "");
    }

    public void Apply()
    {
        if (appStatus == null) return;
        UIUtil.SetText(label_Desc, appStatus.message);
        // An empty address disables the button, and the hint beside it follows the same state.
        details.Interactable = appStatus.url.Length > 0;
        UIUtil.SetActive(more, details.Interactable);
        // There is no time if the publisher doesn't know it yet.
        if (appStatus.endTime > 0) UIUtil.SetText(label_Time, TimeText(appStatus.startTime, appStatus.endTime));
    }

    /// <summary>Both times are in days since the end of 1899.</summary>
    public static string TimeText(double startTime, double endTime)
    {
        DateTime start = DateTime.FromOADate(startTime), end = DateTime.FromOADate(endTime);
        // The hours are the whole length, not the rest after full days. From 45000.0 to 45001.0625
        // is 25.5 hours, shown as 25 hours and 30 minutes; length.Hours would give 1.
        var length = end - start;
        return Manage.Utility.GetStringFormat(TextId.MaintenanceTimes, start.Year, start.Month, start.Day, start.Hour, start.Minute,
            end.Year, end.Month, end.Day, end.Hour, end.Minute, (int)Math.Floor(length.TotalHours), length.Minutes);
    }

    [Authored]
    public void OnClickDetail() => Device.OpenPage(appStatus?.url ?? "");

    [Authored]
    public void OnRefresh() => StartOver();
}
