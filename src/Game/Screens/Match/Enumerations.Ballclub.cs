/*
 * Numbers the batter's controls from 0 without gaps, steals ordered by base.
 */
namespace Ballclub;

public enum BatterControlUIItemType { swing = 0, ready = 1, steal1b = 2, steal2b = 3, steal3b = 4, bunt = 5 }
