using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>
/// Shows a card's player as a 3D model: in his club's clothes and with his own equipment, with the body and stance that
/// he has on the field.
/// </summary>
[Authored("a card's player, as he stands on the field")]
public sealed class PlayerViewUI : UIBase
{
    [Authored("where he is seen")] ViewImage goPlayerRoot = null!;
    [Authored("shown until he stands there")] SceneObject? goLoading = null;
    [Authored("metres that the window shows from its foot to its top")] public float room = 2.25f;
    [Authored("degrees that he turns to his left")] public float turn = 20;

    SceneObject? stage, goPlayer;
    PlayerParts? parts;

    public override void Init()
    {
        UIUtil.SetActive(goLoading, true);
        if (stage != null) return;
        (stage, var camera) = ScreenStage.Make("[CARD STAGE]", goPlayerRoot);
        const float distance = 9;
        camera.fieldOfView = 2 * MathF.Atan(room / 2 / distance) * 180 / MathF.PI;
        camera.Object.LocalPosition = new Vector3(0, room * 0.46f, -distance);
    }

    public override void Clear()
    {
        stage?.Destroy();
        (stage, goPlayer, parts) = (null, null, null);
    }

    protected override void OnDestroyed() => Clear();

    /// <summary>Only a visible screen draws its player.</summary>
    protected override void OnEnabled()
    {
        if (stage != null) stage.Active = true;
    }

    protected override void OnDisabled()
    {
        if (stage is { IsAlive: true }) stage.Active = false;
    }

    /// <summary>Shows only the player, above all other screens.</summary>
    public static void Open(int playerID, int uniformListID) =>
        MainUI.ActiveUI<PlayerViewUI>(eUIRootType.Camera, UI.PlayerViewUI, new UIResc("Common", "PlayerView", "PlayerViewUI"), 8000)?.Apply(playerID, uniformListID);

    public void Apply(int playerID, int uniformListID) => Apply(PlayerFactory.BuildNewCard(playerID, playerID), uniformListID);

    /// <summary>Shows the player in the home clothes of the uniform.</summary>
    public void Apply(PlayerBase? card, int uniformListID)
    {
        if (stage == null) Init();
        UIUtil.SetActive(goLoading, true);
        parts?.Clear();
        goPlayer?.Destroy();
        goPlayer = null;
        if (card?.playerData is not { } data || UniformListTBL.GetData(uniformListID) is not { } uniform) return;
        goPlayer = ResourceCaching.FindDefaultModel(res_model.player)?.Copy();
        if (goPlayer == null) return;
        goPlayer.SetParent(stage, keepWorldPlace: false);
        goPlayer.Layer = ScreenStage.Layer;

        var source = new PlayerParts.PartsSource(card, uniform.homeTID);
        var biped = new PlayerBiped();
        biped.LoadBiped(goPlayer, true);
        biped.ApplyPlayerScale(card.playerTID, source.player?.scaleTID ?? -1);
        SetMotion(card, data, source.player);
        parts = new PlayerParts();
        parts.Initialize(source, data.IsLeftHand, data.IsPitcher ? E_PLAYER_POSITION.ePP_P : E_PLAYER_POSITION.ePP_BATTER, goPlayer);
        TurnAhead();
        UIUtil.SetActive(goLoading, false);
    }

    /// <summary>
    /// Turns the player towards the camera: pitchers and batters stand sideways, so his chest is turned to the front and
    /// his eyes look into the camera.
    /// </summary>
    void TurnAhead()
    {
        if (goPlayer!.Get<Figure>() is { } figure)
        {
            var chest = Vector3.Transform(Vector3.UnitZ, figure.Bone("chest").Rotation);
            goPlayer.Euler = new Vector3(0, 180 + turn - MathF.Atan2(chest.X, chest.Z) * 180 / MathF.PI, 0);
            // In a wide stance the hips aren't above the object's origin. They belong in the middle of the picture.
            var hips = figure.Bone("hips").Position - goPlayer.Position;
            goPlayer.LocalPosition = new Vector3(-hips.X, 0, -hips.Z);
        }
        var eye = stage!.At("camera")!.Position;
        if (goPlayer.Get<HeadLook>() is { } head) (head.Target, head.Weight) = (eye, 0.8f);
        if (goPlayer.Get<Looks>() is { } looks) looks.Sight = eye;
    }

    // --- Stance

    void SetMotion(PlayerBase card, PlayerData data, PlayerPartsData? row)
    {
        if (MotionLibrary.Main.Controller("Models/Animator/PlayerView/PlayerViewAni") is not { } view) return;
        var animator = goPlayer!.GetOrAdd<Animator>();
        animator.Controller = view;
        var name = card.isSpecialMotion && row != null ? row.specialMotion : data.IsPitcher ? DefaultPitcherMotion((PlayerPitcherHand)data.throwhand) : DefaultBatterMotion((PlayerHand)data.hithand);
        if (ResourceCaching.FindSpecialAnimation(name) is not { } own) return;
        var overrides = new ClipOverrides(view);
        foreach (var clip in own.Clips)
            if (!data.IsPitcher || clip.Name.Contains("wait", StringComparison.OrdinalIgnoreCase)) overrides["D_wait1"] = clip;
        animator.Overrides = overrides;
        // Left-handed players use the mirrored animations.
        animator.SetBool("LeftHand", data.IsLeftHand);
    }

    public static string DefaultPitcherMotion(PlayerPitcherHand hand) => PlayerAnimation.DefaultPitcherMotion(hand);

    /// <summary>Switch hitters are shown in the left-handed stance.</summary>
    public static string DefaultBatterMotion(PlayerHand hand) => hand is PlayerHand.RTRH or PlayerHand.LTRH ? "B_R" : "B_L";
}
