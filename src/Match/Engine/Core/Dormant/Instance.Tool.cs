/*
 * Builds actors for a tool and gives access by role to coaches and to the animation triggers of
 * actors. The trigger methods look the actor up by role and pass it on to AniParamFunc.
 * SetParameterTrigger can first clear what was set earlier, in a way that depends on whether the
 * role is a defender's.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class Instance
{
    /// <summary>Creates somebody for a tool to show. He stands on home plate and belongs to no match.</summary>
    public static Actor? CreateActor_Tool(int playerID, SceneObject? goPlayer, E_PLAYER_POSITION ePosition, bool bLeft, int pitchHand,
        ActorAnimation.ISetter? animSetter, int uniformTID, int uniqueID, int cardTID)
    {
        // TOTAL is refused before anything is created, so callers must expect null.
        if (ePosition == E_PLAYER_POSITION.TOTAL) return null;
        var actor = new Actor();
        actor.SetPlayerPosition((int)ePosition);
        actor.SetPlayerDefault(goPlayer, pitchHand, isHomeTeam: false, bLeft, uniqueID, cardTID, uniformTID);
        actor.actorAnim?.Setting(animSetter);
        // An actor without a model is still returned, just not placed.
        actor.model?.SetPosition(Vector3.Zero);
        return actor;
    }

    public static OffenseCoach? GetCoach(E_PLAYER_POSITION role) => COACH_MANAGER.GetCoach(role);

    public static void SetParameterTrigger(E_PLAYER_POSITION role, string name, bool resetOther)
    {
        // Clearing has to come before setting, or the new trigger could be wiped at once. A
        // defender loses only the two situation triggers, so others that wait on him stay set.
        if (resetOther)
        {
            if (Utility.IsDefender(role)) ResetTrigger_Defense(role);
            else AniParamFunc.ClearTriggers(GetActor(role));
        }
        AniParamFunc.SetTrigger(GetActor(role), name);
    }

    public static void ResetTrigger(E_PLAYER_POSITION role, string name) => AniParamFunc.ResetTrigger(GetActor(role), name);

    public static void ResetTrigger_Defense(E_PLAYER_POSITION role)
    {
        ResetTrigger(role, "tSituationP");
        ResetTrigger(role, "tSituationC");
    }

    /// <summary>
    /// Resets just these two triggers by name; one added to the animator for batters or runners
    /// must be added here too if it is to be reset.
    /// </summary>
    public static void ResetTrigger_Offense(E_PLAYER_POSITION role)
    {
        ResetTrigger(role, "tEvent");
        ResetTrigger(role, "tCurrBatter");
    }
}
