using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>
/// The card above a player: on the screens' own sheet, so that it can be read at any distance, at the place where his head
/// is in the picture. Runners and fielders have a smaller one, since a dozen stand at once.
/// </summary>
[Authored("follows a player's head on the screen")]
public sealed class NameCardUI : UIBase, INameCard, ILate
{
    /// <summary>Metres above his feet and neck, and pixels of the design that must be left at the picture's edges.</summary>
    const float AboveFeet = 1.98f, AboveNeck = 0.45f, Edge = 70;
    /// <summary>From glove to hand of somebody who stretches, as a share of his height.</summary>
    const float ArmSpan = 0.9f;
    /// <summary>Who he is can be seen in this part of his height, from the top.</summary>
    const float Bust = 0.45f;
    /// <summary>Metres from the middle of the plate to the outer side of the catcher and of the batter, who swings.</summary>
    const float CatcherSide = 0.5f, BatterSide = 1.2f;
    /// <summary>As a share of the picture's height, the least man who has a card without having the ball: from the stand a dozen cards would hide the play.</summary>
    const float Least = 0.13f;
    /// <summary>Right of the score board and below it a card has its room.</summary>
    const float BoardRight = 402, BoardHeight = 140;

    [Authored("over pitcher and batter")] PlayerInfoHudUI? PlayerInfoHudUI = null;
    [Authored("over all others")] PlayerInfoHudUI? tag = null;
    [Authored] PlayerSkillHudUI? PlayerSkillHudUI = null;
    [Authored("all that he has to show")] SceneObject? shown = null;

    /// <summary>Sizes of a card, of a small one with its pointer, and of a skill's board.</summary>
    static readonly Vector2 large = new(198, 62), small = new(198, 36), board = new(274, 92);
    /// <summary>How fast a card moves out of another's way.</summary>
    const float Rising = 420;
    /// <summary>Seconds.</summary>
    const float NewShot = 0.1f;

    /// <summary>Feet and heights of the cards that have their place in this picture.</summary>
    static readonly List<(Vector2 Foot, float Height)> placed = new(16);
    /// <summary>Where the heads of those are who have a card, and how tall they are in the picture: in the last one and in this.</summary>
    static List<(NameCardUI Card, Vector2 Head, float Tall)> heads = new(16), newHeads = new(16);
    static long placedIn;

    /// <summary>What lies over the park for a while: a card that it would cut through is hidden meanwhile.</summary>
    public static HashSet<SceneObject> Covers { get; } = [];

    ActorObject? above;
    Vector2 at;
    float lift;
    static Kept<SceneObject> sheet;

    /// <summary>All cards lie below this object from now on.</summary>
    public static void Show(SceneObject? below)
    {
        sheet = below;
        PlayerObject.NameMark.make = below == null ? null : Make;
    }

    static INameCard? Make(ActorObject above, PlayerBase card)
    {
        if (sheet.Value is not { } root) return null;
        var made = MakeUI<NameCardUI>(root, new UIResc("GamePlay", "NameCard"));
        if (made == null) return null;
        made.above = above;
        made.PlayerInfoHudUI?.SetBaseInfo(card);
        made.tag?.SetBaseInfo(card);
        made.ActiveInfo(false);
        return made;
    }

    public void SetPlayerInfo(Match.Player player, bool isMyPlayer, bool isPitcher)
    {
        bool isLarge = isPitcher || player.isBatter;
        UIUtil.SetActive(PlayerInfoHudUI, isLarge);
        UIUtil.SetActive(tag, !isLarge);
        (isLarge ? PlayerInfoHudUI : tag)?.SetPlayerInfo(player, isMyPlayer, isPitcher);
    }

    /// <summary>Which of the two it is comes with the player's data.</summary>
    public void ActiveInfo(bool active)
    {
        if (active) return;
        UIUtil.SetActive(PlayerInfoHudUI, false);
        UIUtil.SetActive(tag, false);
    }

