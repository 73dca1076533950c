using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// The guess box: the area in which the bat can hit the ball. The player places it before the pitch. It then follows the
/// ball, as fast as the batter's ability allows.
/// </summary>
[Authored("where the bat can meet the ball")]
public sealed class GuessHitUI : UIBase, IGameStateUI
{
    const float ShownAfterContact = 0.5f, ReadyAlpha = 0.7f;

    /// <summary>
    /// Multiplied by the box's speed, this is the share of its way to the ball that it covers while the pitch is in the
    /// air.
    /// </summary>
    const float ChasePart = 0.0003f;

    const int HitColour = ColourId.Ready, MissColour = ColourId.Missing;

    [Authored] Image? img_PredictionBox = null, img_PredictionOutline = null, img_PredictionHitSuccessOutline = null, img_PredictionHitFailOutline = null;
    [Authored("above, below, left, right")] Image[] img_GuideSpeed = [];

    Vector2 pointAtPlate, guess;
    float chaseSpeed, trackingTime, timerDelay, guideImgOrgHeight;

    static Player? batter => TheMatch.attackTeam?.curBatter;

    /// <summary>The middle of the strike zone in pixels. It changes with the size of the window.</summary>
    static Vector2 sZoneScreenPos => GameUtil.GameWorldToScreen(MatchUtility.strikeZoneCenter);

    public override void Init()
    {
        base.Init();
        if (img_GuideSpeed.Length > 0) guideImgOrgHeight = img_GuideSpeed[0].Rect.Height;
    }

    // --- Before the pitch

    void Reset()
    {
        if (batter is { } man && BatterDefineContactSpeedTBL.GetData(man.playerAttribute.GetStat(PlayerDetailStat.B_BatControl, false)) is { } row)
            chaseSpeed = row.contactBoxMoveSpeed;
        Resize();
    }

    /// <summary>Called when the strike zone has changed its place or size on the screen.</summary>
    public void Resize()
    {
        ResetStrikeZone();
        RefreshPredictionBox();
    }

    public void ResetStrikeZone() => Refresh(Vector2.Zero);

    /// <summary>Places the box at a distance from the middle of the strike zone, in units of the screen's design.</summary>
    public void Refresh(Vector2 delta)
    {
        var place = sZoneScreenPos + delta * (TheMatch.gameMgr?.stickMoveRate_B ?? 1) * GameUtil.resolutionMin;
        Object.Position = new Vector3(place, 0);
        var point = GameUtil.ScreenToGameWorld(place);
        pointAtPlate = new Vector2(point.X, point.Y);
    }

    public void SetPos(Vector3 point)
    {
        Object.Position = new Vector3(GameUtil.GameWorldToScreen(point with { Z = 0 }), 0);
        pointAtPlate = new Vector2(point.X, point.Y);
    }

    void RefreshPredictionBox()
    {
        if (img_PredictionBox == null || batter is not { } man) return;
        var half = new Vector3(TheMatch.MatchInfo.predictionBoxWidth, TheMatch.MatchInfo.predictionBoxHeight, 0) / 2;
        var middle = MatchUtility.strikeZoneCenter;
        var size = (GameUtil.GameWorldToScreen(middle + half) - GameUtil.GameWorldToScreen(middle - half)) * GameUtil.resolutionToWorld;
        size = new Vector2(MathF.Round(MathF.Abs(size.X)), MathF.Round(MathF.Abs(size.Y)));
        // The box and its outlines always have the size of this object.
        rectTransform.Size = size;

        var colour = ColorRegister.GetColor(GetColorNumByPower(man.playerAttribute.GetStat(PlayerStat.B_Power, false)));
        img_PredictionBox.Colour = colour.WithAlpha(img_PredictionBox.Colour.A);
        UIUtil.SetColor(img_PredictionOutline, colour);
        UIUtil.SetColor(img_PredictionHitSuccessOutline, HitColour);
        UIUtil.SetColor(img_PredictionHitFailOutline, MissColour);
        ShowOutline(img_PredictionOutline);
        ShowSpeed(size, colour);
    }

    public static int GetColorNumByPower(float power) => power switch
    {
        >= 0 and < 40 => ColourId.Rating,
        >= 40 and < 60 => ColourId.CardShown,
        >= 60 and < 80 => ColourId.Gold,
        >= 80 and < 100 => ColourId.Worse,
        _ => ColourId.Warning,
    };

