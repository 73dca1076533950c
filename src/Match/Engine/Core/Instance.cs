using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Gives access to the parts of the play engine and to the people on the field. There is only one match at a time. Between two
/// matches all parts exist, but are empty.
/// </summary>
public static partial class Instance
{
    /// <summary>A player keeps one actor for the whole match, whatever role he takes.</summary>
    readonly record struct Key(bool isHomeTeam, int playerID);

    const int FielderSlots = 9;

    static readonly Vector3 TowardsHome = new(0, 0, -10);

    // Players are enumerated in the order in which they were added, so that a match can be repeated exactly.
    static readonly Dictionary<Key, Actor> actorContainer = new(48);
    static readonly DPlayer?[] DPlayerArray = new DPlayer?[FielderSlots];

    public static Option OPTION { get; private set; } = new();
    public static DefenseManager DEFENSE_MANAGER { get; private set; } = new();
    public static EventManager EVENT_MANAGER { get; private set; } = new();
    public static InfoContainer INFO_CONTAINER { get; private set; } = new();
    public static BallManager BALL_MANAGER { get; private set; } = new();
    public static OffenseManager OFFENSE_MANAGER { get; private set; } = new();
    public static CallBackManager CALLBACK_MANAGER { get; private set; } = new();
    public static JudgeManager JUDGE_MANAGER { get; private set; } = new();
    public static CoachManager COACH_MANAGER { get; private set; } = new();
    public static AdditionalObjectManager ADDITIONAL_OBJECT_MANAGER { get; private set; } = new();

    /// <summary>Resets the engine for a new match. The scene with the ball has to exist already.</summary>
    public static void Initialize()
    {
        Renew();
        OPTION.Initialize();
        BALL_MANAGER.Initialize();
        OFFENSE_MANAGER.Initialize();
    }

    public static void Destroy()
    {
        foreach (var actor in actorContainer.Values) actor.Remove();
        Renew();
    }

    static void Renew()
    {
        actorContainer.Clear();
        Array.Clear(DPlayerArray);
        (OPTION, DEFENSE_MANAGER, EVENT_MANAGER, INFO_CONTAINER) = (new Option(), new DefenseManager(), new EventManager(), new InfoContainer());
        (BALL_MANAGER, OFFENSE_MANAGER, CALLBACK_MANAGER) = (new BallManager(), new OffenseManager(), new CallBackManager());
        (JUDGE_MANAGER, COACH_MANAGER, ADDITIONAL_OBJECT_MANAGER) = (new JudgeManager(), new CoachManager(), new AdditionalObjectManager());
    }

    // --- People

    /// <summary>Returns the player's actor, who has this role from now on. Without a scene object he has no body yet.</summary>
    public static Actor? CreateActor(bool isHomeTeam, int playerID, SceneObject? goPlayer, E_PLAYER_POSITION ePosition, bool bLeft, int pitchHand,
        ActorAnimation.ISetter? animSetter, int uniformTID, int uniqueID, int cardTID)
    {
        if (ePosition == E_PLAYER_POSITION.TOTAL) return null;
        var key = new Key(isHomeTeam, playerID);
        if (!actorContainer.TryGetValue(key, out var actor)) actorContainer.Add(key, actor = new Actor());
        actor.SetPlayerPosition((int)ePosition);
        actor.SetPlayerDefault(goPlayer, pitchHand, isHomeTeam, bLeft, uniqueID, cardTID, uniformTID);
        if (goPlayer == null) return actor;
        actor.actorAnim?.Setting(animSetter);
        actor.model?.SetPosition(Utility.GetDugOutPos(isHomeTeam));
        return actor;
    }

    /// <summary>Gives an actor the AI for his role, and registers him under it.</summary>
    public static void SetupAI(Actor? actor)
    {
        if (actor == null) return;
        actor.SetDefenseAI();
        actor.SetRunnerAI();
        if (actor.isDefender) SetDPlayer(actor.playerRole - 1, actor.dPlayer!);
        else if (actor.isBatter || actor.isRunner) SetRunner(actor.aiRunner!);
    }

    public static void SetDPlayer(int idx, DPlayer p)
    {
        if (idx is >= 0 and < FielderSlots) DPlayerArray[idx] = p;
    }

    public static void SetRunner(RunnerAI p) => OFFENSE_MANAGER.SetRunner(p);
    public static void Init_Judge(int idx, SceneObject obj) => JUDGE_MANAGER.Init_Judge(idx, obj);