    public void ActiveSkill(Match.Player player, bool active) => PlayerSkillHudUI?.ActiveHud(player, active);
    public void Discard() => Object.Destroy();

    void ILate.Late()
    {
        // PERF: most cards wait for their player's turn with nothing to show, and asking where a head is settles his whole body.
        bool isSeen = HasContent && GameUtil.gameCam is { } camera && above?.gameObject is { Shown: true } && TheMatch.gameMgr?.gameCamera.isActiveName == true && Place(camera);
        UIUtil.SetActive(shown, isSeen);
    }

    bool Place(Camera camera)
    {
        bool isPitching = GameCamera.Inst.cameraType is >= CameraType.Pitcher_View_01 and <= CameraType.Pitcher_View_04 && above == TheMatch.gameMgr?.defenseTeam.pitcher?.actor?.model;
        // He stands where his feet are; the object itself stays where a motion began.
        var head = (above!.rootDummy ?? above.gameObject!).Position with { Y = AboveFeet };
        // Upright on the mound he is taller than that.
        if (above.neck != null) head.Y = MathF.Max(head.Y, above.neck.Position.Y + AboveNeck);
        // Seen from behind him, a card that went along with his delivery would cover the plate.
        if (isPitching) head = GameDirection.Mound with { Y = GameDirection.Mound.Y + AboveFeet };
        if (Vector3.Dot(head - camera.Object.Position, Vector3.Transform(Vector3.UnitZ, camera.Object.Rotation)) <= 0) return false;
        var point = GameUtil.GameWorldToScreen(head);
        float tall = point.Y - GameUtil.GameWorldToScreen(head with { Y = head.Y - AboveFeet }).Y;
        if (IsFar(tall)) return false;
        if (isPitching) point.X = BesidePlate(point.X);
        if (placedIn != Time.Frames)
        {
            placedIn = Time.Frames;
            placed.Clear();
            (heads, newHeads) = (newHeads, heads);
            newHeads.Clear();
        }
        newHeads.Add((this, point, tall));
        float edge = Edge * GameUtil.resolutionMin;
        if (point.X < edge || point.Y < edge || point.X > Screen.Size.X - edge || point.Y > Screen.Size.Y) return false;
        point.Y = MathF.Min(point.Y, Highest);
        if (point.Y + edge > Screen.Size.Y - BoardHeight * GameUtil.resolutionMin)
        {
            float half = Size.X / 2 * GameUtil.resolutionMin, free = BoardRight * GameUtil.resolutionMin + half;
            // So far from its man a small one would name somebody else.
            if (tag is { Object.Active: true } && point.X < free - half) return false;
            point.X = MathF.Max(point.X, free);
        }
        if (HidesPlay(point)) return false;
        point.Y += Lift(point);
        // PERF: a man who only breathes doesn't have his card drawn anew.
        point = new Vector2(MathF.Round(point.X), MathF.Round(point.Y));
        if (IsCovered(point)) return false;
        if (Vector2.DistanceSquared(point, at) < 2) return true;
        at = point;
        Object.Position = new Vector3(point, 0);
        return true;
    }

    /// <summary>Where the pitcher's card leaves batter and catcher free, on the nearer side.</summary>
    float BesidePlate(float x)
    {
        bool isBatterOnFirst = TheMatch.gameMgr?.attackTeam.curBatter is { isLeftHand: true };
        float first = Side(isBatterOnFirst ? BatterSide : CatcherSide), third = Side(isBatterOnFirst ? -CatcherSide : -BatterSide);
        float half = Size.X / 2 * GameUtil.resolutionMin, left = MathF.Min(first, third) - half, right = MathF.Max(first, third) + half;
        return x <= left || x >= right ? x : x - left < right - x ? left : right;

        static float Side(float metres) => GameUtil.GameWorldToScreen(new(metres, 0, 0)).X;
    }