    public static int GetCountGuideSpeed(float speed) => speed switch
    {
        >= 0 and < 1500 => 1,
        >= 1500 and < 3000 => 2,
        >= 3000 and < 4000 => 3,
        >= 4000 and < 5000 => 4,
        _ => 5,
    };

    /// <summary>Shows the box's speed. It has more marks on its sides if it is faster.</summary>
    void ShowSpeed(Vector2 box, Platform.Base.Colour colour)
    {
        if (img_GuideSpeed.Length < 4) return;
        float height = guideImgOrgHeight * GetCountGuideSpeed(chaseSpeed), width = img_GuideSpeed[0].Rect.Width;
        for (int i = 0; i < 4; i++)
        {
            img_GuideSpeed[i].Rect.Size = new Vector2(width, height);
            img_GuideSpeed[i].Colour = colour;
            float away = ((i < 2 ? box.Y : box.X) + height) / 2;
            img_GuideSpeed[i].Rect.Position = i switch { 0 => new(0, away), 1 => new(0, -away), 2 => new(-away, 0), _ => new(away, 0) };
        }
    }

    void ShowOutline(Image? outline)
    {
        UIUtil.SetActive(img_PredictionOutline, outline == img_PredictionOutline);
        UIUtil.SetActive(img_PredictionHitSuccessOutline, outline == img_PredictionHitSuccessOutline);
        UIUtil.SetActive(img_PredictionHitFailOutline, outline == img_PredictionHitFailOutline);
    }

    /// <summary>Shows after a swing whether the bat has hit the ball.</summary>
    public void SetPredictionHitOutline(bool isHit) => ShowOutline(isHit ? img_PredictionHitSuccessOutline : img_PredictionHitFailOutline);

    void SetReadyState(GameStateType state)
    {
        bool isGuessed = state == GameStateType.Ready2Hit;
        Object.GetOrAdd<CanvasGroup>().Alpha = isGuessed ? 1 : ReadyAlpha;
        foreach (var mark in img_GuideSpeed) UIUtil.SetActive(mark, isGuessed);
    }

    // --- States

    public void OnEnter(GameStateType state)
    {
        var result = TheMatch.MatchInfo.hitResult;
        SetActive(state switch
        {
            GameStateType.Ready2Hit => result != HitResult.Balls,
            // A staged scene follows these, and the box would float in front of it.
            GameStateType.ThrowEnd => result is not (HitResult.StrikeOut or HitResult.Balls or HitResult.HitByPitch),
            > GameStateType.Ready2Hit and < GameStateType.ThrowEnd => true,
            _ => false,
        });
        if (!isActive) return;
        if (state == GameStateType.Ready2Hit)
        {
            trackingTime = 0;
            Reset();
            SetReadyState(state);
        }
        else if (state == GameStateType.ThrowWait)
        {
            TheMatch.MatchInfo.predictionPos = guess = pointAtPlate;
            SetReadyState(state);
        }
        else if (state == GameStateType.Hit) timerDelay = ShownAfterContact;
    }

    public void OnUpdate(GameStateType state)
    {
        if (state == GameStateType.Throw) Chase();
        else if (state < GameStateType.Hit) return;
        else if (state == GameStateType.Hit && (timerDelay -= Time.RealDelta) <= 0) SetActive(false);
        // The camera follows the ball after the hit, while the box stays at the plate.
        else SetPos(new Vector3(pointAtPlate, 0));
    }

    /// <summary>Moves the box towards the ball. A swing aims at the box.</summary>
    void Chase()
    {
        if (TheMatch.gameInfo is not { } info) return;
        trackingTime += Time.Delta;
        SetPos(new Vector3(BoxAt(trackingTime), 0));
        TheMatch.MatchInfo.hitIndicatorPos = pointAtPlate;
        if (info.isSwing) SetPredictionHitOutline(info.isHit);
    }

    Vector2 BoxAt(float time)
    {
        float part = TheMatch.gameInfo is { ballReachTime: > 0 and var flight } ? Math.Clamp(time * chaseSpeed * ChasePart / flight, 0, 1) : 1;
        return Vector2.Lerp(guess, TheMatch.MatchInfo.autoTrackingPos, part);
    }

    /// <summary>Aims at the place where the box was when the player pressed the button, some seconds ago.</summary>
    public void AimAsSeen(float ago) => TheMatch.MatchInfo.hitIndicatorPos = BoxAt(trackingTime - ago);

    public void OnExit(GameStateType state) { }
}
