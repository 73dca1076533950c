using Ballclub.Match;
using Ballclub.Platform.Content;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// The people of one match. Every card of both teams gets a body while the match loads, and the body gets a role whenever the
/// match needs it. A card keeps its body, whether it fields, bats or runs.
/// </summary>
public sealed class PlayerManager(GameManager gameMgr)
{
    const int LineupSize = 9;
    const string HomeGroup = "[_HOME]", AwayGroup = "[_AWAY]", JudgeGroup = "[JUDGE]";
    /// <summary>The role of players who only appear in a staged scene.</summary>
    const E_PLAYER_POSITION DirectingRole = E_PLAYER_POSITION.ePP_RUNNER_TOTAL;

    readonly SceneObject?[] judges = new SceneObject?[4];

    public List<PlayerHash>? listHomePlayer { get; private set; } = [];
    public List<PlayerHash>? listAwayPlayer { get; private set; } = [];

    public Match.Player? pitcher => GetPlayer(E_PLAYER_POSITION.ePP_P);
    public Match.Player? batter => GetPlayer(E_PLAYER_POSITION.ePP_BATTER);

    Match.Team attackTeam => gameMgr.attackTeam;
    Match.Team defenseTeam => gameMgr.defenseTeam;

    public void Initialize() => RescLoader.ADD(RescType.Player, Load);

    /// <summary>Creates all bodies, and connects the animators' events with the methods that handle them.</summary>
    public bool Load()
    {
        MakePlayerObjectHash(gameMgr.homeTeam, true);
        MakePlayerObjectHash(gameMgr.awayTeam, false);
        PaintAhead();
        var events = ActorAnimation.AnimEvent;
        events.Remove();
        events.Register(AnimatorEvent.Type.ThrowStart, ActState.OnPitchingStart);
        events.Register(AnimatorEvent.Type.Throw, ActState.OnPitching);
        events.Register(AnimatorEvent.Type.ThrowEnd, ActState.OnPitchingEnd);
        events.Register(AnimatorEvent.Type.CatcherCatchReady, ActState.OnCatcherCatch);
        events.Register(AnimatorEvent.Type.CatcherReturn, ActState.OnCatcherReturn);
        events.Register(AnimatorEvent.Type.CatcherReturn1B, ActState.OnCatcherReturn1B);
        events.Register(AnimatorEvent.Type.CatcherReturn3B, ActState.OnCatcherReturn3B);
        events.Register(AnimatorEvent.Type.Hit, ActState.OnHitBall);
        events.Register(AnimatorEvent.Type.RunToFirstBase, ActState.OnRunToFirstBase);
        events.Register(AnimatorEvent.Type.AttachBall2Hand, Engine.EVENT_MANAGER.OnAttachBall2Hand);
        return true;
    }

    /// <summary>
    /// Requests all clothes in advance, because painting them takes a moment and nobody must come to the plate late. The home
    /// team is first in the field, so it comes first.
    /// </summary>
    void PaintAhead()
    {
        Looks.Ahead.Clear();
        foreach (var team in new[] { gameMgr.homeTeam, gameMgr.awayTeam })
            foreach (var player in team.batters.Take(LineupSize).Prepend(team.pitcher))
            {
                if (player == null) continue;
                var look = Clothes.LookOf(new PlayerParts.PartsSource(player.playerBase, player.uniformTID));
                Looks.Ahead.Enqueue(look);
                if (player != team.pitcher) Looks.Ahead.Enqueue(look with { BattingGloves = true });
            }
    }

    public void Update() { /* Each player is moved by his own animator. */ }

    /// <summary>Forgets the bodies, which are destroyed with their scene.</summary>
    public void Destroy()
    {
        (listHomePlayer, listAwayPlayer) = (null, null);
        Array.Clear(judges);
    }

    // --- Bodies

    void MakePlayerObjectHash(Match.Team team, bool isHome)
    {
        Make(team.batters, E_PLAYER_POSITION.ePP_BATTER);
        Make(team.pitchers, E_PLAYER_POSITION.ePP_P);

        void Make(Match.Player?[] players, E_PLAYER_POSITION role)
        {
            foreach (var player in players)
                if (player != null && FindPlayerObject(isHome, player.cardTID) == null && CreatePlayerObject(role, isHome) is { } body)
                {
                    AddPlayerHash(isHome, player.cardTID, body);
                    body.Active = false;
                }
        }
    }

    static SceneObject? CreatePlayerObject(E_PLAYER_POSITION role, bool isHome)
    {
        if (ResourceCaching.FindDefaultModel(res_model.player)?.Copy() is not { } body) return null;
        body.Name = role.ToString();
        if (role is >= E_PLAYER_POSITION.ePP_P and <= E_PLAYER_POSITION.ePP_RUNNER_3B && GameWorld.Current.Find(isHome ? HomeGroup : AwayGroup) is { } group) body.SetParent(group);
        return body;
    }

    void AddPlayerHash(bool isHome, int cardTID, SceneObject body) => (isHome ? listHomePlayer : listAwayPlayer)?.Add(new PlayerHash(cardTID, body));
    SceneObject? FindPlayerObject(bool isHome, int cardTID) => (isHome ? listHomePlayer : listAwayPlayer)?.Find(known => known.nCardTID == cardTID)?.go;

