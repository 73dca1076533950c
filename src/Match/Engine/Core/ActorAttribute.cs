/*
 * Exposes a player's attribute values, refresh flag and special attributes for reading, while only
 * the class itself can assign them.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class ActorAttribute
{
    public float[] attributeValue { get; private set; } = [];
    public bool IsDefenseRefresh { get; private set; }
    /// <summary>
    /// The private setter protects only the reference, so whoever reads the list can still add or
    /// remove entries.
    /// </summary>
    public List<ActorSpecialAttributeType> specialAttributeList { get; private set; } = [];
    public void SetAttrib(ActorAttributeType type, float ratio, float mult = 1) { }
    public void SetPositionStat(ActorAttributeType type, float value) { }
    public float GetAttrib(ActorAttributeType type) => default!;
    public float CalcAttributeStat(ActorAttributeType type, float ratio) => default!;
    public void SetIsDefenseRefresh(bool value) { }
    public void AddSpecialAttrib(ActorSpecialAttributeType type) { }
    public bool HasSpecialAttrib(ActorSpecialAttributeType type) => default!;
}
