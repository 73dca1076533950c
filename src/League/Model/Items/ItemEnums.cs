namespace Ballclub;

public enum MoneyType { Gold, Cash, Charge = 100, Max }

/// <summary>What an item is or does.</summary>
public enum ItemEffectType
{
    None, Box, CardDraft, ExpItem, AccelItem, JokerCard, EquipItem, EquipRecipe,
    Gold = 9, Cash = 10, VIPPoint = 12, ChallengeTicket, Badge, AccountExp = 103,
}

/// <summary>The tabs of the inventory.</summary>
public enum ItemCategory { Cost = 1, Stuff, Accel, Etc, Max }

public enum ItemTypeAttribute { Amount, Period, Infinity, Max }

/// <summary>Whether an item can be used in the inventory itself.</summary>
public enum ItemInvenUseMethod { None, Valid, Invalid }
