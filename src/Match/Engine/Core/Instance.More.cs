/*
 * Gives static access to the managers of the play engine and declares the calls that address
 * people on the field by role, by slot index or by the actor itself. The managers are created when
 * the class is initialised, and only the class can replace them. The calls here have empty bodies:
 * they change no state, and the lookups return null or false whatever is passed. A caller
 * therefore has to cope with an absent actor.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public partial class Instance
{
    /// <summary>
    /// Renew puts new objects into this and the other manager properties, so a reference kept from
    /// one match is stale in the next. Read the property each time.
    /// </summary>
    public static Option OPTION { get; private set; } = new();
    public static JudgeManager JUDGE_MANAGER { get; private set; } = new();
    public static DefenseManager DEFENSE_MANAGER { get; private set; } = new();
    public static BallManager BALL_MANAGER { get; private set; } = new();
    public static CoachManager COACH_MANAGER { get; private set; } = new();
    public static CallBackManager CALLBACK_MANAGER { get; private set; } = new();
    public static AdditionalObjectManager ADDITIONAL_OBJECT_MANAGER { get; private set; } = new();
    public static void Destroy() { }
    /// <summary>
    /// The result is null for every combination of arguments, so test it before use.
    /// </summary>
    public static Actor? CreateActor(bool isHomeTeam, int playerID, SceneObject? goPlayer, E_PLAYER_POSITION ePosition, bool bLeft, int pitchHand, ActorAnimation.ISetter? animSetter, int uniformTID, int uniqueID, int cardTID) => default!;
    public static void SetupAI(Actor? actor) { }
    /// <summary>
    /// SetupAI passes playerRole - 1 as the index, so role number 1 goes with index 0.
    /// </summary>
    public static void SetDPlayer(int idx, DPlayer p) { }
    public static void SetRunner(RunnerAI p) { }
    public static void Init_Judge(int idx, SceneObject obj) { }
    public static DPlayer? GetDPlayer(int idx) => default!;
    public static DPlayer? GetDPlayer(E_PLAYER_POSITION role) => default!;
    public static Actor? GetActor(E_PLAYER_POSITION role) => default!;
    public static RunnerAI? GetRunner(E_PLAYER_POSITION role) => default!;
    public static void DestroyRunner(E_PLAYER_POSITION role) { }
    public static OffenseCoach? GetCoach(E_PLAYER_POSITION role) => default!;
    public static void SetParameterInt(E_PLAYER_POSITION role, string name, int value) { }
    public static void SetParameterBool(E_PLAYER_POSITION role, string name, bool value) { }
    public static void SetParameterTrigger(E_PLAYER_POSITION role, string name, bool resetOther) { }
    public static void ResetTrigger(E_PLAYER_POSITION role, string name) { }
    public static void ResetTrigger_Defense(E_PLAYER_POSITION role) { }
    public static void ResetTrigger_Offense(E_PLAYER_POSITION role) { }
    public static void SetAllActorActive(bool active, bool runnerExeption) { }
    /// <summary>
    /// The default of bool is false, so every role counts as inactive here.
    /// </summary>
    public static bool IsActorActive(E_PLAYER_POSITION role) => default!;
    public static void SetActorActive(E_PLAYER_POSITION role, bool active) { }
    public static void SetActorActive(Actor? actor, bool active) { }
    public static void SetActorPosAndResetRotate(E_PLAYER_POSITION role, Vector3 pos, bool reverseRotate) { }
    public static void SetActorPosAndResetRotate(Actor? actor, Vector3 pos, bool reverseRotate) { }
    public static void SetActorPosAndRotate(E_PLAYER_POSITION role, Vector3 pos, Quaternion rotation) { }
    public static void SetActorPosAndRotate(Actor? actor, Vector3 pos, Quaternion rotation) { }
    /// <summary>
    /// The type of the third argument selects the overload: a Vector3 is taken as Euler angles, a
    /// Quaternion as a finished rotation.
    /// </summary>
    public static void SetActorPosAndRotate(E_PLAYER_POSITION role, Vector3 pos, Vector3 euler) { }
    public static void SetActorPosAndRotate(Actor? actor, Vector3 pos, Vector3 euler) { }
    public static void UpdateActor() { }
    public static void Pause() { }
    public static void UnPause() { }
}