    public static DPlayer? GetDPlayer(int idx) => idx is >= 0 and < FielderSlots ? DPlayerArray[idx] : null;
    public static DPlayer? GetDPlayer(E_PLAYER_POSITION role) => GetActor(role)?.dPlayer;

    /// <summary>
    /// The actor who has this role now. A fielder's slot still contains its last fielder after he has taken another role.
    /// </summary>
    public static Actor? GetActor(E_PLAYER_POSITION role)
    {
        if (role == E_PLAYER_POSITION.ePP_BATTER || Utility.IsRunner(role)) return GetRunner(role)?.actor;
        foreach (var fielder in DPlayerArray)
            if (fielder != null && fielder.DefenseRole == role) return fielder.GetActor();
        return null;
    }

    public static RunnerAI? GetRunner(E_PLAYER_POSITION role) => OFFENSE_MANAGER.GetRunner(role - E_PLAYER_POSITION.ePP_BATTER);
    public static void DestroyRunner(E_PLAYER_POSITION role) => OFFENSE_MANAGER.DestroyRunner(role);

    // --- What they show

    public static void SetParameterInt(E_PLAYER_POSITION role, string name, int value) => AniParamFunc.SetInt(GetActor(role), name, value);
    public static void SetParameterBool(E_PLAYER_POSITION role, string name, bool value) => AniParamFunc.SetBool(GetActor(role), name, value);

    /// <summary>Shows or hides everybody; runners and coaches may be left as they are.</summary>
    public static void SetAllActorActive(bool active, bool runnerException)
    {
        foreach (var actor in actorContainer.Values)
            if (!runnerException || !actor.isRunner) actor.SetActive(active);
        if (!runnerException) COACH_MANAGER.SetActiveCoach(active);
    }

    /// <summary>Caps and helmets that have fallen off are worn again.</summary>
    public static void ReActiveCapAndHelmet()
    {
        foreach (var actor in actorContainer.Values) actor.ReActiveCapAndHelmet(true);
    }

    public static bool IsActorActive(E_PLAYER_POSITION role) => GetActor(role)?.model?.gameObject is { Active: true };
    public static void SetActorActive(E_PLAYER_POSITION role, bool active) => SetActorActive(GetActor(role), active);
    public static void SetActorActive(Actor? actor, bool active) => actor?.SetActive(active);

    // --- Where they stand

    /// <summary>Puts somebody at a position, looking at centre field or, with <paramref name="reverseRotate"/>, at home plate.</summary>
    public static void SetActorPosAndResetRotate(Actor? actor, Vector3 pos, bool reverseRotate) =>
        SetActorPosAndRotate(actor, pos, reverseRotate ? Turn.Look(TowardsHome) : Quaternion.Identity);

    public static void SetActorPosAndResetRotate(E_PLAYER_POSITION role, Vector3 pos, bool reverseRotate) =>
        SetActorPosAndResetRotate(GetActor(role), pos, reverseRotate);

    public static void SetActorPosAndRotate(Actor? actor, Vector3 pos, Quaternion rotation)
    {
        actor?.model?.SetPosition(pos);
        actor?.model?.SetRotation(rotation);
    }

    public static void SetActorPosAndRotate(E_PLAYER_POSITION role, Vector3 pos, Quaternion rotation) => SetActorPosAndRotate(GetActor(role), pos, rotation);
    public static void SetActorPosAndRotate(Actor? actor, Vector3 pos, Vector3 euler) => SetActorPosAndRotate(actor, pos, Turn.FromEuler(euler));
    public static void SetActorPosAndRotate(E_PLAYER_POSITION role, Vector3 pos, Vector3 euler) => SetActorPosAndRotate(GetActor(role), pos, euler);

    // --- Time

    /// <summary>Called last in each tick.</summary>
    public static void UpdateActor()
    {
        foreach (var actor in actorContainer.Values) actor.Update();
    }

    public static void Pause()
    {
        foreach (var actor in actorContainer.Values) actor.Pause();
        JUDGE_MANAGER.Pause();
        COACH_MANAGER.Pause();
    }

    public static void UnPause()
    {
        foreach (var actor in actorContainer.Values) actor.UnPause();
        JUDGE_MANAGER.UnPause();
        COACH_MANAGER.UnPause();
    }
}
