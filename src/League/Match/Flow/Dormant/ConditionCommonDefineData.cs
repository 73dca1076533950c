/*
 * Names a single entry, NeedUp, as 0; Max, 1, counts it.
 */
namespace Ballclub;

public enum ConditionCommonDefineData { NeedUp, Max }
