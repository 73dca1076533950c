/*
 * Slides one shared notice in, keeps it for a time and slides it out again. Open fills the notice
 * and starts the tween, whose completion arrives in OnTweened: after the way in that starts the
 * wait in Leave, after the way out it hides the object. With a countdown, Count does the waiting
 * instead, and isInviting tells OnTweened to leave the closing to it. Init must have run before,
 * since it connects OnTweened to the tweener.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub.AlarmBox
{
    /// <summary>The button that the player pressed.</summary>
    public enum ButtonID { Ok, Cancel }
    public enum ButtonType { None, Ok, OkCancel }
    public enum TextType { OnlyText, IconText }
}

namespace Ballclub
{
    using AlarmBox;

    /// <summary>A notice or an invitation that slides in, stays for a while and slides out again.</summary>
    [Authored("a notice that slides in and out")]
    public sealed class AlarmBoxUI : UIBase
    {
        static Kept<AlarmBoxUI> kept;

        [Authored("its way in; back is the way out")] UnitTweener unit_Tweener = null!;
        [Authored("seconds it stays")] float delayTime;
        [Authored] SceneObject? onlyTextGroup = null;
        [Authored] SceneObject? buttonOnlytext = null;
        [Authored] Button? button_Ok = null;
        [Authored] Label? text_OkButton = null;
        [Authored] Button? button_Cancel = null;
        [Authored] Label? text_CancelButton = null;
        [Authored] Label[] text_Descs = [];
        [Authored] SceneObject? group_Timer = null;
        [Authored] Label? text_RemainSec = null;

        public static AlarmBoxUI? instance
        {
            get => kept.Value;
            set => kept = value;
        }

        /// <summary>
        /// Not cleared by an answer: it stays until the next Open replaces it, so it can be called
        /// more than once. The end of the waiting time doesn't call it.
        /// </summary>
        public Action<ButtonID>? onAction { get; set; }

        /// <summary>True while an invitation is waiting for its answer.</summary>
        public bool isInviting { get; private set; }

        /// <summary>Fills the notice and slides it in.</summary>
        public static void Open(string desc, ButtonType buttons, float seconds, Action<ButtonID>? onAction = null, string? ok = null, string? cancel = null, bool isCounting = false)
        {
            if (instance is not { } box) return;
            // Ends the waiting routines of the notice before, which would otherwise slide this one
            // out too early.
            box.StopAll();
            box.SetActive(true);
            box.onAction = onAction;
            box.ApplyFrame(buttons, TextType.OnlyText);
            box.ApplyButtonName(ok ?? Manage.Utility.GetString(TextId.BoxOK), cancel ?? Manage.Utility.GetString(TextId.BoxCancel));
            box.SetDesc(desc);
            // Has to follow ApplyFrame, which hides the timer group. Fractions are cut off here:
            // 5.9 seconds count down from 5.
            if (isCounting) box.ApplyTimer((int)seconds);
            else box.delayTime = seconds;
            box.OnOpenTween();
        }

        public override void Init()
        {
            // Cleared first, so that a repeated Init doesn't leave OnTweened connected twice.
            unit_Tweener.onTweenComplete.Clear();
            unit_Tweener.onTweenComplete += OnTweened;
        }

        // --- Content

        public void ApplyFrame(ButtonType buttonType, TextType textType)
        {
            bool plain = textType == TextType.OnlyText, buttons = buttonType != ButtonType.None;
            UIUtil.SetActive(onlyTextGroup, plain && !buttons);
            UIUtil.SetActive(buttonOnlytext, plain && buttons);
            UIUtil.SetActive(button_Ok, buttons);
            UIUtil.SetActive(button_Cancel, buttonType == ButtonType.OkCancel);
            UIUtil.SetActive(group_Timer, false);
        }

        public void ApplyButtonName(string ok, string cancel)
        {
            UIUtil.SetText(text_OkButton, ok);
            UIUtil.SetText(text_CancelButton, cancel);
        }

        public void SetDesc(string desc)
        {
            foreach (var text in text_Descs) UIUtil.SetText(text, desc);
        }

        /// <summary>Shows a countdown while the notice is open, unless it is shorter than a second.</summary>
        public void ApplyTimer(int maximumSec)
        {
            StopTimer();
            // OnTweened reads this as well: with a maximum of 0 no countdown runs, and the notice
            // slides out as soon as it is in.
            delayTime = maximumSec;
            UIUtil.SetActive(group_Timer, maximumSec >= 1);
            if (maximumSec >= 1) this.Run(Count(maximumSec), nameof(Count));
        }

        IEnumerator<Wait> Count(int seconds)
        {
            isInviting = true;
            // Starting with 3, the label shows 3, 2 and 1 for a second each, and then the notice
            // leaves. Open starts this before the tween, so the time of sliding in is part of the
            // countdown, unlike the wait in Leave.
            for (; seconds > 0; seconds--)
            {
                UIUtil.SetText(text_RemainSec, seconds.ToString());
                yield return Wait.Seconds(1);
            }
            isInviting = false;
            OnCloseTween();
        }

        public void StopTimer()
        {
            // The flag is reset here too, because a stopped Count doesn't reach its own last
            // lines.
            this.Stop(nameof(Count));
            isInviting = false;
        }

        // --- Sliding in and out

        public void OnOpenTween()
        {
            unit_Tweener.SetBeginState();
            unit_Tweener.PlayForward();
        }

        public void OnCloseTween() => unit_Tweener.PlayReverse();

        void OnTweened(bool forward)
        {
            // The object is hidden only when the way out is complete; hiding it earlier would cut
            // off the slide.
            if (!forward) SetActive(false);
            else if (delayTime <= 0) OnCloseTween();
            else if (!isInviting)
            {
                // This runs for each part that has slid in, so the timer is restarted rather than started several times.
                this.Stop(nameof(Leave));
                this.Run(Leave(), nameof(Leave));
            }
        }

        IEnumerator<Wait> Leave()
        {
            yield return Wait.Seconds(delayTime);
            OnCloseTween();
        }

        public void Reset()
        {
            unit_Tweener.SetBeginState();
            SetActive(false);
        }

        /// <summary>
        /// Takes the notice away without reporting an answer to onAction. Without an instance
        /// nothing happens.
        /// </summary>
        public static void Close(bool isTween)
        {
            if (instance is not { } box) return;
            if (isTween) box.OnCloseTween();
            else box.SetActive(false);
            box.StopTimer();
        }

        /// <summary>
        /// Reports the answer "cancel" and slides the notice out. If it is sliding already, only the answer is reported.
        /// </summary>
        [Authored]
        public void OnClickClose()
        {
            // Called before StopTimer, so the callback still finds isInviting set if a countdown
            // was running.
            onAction?.Invoke(ButtonID.Cancel);
            if (unit_Tweener.isPlaying) return;
            StopTimer();
            OnCloseTween();
        }

        /// <summary>
        /// Only reports the answer. The notice stays until its time is over or something else
        /// closes it.
        /// </summary>
        [Authored]
        public void OnClickAction() => onAction?.Invoke(ButtonID.Ok);
    }
}
