/*
 * Connects four buttons with the publisher's pages, which the environment service displays. Init
 * writes the captions, and the page keeps no state. Terms, privacy and refunds go through Show,
 * while the help centre is called directly and without the click sound.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Links to the publisher's pages: help, terms, privacy and refunds.</summary>
[Authored("the options' page of the publisher's pages")]
public sealed class OptionCsCenterUI : OptionPageUI
{
    [Authored] Label label_CSLink = null!;
    [Authored] Label label_Terms = null!;
    [Authored] Label label_Privacy = null!;
    [Authored] Label label_Refund = null!;

    public override void Init()
    {
        base.Init();
        UIUtil.SetText(label_CSLink, TextId.HelpCenter);
        UIUtil.SetText(label_Terms, TextId.TermsOfService);
        UIUtil.SetText(label_Privacy, TextId.PrivacyPolicy);
        UIUtil.SetText(label_Refund, TextId.RefundPolicy);
    }

    [Authored]
    public void OnClickCSCenter() => ServiceKit.getEnv.showCSWebView();

    [Authored]
    public void OnClickTerms() => Show(ServiceKit.getEnv.showTerms);

    [Authored]
    public void OnClickPrivacy() => Show(ServiceKit.getEnv.showPrivacy);

    [Authored]
    public void OnClickRefund() => Show(ServiceKit.getEnv.showRefund);

    /// <summary>
    /// Takes the service's method as a delegate, so that the sound is started before the page
    /// opens.
    /// </summary>
    static void Show(Action page)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        page();
    }
}
