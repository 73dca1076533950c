using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>
/// The man of a card in a window of a screen: in his club's clothes and his own gear, with the body and the stance that he
/// has on the field.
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

    /// <summary>Nobody is drawn for a screen that isn't seen.</summary>
    protected override void OnEnabled()
    {
        if (stage != null) stage.Active = true;
    }

    protected override void OnDisabled()
    {
        if (stage is { IsAlive: true }) stage.Active = false;
    }

    /// <summary>The man alone, above all screens.</summary>
    public static void Open(int playerID, int uniformListID) =>
        MainUI.ActiveUI<PlayerViewUI>(eUIRootType.Camera, UI.PlayerViewUI, new UIResc("Common", "PlayerView", "PlayerViewUI"), 8000)?.Apply(playerID, uniformListID);

    public void Apply(int playerID, int uniformListID) => Apply(PlayerFactory.BuildNewCard(playerID, playerID), uniformListID);

    /// <summary>In the home clothes of a uniform.</summary>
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

    /// <summary>Pitchers and batters stand sideways: his chest comes to the front, and he looks at whoever opened his card.</summary>
    void TurnAhead()
    {
        if (goPlayer!.Get<Figure>() is { } figure)
        {
            var chest = Vector3.Transform(Vector3.UnitZ, figure.Bone("chest").Rotation);
            goPlayer.Euler = new Vector3(0, 180 + turn - MathF.Atan2(chest.X, chest.Z) * 180 / MathF.PI, 0);
            // His stance is wide: the middle of him, not of the object, belongs in the middle.
            var hips = figure.Bone("hips").Position - goPlayer.Position;
            goPlayer.LocalPosition = new Vector3(-hips.X, 0, -hips.Z);
        }
        var eye = stage!.At("camera")!.Position;
        if (goPlayer.Get<HeadLook>() is { } head) (head.Target, head.Weight) = (eye, 0.8f);
        if (goPlayer.Get<Looks>() is { } looks) looks.Sight = eye;
    }

    // --- How he stands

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
        // Who stands on the left has the same motions in the mirror.
        animator.SetBool("LeftHand", data.IsLeftHand);
    }

    public static string DefaultPitcherMotion(PlayerPitcherHand hand) => PlayerAnimation.DefaultPitcherMotion(hand);

    /// <summary>Who bats from both sides stands on the left.</summary>
    public static string DefaultBatterMotion(PlayerHand hand) => hand is PlayerHand.RTRH or PlayerHand.LTRH ? "B_R" : "B_L";
}
