using Ballclub.Platform.Base;
using Ballclub.Platform.World;

namespace Ballclub;

/// <summary>The mind of a fielder.</summary>
[Authored]
public sealed partial class DPlayer : Component
{
    Actor? actor;

    /// <summary>Grows with every play, so that whatever was begun in an earlier one can tell.</summary>
    public int playKey { get; private set; }

    public void SetPlayer(Actor actor) => this.actor = actor;

    public void Reset(bool full)
    {
        playKey++;
        if (full && actor != null) actor.IKStateMachineHash = -1;
    }

    public void SetParameterFloat(string name, float value) => AniParamFunc.SetFloat(actor, name, value);
    public bool GetParameterBool(string name) => AniParamFunc.GetBool(actor, name);
}
