using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class Instance
{
    /// <summary>Somebody for a tool to look at. He stands on home plate, and no match knows him.</summary>
    public static Actor? CreateActor_Tool(int playerID, SceneObject? goPlayer, E_PLAYER_POSITION ePosition, bool bLeft, int pitchHand,
        ActorAnimation.ISetter? animSetter, int uniformTID, int uniqueID, int cardTID)
    {
        if (ePosition == E_PLAYER_POSITION.TOTAL) return null;
        var actor = new Actor();
        actor.SetPlayerPosition((int)ePosition);
        actor.SetPlayerDefault(goPlayer, pitchHand, isHomeTeam: false, bLeft, uniqueID, cardTID, uniformTID);
        actor.actorAnim?.Setting(animSetter);
        actor.model?.SetPosition(Vector3.Zero);
        return actor;
    }
}