    bool IsFar(float tall) => tall < Least * Screen.Size.Y && Engine.DEFENSE_MANAGER.PlayingBall?.model != above;

    /// <summary>
    /// As a throw comes in, everybody looks at him who catches it: no card lies over him, such as that of the runner whom he is to
    /// put out, and his own waits until he has the ball. Then it comes before all others. Of those, none hides who stands behind its
    /// man or before him, nor does it in the moment after the play.
    /// </summary>
    bool HidesPlay(Vector2 point)
    {
        if (TheMatch.gameMgr is not { } match || match.GetGameState() is not (GameStateType.Control or GameStateType.TurnEnd)) return false;
        var man = Engine.DEFENSE_MANAGER.PlayingBall?.model;
        if (man != null && man == above) return match.ballMgr.ballType == BallType.ThrowBall;
        var size = Size * GameUtil.resolutionMin;
        foreach (var (card, head, tall) in heads)
            if (card != this && Math.Abs(point.X - head.X) < size.X / 2 && point.Y < head.Y && point.Y + size.Y > head.Y - tall * Bust) return true;
        if (man == null) return false;
        var feet = man.GetFootStepPos_YZero();
        var (low, high) = (GameUtil.GameWorldToScreen(feet), GameUtil.GameWorldToScreen(feet with { Y = AboveFeet }));
        return Math.Abs(point.X - low.X) < size.X / 2 + (high.Y - low.Y) * ArmSpan / 2 && point.Y < high.Y + size.Y && point.Y + size.Y > low.Y;
    }

    bool IsCovered(Vector2 point)
    {
        var size = Size * GameUtil.resolutionMin;
        foreach (var cover in Covers)
        {
            if (!cover.Shown) continue;
            var (low, high) = cover.MakeRect().Pixels;
            if (point.X + size.X / 2 > low.X && point.X - size.X / 2 < high.X && point.Y + size.Y > low.Y && point.Y < high.Y) return true;
        }
        return false;
    }

    bool HasContent => PlayerInfoHudUI is { Object.Active: true } || tag is { Object.Active: true } || PlayerSkillHudUI is { Object.Active: true };
    Vector2 Size => PlayerSkillHudUI is { Object.Active: true } ? board : tag is { Object.Active: true } ? small : large;
    /// <summary>For its foot: above that the picture's edge would cut it.</summary>
    float Highest => Screen.Size.Y - MathF.Max(Edge, Size.Y) * GameUtil.resolutionMin;

    /// <summary>Where two men stand together, one card goes above the other.</summary>
    float Lift(Vector2 foot)
    {
        float scale = GameUtil.resolutionMin, height = Size.Y * scale, bottom = Clear(placed, foot, Size.X * scale, height);
        if (bottom > Highest) bottom = foot.Y;
        // What comes with a new shot stands in its place at once.
        bool isNew = shown is { Active: false } || GameCamera.Inst.curCamTime < NewShot;
        lift = isNew ? bottom - foot.Y : Maths.MoveTowards(lift, bottom - foot.Y, Rising * scale * Time.Delta);
        placed.Add((foot with { Y = bottom }, height));
        return lift;
    }

    /// <summary>The lowest place from <paramref name="foot"/> up where a card of this size lies over no other.</summary>
    public static float Clear(IReadOnlyList<(Vector2 Foot, float Height)> others, Vector2 foot, float width, float height)
    {
        float bottom = foot.Y;
        for (int i = 0; i < others.Count; i++)
        {
            var (other, top) = (others[i].Foot, others[i].Foot.Y + others[i].Height);
            if (Math.Abs(other.X - foot.X) >= width || bottom >= top || bottom + height <= other.Y) continue;
            // A place, not a way from his head: added up again, that can be rounded to just below the other card's top for ever.
            bottom = top;
            // It may have come into the way of one that it was clear of before.
            i = -1;
        }
        return bottom;
    }
}
