using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>
/// The card above a player. It belongs to the screens and not to the park, so its text has the same size at any distance.
/// It follows the player's head. Runners and fielders have a smaller card, as there are many of them.
/// </summary>
[Authored("follows a player's head on the screen")]
public sealed class NameCardUI : UIBase, INameCard, ILate
{
    /// <summary>
    /// How many metres the card is above the player's feet and neck, and how many pixels of the design it keeps away from
    /// the picture's edges.
    /// </summary>
    const float AboveFeet = 1.98f, AboveNeck = 0.45f, Edge = 70;
    /// <summary>The width of a player who stretches his arms, as a share of his height.</summary>
    const float ArmSpan = 0.9f;
    /// <summary>The upper part of a player that no card may cover, as a share of his height.</summary>
    const float Bust = 0.45f;
    /// <summary>Metres from the middle of the plate to the far side of the catcher, and to that of the swinging batter.</summary>
    const float CatcherSide = 0.5f, BatterSide = 1.2f;
    /// <summary>
    /// Players who look smaller than this share of the picture's height have no card, except the one with the ball. In a
    /// view from the stands, a dozen cards would hide the play.
    /// </summary>
    const float Least = 0.13f;
    /// <summary>The size of the score board in the upper left corner, which no card may cover.</summary>
    const float BoardRight = 402, BoardHeight = 140;

    [Authored("over pitcher and batter")] PlayerInfoHudUI? PlayerInfoHudUI = null;
    [Authored("over all others")] PlayerInfoHudUI? tag = null;
    [Authored] PlayerSkillHudUI? PlayerSkillHudUI = null;
    [Authored("all that he has to show")] SceneObject? shown = null;

    /// <summary>Sizes of a large card, of a small one with its pointer, and of the board for a skill.</summary>
    static readonly Vector2 large = new(198, 62), small = new(198, 36), board = new(274, 92);
    /// <summary>How fast a card moves away from another one, in pixels of the design per second.</summary>
    const float Rising = 420;
    /// <summary>A camera shot counts as new for this many seconds.</summary>
    const float NewShot = 0.1f;

    /// <summary>Lower edges and heights of the cards that are already placed in this frame.</summary>
    static readonly List<(Vector2 Foot, float Height)> placed = new(16);
    /// <summary>
    /// Positions of the heads of all players with a card, and how tall they are in the picture: those of the last frame,
    /// and those of this one.
    /// </summary>
    static List<(NameCardUI Card, Vector2 Head, float Tall)> heads = new(16), newHeads = new(16);
    static long placedIn;

    /// <summary>Objects that cover the park for a while, such as the pitcher's gauge. Cards that would touch them are hidden.</summary>
    public static HashSet<SceneObject> Covers { get; } = [];

    ActorObject? above;
    Vector2 at;
    float lift;
    /// <summary>When the card last had to be hidden.</summary>
    double hidden = double.MinValue;
    static Kept<SceneObject> sheet;

    /// <summary>Sets the parent object of all cards that are created from now on.</summary>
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

    /// <summary>Hides the card. <see cref="SetPlayerInfo"/> shows it again, as it decides between the large and the small one.</summary>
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
        // PERF: most cards have nothing to show, and asking for the position of a head calculates the whole pose of the body.
        bool isSeen = HasContent && GameUtil.gameCam is { } camera && above?.gameObject is { Shown: true } && TheMatch.gameMgr?.gameCamera.isActiveName == true && Place(camera);
        if (!isSeen) hidden = Time.Now;
        UIUtil.SetActive(shown, isSeen && (!isPlaying || Math.Min(Time.Now - hidden, GameCamera.Inst.curCamTime) >= NewShot));
    }

    /// <summary>
    /// During a play, players run past each other and the camera changes. A card then only appears where it can stay for a
    /// moment. Otherwise it would flicker.
    /// </summary>
    static bool isPlaying => TheMatch.gameMgr?.GetGameState() is GameStateType.Control or GameStateType.TurnEnd;

    bool Place(Camera camera)
    {
        bool isPitching = GameCamera.Inst.cameraType is >= CameraType.Pitcher_View_01 and <= CameraType.Pitcher_View_04 && above == TheMatch.gameMgr?.defenseTeam.pitcher?.actor?.model;
        // The root bone moves with the player, while the object stays where his motion began.
        var head = (above!.rootDummy ?? above.gameObject!).Position with { Y = AboveFeet };
        // A player who stands upright on the mound is taller than that.
        if (above.neck != null) head.Y = MathF.Max(head.Y, above.neck.Position.Y + AboveNeck);
        // In the view from behind the pitcher, the card stays in place. If it followed his motion, it would cover the plate.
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
            // A small card that is moved this far away would seem to belong to another player.
            if (tag is { Object.Active: true } && point.X < free - half) return false;
            point.X = MathF.Max(point.X, free);
        }
        if (HidesPlay(point)) return false;
        point.Y += Lift(point);
        // PERF: the card isn't drawn again while the player only breathes.
        point = new Vector2(MathF.Round(point.X), MathF.Round(point.Y));
        if (IsCovered(point)) return false;
        if (Vector2.DistanceSquared(point, at) < 2) return true;
        at = point;
        Object.Position = new Vector3(point, 0);
        return true;
    }

    /// <summary>Moves the pitcher's card sideways until it doesn't cover the batter or the catcher.</summary>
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
    /// Returns true if a card has to be hidden because it would cover the play. No card may cover the fielder who gets
    /// the ball, and his own card waits until he has it. All other cards must not cover another player's head and
    /// shoulders, not even in the moment after the play.
    /// </summary>
    bool HidesPlay(Vector2 point)
    {
        if (TheMatch.gameMgr is not { } match || !isPlaying) return false;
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
    /// <summary>The highest position of a card's lower edge. Any higher, the top of the picture would cut the card off.</summary>
    float Highest => Screen.Size.Y - MathF.Max(Edge, Size.Y) * GameUtil.resolutionMin;

    /// <summary>Moves a card above another one if the two players stand close together.</summary>
    float Lift(Vector2 foot)
    {
        float scale = GameUtil.resolutionMin, height = Size.Y * scale, bottom = Clear(placed, foot, Size.X * scale, height);
        if (bottom > Highest) bottom = foot.Y;
        // After a change of the camera, cards take their places at once.
        bool isNew = shown is { Active: false } || GameCamera.Inst.curCamTime < NewShot;
        lift = isNew ? bottom - foot.Y : Maths.MoveTowards(lift, bottom - foot.Y, Rising * scale * Time.Delta);
        placed.Add((foot with { Y = bottom }, height));
        return lift;
    }

    /// <summary>
    /// Returns the lowest position, from <paramref name="foot"/> upwards, at which a card of this size covers no other
    /// one.
    /// </summary>
    public static float Clear(IReadOnlyList<(Vector2 Foot, float Height)> others, Vector2 foot, float width, float height)
    {
        float bottom = foot.Y;
        for (int i = 0; i < others.Count; i++)
        {
            var (other, top) = (others[i].Foot, others[i].Foot.Y + others[i].Height);
            if (Math.Abs(other.X - foot.X) >= width || bottom >= top || bottom + height <= other.Y) continue;
            // This has to be the position itself. A distance that is added again later could be rounded to just below the
            // other card's top, and the loop would never end.
            bottom = top;
            // At its new height, the card may touch one that was checked before, so the search starts again.
            i = -1;
        }
        return bottom;
    }
}
