using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.Tours;

namespace Ballclub;

/// <summary>
/// Plays through the tutorial in a tour, with one finger. It touches the coach's texts and the things that she points at,
/// plays the matches, and closes windows with rewards. It knows nothing about the steps, so anything that would stop a
/// new player stops the tour too.
/// </summary>
sealed class Pupil(GameHost host)
{
    const int Finger = 0;
    /// <summary>
    /// How many seconds a touch lasts, and how many it takes to read a word and to find the next thing to touch. All of
    /// them are short.
    /// </summary>
    const double Press = 0.06, Word = 60.0 / 250, Look = 0.5;

    /// <summary>Windows that cover everything else until they are touched.</summary>
    static readonly string[] news = ["ItemReceiveBoxUI.OnClickOK", "MatchCampaignResultUI.OnClickTouch", "NoticeDialogUI.close"];

    readonly PlayingHand hand = new(host);
    double looked;
    GameStateType state;

    /// <summary>
    /// A step of a tour. "coach 7" plays until the text of step 7 appears, and "coach end" until the end of the tutorial.
    /// </summary>
    public static IEnumerable<string?> Walk(GameHost host, string until) =>
        new Pupil(host).Follow(until == "end" ? int.MaxValue : int.TryParse(until, out int step) ? step : throw new FormatException($"coach takes the number of a step or 'end', not '{until}'"));

    IEnumerable<string?> Follow(int last)
    {
        while (MainUI.IsActiveUI(UI.TutorialUI) || UserInfo.Inst.isTutorial)
        {
            string reason = $"the coach stands at step {UserInfo.Inst.tutorialIDX}";
            if (TheMatch.gameMgr?.GetGameState() is { } now && now != state) (state, looked) = (now, 0);
            Touches.Set();
            int words = 0;
            if (Sees("TutorialUI.go_Desc", out var place))
            {
                if (UserInfo.Inst.tutorialIDX >= last) yield break;
                words = WordsOf("label_Desc") + WordsOf("label_Desc2");
            }
            else if (!news.Any(name => Sees(name, out place)))
            {
                bool chooses = UserInfo.Inst.tutorialIDX == (int)TutorialIdx.ChoosePitch;
                if (AppScene.sceneType == SceneType.GamePlayScene && !chooses)
                {
                    // The coach speaks right before a pitch. A hand that pressed at once would miss that.
                    if (state != GameStateType.Ready2Hit || (looked += Time.RealDelta) > Look) hand.Move();
                    yield return reason;
                    continue;
                }
                bool isLost = MainUI.GetUI<TutorialUI>(UI.TutorialUI) is { isLost: true };
                if (isLost) reason += " and points at nothing";
                if (isLost || !Sees(nameof(TutorialFinger), out place)) place = default;
            }
            looked = place == default ? 0 : looked + Time.RealDelta;
            if (looked > Look + words * Word)
            {
                looked = 0;
                foreach (var _ in Touch(place)) yield return null;
            }
            yield return reason;
        }
    }

    int WordsOf(string label) => Sight.Text(host.World, $"TutorialUI.{label}", out _)?.Split(' ').Length ?? 0;

    bool Sees(string name, out Vector2 place) => Sight.Touch(host.World, name, out place) == null;

    static IEnumerable<bool> Touch(Vector2 place)
    {
        Touches.Set(new Touch(Finger, TouchPhase.Began, place));
        yield return true;
        for (double end = Time.RealNow + Press; Time.RealNow < end;)
        {
            Touches.Set(new Touch(Finger, TouchPhase.Stationary, place));
            yield return true;
        }
        Touches.Set(new Touch(Finger, TouchPhase.Ended, place));
        yield return true;
    }
}
