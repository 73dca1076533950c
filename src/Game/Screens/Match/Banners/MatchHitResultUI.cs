/*
 * Stamps the result of a turn on the screen as a word picture over a coloured board. Init
 * subscribes to the OnTurnResult event, and each event then goes through SetTurnResult, which asks
 * LookOf for a pair of sprite names and shows them from the atlas. If a picture was found, an
 * animation follows, and otherwise both images are hidden. The game state plays no part in
 * choosing the picture.
 */
using Ballclub.Match;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The umpire's call, as a word on a coloured board.</summary>
[Authored("the stamp of a call")]
public sealed class MatchHitResultUI : UIBase, IGameStateUI
{
    const string Red = "IG_NOTI_RED_BACK", Blue = "IG_NOTI_BLUE_BACK", Green = "IG_NOTI_GREEN_BACK";

    SpriteAtlas? atlas;
    [Authored] ClipPlayer? anim_HitInfo = null;
    [Authored] Image? img_hitBoard = null, img_hitResult = null;
    [Authored("where no player's card may lie")] SceneObject? room = null;

    public override void Init()
    {
        if (room != null) NameCardUI.Covers.Add(room);
        // The atlas is fetched before the event is attached, since the first result already takes
        // its sprites from it.
        atlas = Manage.Utility.GetSpriteAtlas(SpriteAtlasType.InGame_New);
        SetActive(false);
        // Both images start hidden, because entering a state activates the whole screen before any
        // call has been made.
        Hide();
        TheMatch.gameInterface?.AttachDelegate(nameof(GameInterface.OnTurnResult), OnTurnResult);
    }

    public override void Clear()
    {
        if (room != null) NameCardUI.Covers.Remove(room);
        base.Clear();
    }

    public void OnTurnResult(object?[] args)
    {
        // The first argument must be a TurnResult, and further ones are ignored. A null or empty
        // array also ends in the error, with the images unchanged.
        if (args is not [TurnResult result, ..])
        {
            Log.Error("[ TURN RESULT ] NOT Parameter !! ");
            return;
        }
        if (!SetTurnResult(result))
        {
            // A result without a picture removes the previous call, so an old word doesn't stay on
            // the board.
            Hide();
            return;
        }
        if (result is not (TurnResult.Out or TurnResult.Safe))
        {
            anim_HitInfo?.Play();
            return;
        }
        // Out and Safe play the clip named sign first and queue the unnamed one behind it. The
        // other calls go straight to the unnamed clip.
        anim_HitInfo?.Play("sign");
        anim_HitInfo?.Enqueue();
    }

    void Hide()
    {
        UIUtil.SetActive(img_hitBoard, false);
        UIUtil.SetActive(img_hitResult, false);
    }

    /// <summary>Shows a result. Returns false if there is no picture for it.</summary>
    public bool SetTurnResult(TurnResult result)
    {
        // The images and the look are checked before anything is switched on, so a return of false
        // has changed nothing.
        if (img_hitBoard == null || img_hitResult == null || LookOf(result) is not { } look) return false;
        UIUtil.SetActive(img_hitBoard, true);
        UIUtil.SetActive(img_hitResult, true);
        UIUtil.SetImage(img_hitBoard, atlas, look.Board);
        UIUtil.SetImage(img_hitResult, atlas, look.Word, isNativeSize: true);
        return true;
    }

    /// <summary>
    /// Gives the board and word for a result, or null if it has none. Home runs are matched as a
    /// range from SoloHomerun to Grandslam, so this depends on the enum's order: a value placed
    /// between those two would show the home run word as well.
    /// </summary>
    static (string Board, string Word)? LookOf(TurnResult result) => result switch
    {
        TurnResult.Strike => (Red, "IG_FONT_STRIKE"),
        // "K" if the player's own pitcher gets the strikeout, "SO" if the player's batter is out.
        TurnResult.StrikeOut => (Red, TheMatch.attackTeam is { isMyTeam: true } ? "IG_FONT_SO" : "IG_FONT_K"),
        TurnResult.Out => (Red, "IG_FONT_OUT"),
        TurnResult.Safe => (Blue, "IG_FONT_SAFE"),
        TurnResult.Foul => (Green, "IG_FONT_FOUL"),
        TurnResult.Ball => (Green, "IG_FONT_BALL"),
        TurnResult.BaseOnBalls => (Green, "IG_FONT_BOB"),
        TurnResult.HitByPitch => (Green, "IG_FONT_HBP"),
        TurnResult.GroundRuleDouble => (Blue, "IG_FONT_GRD"),
        TurnResult.IntentionalWalk => (Green, "IG_FONT_INTW"),
        >= TurnResult.SoloHomerun and <= TurnResult.Grandslam => (Blue, "IG_FONT_HOMERUN"),
        _ => null,
    };

    public void OnEnter(GameStateType state) => SetActive(state);
    /// <summary>
    /// Active in any state, since a call can come at any time. What is seen depends on the two
    /// images alone.
    /// </summary>
    public void SetActive(GameStateType state) => SetActive(true);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
