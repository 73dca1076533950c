/*
 * Creates the actor's attribute object with him; outside code can't replace it.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public partial class Actor
{
    public ActorAttribute actorAttrib { get; private set; } = new();
    public void InitMoundChecker() { }
    public void Update() { }
}