    /// <summary>Creates the actor for a player in a role, with his own motions. Returns null if he has no body.</summary>
    Actor? CreateActor(Match.Player player, E_PLAYER_POSITION role, bool isLeftHand)
    {
        var body = FindPlayerObject(player.isHomeTeam, player.cardTID);
        if (body == null)
        {
            if ((body = CreatePlayerObject(role, player.isHomeTeam)) == null) return null;
            AddPlayerHash(player.isHomeTeam, player.cardTID, body);
        }
        body.Name = role.ToString();
        string motion = PlayerPartsTBL.GetSpecialMotionName(player.cardTID, role, isLeftHand);
        var animation = player.playerAnimation;
        if (animation == null) animation = new PlayerAnimation(motion);
        else animation.SetReplaceMotion(motion);
        var card = player.playerBase;
        return Engine.CreateActor(player.isHomeTeam, player.uniqueId, body, role, isLeftHand, (int)card.pitcherHand, animation, player.uniformTID, card.playerNO, card.playerTID);
    }

    public bool CreatePlayer(Match.Player player, E_PLAYER_POSITION role, bool isLeftHand)
    {
        if (CreateActor(player, role, isLeftHand) is not { } actor) return false;
        bool isReady = player.Initialize(actor, isLeftHand);
        Engine.SetupAI(actor);
        return isReady;
    }

    // --- Roles

    /// <summary>Creates the next batter. A switch hitter bats from the side opposite to the pitcher's throwing hand.</summary>
    public void CreateBatter()
    {
        if (GameWorld.Current.Find(nameof(E_PLAYER_POSITION.ePP_BATTER)) is { } before) before.Active = false;
        if (attackTeam.curBatter is not { } next) return;
        bool isLeft = IsLeft(next, throwing: false);
        if (next.IsSwitchBatter() && defenseTeam.pitcher is { } against) isLeft = !against.playerBase.IsLeftThrowHand(true);
        if (CreatePlayer(next, E_PLAYER_POSITION.ePP_BATTER, isLeft)) Show(E_PLAYER_POSITION.ePP_BATTER);
    }

    public void CreateRunner(E_PLAYER_POSITION role, int cardTID)
    {
        if (Array.Find(attackTeam.batters, player => player?.playerBase.playerTID == cardTID) is not { } runner) return;
        runner.SetActorPosition(role);
        if (!CreatePlayer(runner, role, IsLeft(runner, throwing: false))) return;
        Engine.SetActorActive(role, true);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.RunnerWait, runner.actorPosition);
    }

    public void CreatePitcher()
    {
        if (GetPlayer(E_PLAYER_POSITION.ePP_P) is { } player && CreatePlayer(player, E_PLAYER_POSITION.ePP_P, IsLeftPitcher(player)))
            Show(E_PLAYER_POSITION.ePP_P);
    }

    /// <summary>Creates the other eight fielders and the umpires.</summary>
    public void CreateDefender()
    {
        if (GetPlayer(E_PLAYER_POSITION.ePP_C) is { } catcher)
        {
            if (!CreatePlayer(catcher, E_PLAYER_POSITION.ePP_C, false)) return;
            Show(E_PLAYER_POSITION.ePP_C);
        }
        for (var role = E_PLAYER_POSITION.ePP_1B; role <= E_PLAYER_POSITION.ePP_DEF_MAX; role++)
            if (GetPlayer(role) is { } player && CreatePlayer(player, role, IsLeft(player, throwing: true))) Show(role);
        CreateJudge();
    }

    static bool IsLeft(Match.Player player, bool throwing) => MatchUtility.IsLeftHand(throwing, (PlayerHand)player.playerBase.playerHand);
    static bool IsLeftPitcher(Match.Player player) => MatchUtility.IsLeftPitch((PlayerPitcherHand)player.playerBase.pitcherHand);

    static void Show(E_PLAYER_POSITION role) => Engine.SetActorActive(role, true);

    void CreateJudge()
    {
        for (int slot = 0; slot < judges.Length; slot++)
        {
            if ((judges[slot] ??= MakeJudge(slot)) is { } judge) Engine.Init_Judge(slot, judge);
        }
    }

    static SceneObject? MakeJudge(int slot)
    {
        if (ResourceCaching.FindDefaultModel(slot == 0 ? res_model.judge_ch : res_model.judge)?.Copy() is not { } judge) return null;
        Clothes.DressUmpire(judge, slot);
        if (GameWorld.Current.Find(JudgeGroup) is { } group) judge.SetParent(group);
        return judge;
    }

    /// <summary>Creates a player who appears in a staged scene and not in the play.</summary>
    public Actor? CreateDirectingPlayer(Match.Player player, bool isPitcher)
    {
        // Only pitchers are mirrored. Players who stand round a base would end up inside each other.
        bool isLeft = isPitcher && IsLeftPitcher(player);
        var actor = CreateActor(player, isPitcher ? E_PLAYER_POSITION.ePP_P : DirectingRole, isLeft);
        if (actor == null) return null;
        player.Initialize(actor, isLeft);
        AniParamFunc.SetBool(actor, "LeftHand", isLeft);
        return actor;
    }

    /// <summary>Returns the player who has this role now.</summary>
    public Match.Player? GetPlayer(E_PLAYER_POSITION role) => role switch
    {
        >= E_PLAYER_POSITION.ePP_P and <= E_PLAYER_POSITION.ePP_DEF_MAX => defenseTeam.GetDefender((PlayerPosition)role),
        E_PLAYER_POSITION.ePP_BATTER => attackTeam.curBatter,
        >= E_PLAYER_POSITION.ePP_RUNNER_1B and <= E_PLAYER_POSITION.ePP_RUNNER_3B => Engine.GetActor(role) is { } actor ? attackTeam.FindBatter(actor.cardTID) : null,
        _ => null,
    };
}
