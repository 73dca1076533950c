/*
 * Puts each notice or dialog into a state worth looking at. A public method receives the component
 * and calls the component's own methods on it, with made-up data where it needs some. The classes
 * share no state, but the order of calls inside a method counts: some components get their data
 * before Init, others after it.
 */
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub.Tools;

// Sample data for the notices about the network and the dialogs of the publisher's services.

sealed class NetworkFailUIPreview
{
    public void Fails(NetworkFailUI popup) => popup.Init();
}

sealed class NotAvailableUIPreview
{
    public void Overlap(NotAvailableUI popup) => popup.Apply(BreakType.Break_LoginOverlap);
    public void Delay(NotAvailableUI popup) => popup.Apply(BreakType.Break_NetworkDelay);
    public void Fault(NotAvailableUI popup) => popup.Apply(BreakType.Break_AppError);
}

sealed class NewVersionUIPreview
{
    public void Update(NewVersionUI popup)
    {
        // The status is handed over before Init here and in MaintenanceUIPreview, while the
        // dialogs further down get their data through Apply after Init.
        popup.Status(new AppStatus { message = "Version 1.1 brings the post-season. Please update to play on." });
        popup.Init();
    }
}

sealed class MaintenanceUIPreview
{
    public void Announced(MaintenanceUI popup)
    {
        popup.Status(new AppStatus { message = "The grounds crew is on the field. All five ballparks get new grass.", url = "https://dusk.example/grass", startTime = 45356.4375, endTime = 45357.53125 });
        popup.Init();
        popup.Apply();
    }
}

sealed class TermsDialogUIPreview
{
    public void Asks(TermsDialogUI dialog) => dialog.Init();
}

sealed class NoticeDialogUIPreview
{
    public void Tells(NoticeDialogUI dialog)
    {
        dialog.Init();
        // Latin and Korean letters and a line break in one notice show both scripts and a text of
        // several lines.
        dialog.Apply(new Notice("", "News of the Dusk League / 더스크 리그 소식", "The floodlights are on: the first season begins tonight.\n조명이 켜졌습니다. 첫 시즌이 오늘 밤 시작됩니다."));
    }
}

sealed class StoreDialogUIPreview
{
    public void Sells(StoreDialogUI dialog)
    {
        dialog.Init();
        // The price is given twice, as the number 5900 and as finished text, so change both
        // together.
        dialog.Apply(new ProductData(new StoreItem("ball.bag", "inapp", 5900, "₩", "₩5,900", "", "")), "Bag of 60 baseballs");
    }
}

/// <summary>The whole scene for each reason why it is shown.</summary>
sealed class BreakSceneUIPreview
{
    public void Unreachable(BreakSceneUI screen) => Stop(screen, BreakType.Break_NetworkConnectError);
    public void Delay(BreakSceneUI screen) => Stop(screen, BreakType.Break_NetworkDelay);

    /// <summary>
    /// PicturesCommand destroys MainUI before it opens a screen, so each case calls SettingUI
    /// itself instead of counting on an earlier screen.
    /// </summary>
    static void Stop(BreakSceneUI screen, BreakType reason)
    {
        MainUI.SettingUI();
        screen.Init();
        screen.Apply(reason);
    }
}
