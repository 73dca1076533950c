using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>Changes to a player's clothes that the play engine asks for. The character layer makes them.</summary>
public interface ActorGraphic
{
    void RepositionFootStep(bool flag);
    void SwitchPartsRole(int role);
    /// <returns>Whether he had a bat, which is hidden now.</returns>
    bool SwitchBatter2RunnerParts();
    void ActiveCatcherParts_Camera(bool active);
    void ActiveRunnerHelmet(bool active);
    void ActiveCatcherHelmet(bool active);
    void ActiveDefenderCap(bool active);
    void ActiveHair(bool active);
}

/// <summary>
/// A player whom the play engine moves: his role, his model, his animation and, depending on his role, the
/// AI of a fielder or of a runner.
/// </summary>
public sealed partial class Actor
{
    public ActorObject? model;
    public ActorAnimation? actorAnim;
    public ActorGraphic? actorGraphic;
    public readonly ActorAttribute actorAttrib = new();
    /// <summary>Short hash of the animator state that adjusts his body and feet at the moment; -1 for none.</summary>
    public int IKStateMachineHash = -1;
    public RunnerAI? aiRunner;
    public DPlayer? dPlayer;
    public int pitcherHand;
    public int playerRole;
    public int playerUniqueTID;
    public int cardTID;
    public int uniformTID;
    public bool isLeftHand;
    public bool isHomeTeam;
    public bool HelmetDrop { get; private set; }
    bool CatcherPartsDeactivated_ByCam;

    public bool isPitcher => playerRole == 1;
    public bool isCatcher => playerRole == 2;
    public bool isDefender => playerRole is >= 1 and <= 9;
    public bool isInfielder => playerRole is >= 1 and <= 6;
    public bool isOutfielder => playerRole is >= 7 and <= 9;
    public bool isBatter => playerRole == 10;
    public bool isRunner => playerRole is >= 11 and <= 13;

    public Animator? animator => actorAnim?.animator;

    public void SetPlayerPosition(int role) => playerRole = role;

    public void SetPlayerDefault(SceneObject? sceneObject, int pitcherHand, bool isHomeTeam, bool isLeftHand, int playerUniqueTID, int cardTID, int uniformTID)
    {
        (this.pitcherHand, this.isHomeTeam, this.isLeftHand) = (pitcherHand, isHomeTeam, isLeftHand);
        (this.playerUniqueTID, this.cardTID, this.uniformTID) = (playerUniqueTID, cardTID, uniformTID);
        if (sceneObject == null) return;
        model ??= new ActorObject();
        model.Setting(sceneObject, isLeftHand);
        actorAnim ??= new ActorAnimation(this);
    }

    public void SetActorGraphic(ActorGraphic? graphic) => actorGraphic = graphic;

    public void SetDefenseAI()
    {
        if (!isDefender) return;
        if (model?.gameObject is { } o)
        {
            dPlayer = o.GetOrAdd<DPlayer>();
            if (dPlayer.GetActor() != this) dPlayer.SetPlayer(this);
        }
        else (dPlayer ??= new DPlayer()).SetPlayer(this);
        AniParamFunc.SetBool(this, "LeftHand", isLeftHand && !isCatcher);
        AniParamFunc.SetBool(this, "Infielder", isInfielder);
    }

    public void SetRunnerAI()
    {
        if (playerRole is < 10 or > 13) return;
        aiRunner ??= new RunnerAI();
        aiRunner.Initialize(this);
        AniParamFunc.SetBool(this, "bLeft", isLeftHand);
    }

    /// <summary>Prepares him for a new play.</summary>
    public void Reset()
    {
        actorAnim?.Reset();
        model?.RepositionFootStep();
        actorGraphic?.RepositionFootStep(true);
        ResetDropCap(true);
    }

    public void ResetDropCap(bool includeCatcher)
    {
        HelmetDrop = false;
        ReActiveCapAndHelmet(includeCatcher);
    }

    public void SetHelmetDrop(bool flag) => HelmetDrop = flag;

    public void ReActiveCapAndHelmet(bool includeCatcher)
    {
        if (actorGraphic is not { } graphic) return;
        if (isCatcher)
        {
            if (includeCatcher && !CatcherPartsDeactivated_ByCam) graphic.ActiveCatcherHelmet(true);
        }
        else if (isDefender) graphic.ActiveDefenderCap(true);
        else graphic.ActiveRunnerHelmet(true);
    }

    /// <summary>Hides the catcher's gear for the camera behind him, or shows it again.</summary>
    public void ExceptActiveParts_Camera(bool active)
    {
        if (!isCatcher || actorGraphic == null) return;
        CatcherPartsDeactivated_ByCam = !active;
        actorGraphic.ActiveCatcherParts_Camera(active);
        // The helmet that he has thrown off still lies on the ground.
        if (!active || !HelmetDrop || Engine.ADDITIONAL_OBJECT_MANAGER.Flushed) return;
        actorGraphic.ActiveCatcherHelmet(false);
        actorGraphic.ActiveHair(true);
    }

    public bool SwitchBatter2RunnerParts() => actorGraphic?.SwitchBatter2RunnerParts() ?? false;
    public void SwitchPartsRole() => actorGraphic?.SwitchPartsRole(playerRole);

    public void InitMoundChecker()
    {
        if (isPitcher) dPlayer?.InitMoundChecker();
    }

    public void SetActive(bool active)
    {
        if (model?.gameObject is not { } o) return;
        o.Active = active;
        if (active) actorAnim?.ResetStateMachine();
    }

    /// <summary>
    /// Called last in each tick. There is nothing left to do: timelines, the AI of the runners and
    /// animators have moved him already.
    /// </summary>
    public void Update() { }

    public void Pause() => actorAnim?.Pause();
    public void UnPause() => actorAnim?.UnPause();

    public void Remove()
    {
        model?.Remove();
        actorAnim?.Remove();
        (actorAnim, actorGraphic, model, aiRunner, dPlayer) = (null, null, null, null, null);
    }
}
