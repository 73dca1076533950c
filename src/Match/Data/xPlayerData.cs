/*
 * Carries one card's state in a match: its numbers, stamina, places as batter and pitcher, skill
 * levels, tendencies, stuff and added stats, the last found by a number.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class xPlayerData
{
    public int uniqueID, cardTID, remainStamina;
    public PlayerPosition batter_pos = PlayerPosition.Max;
    /// <summary>
    /// Starts at -1 because 0 is a real place in the line-up; TeamInfo.ByIndex also leaves out
    /// negative indexes.
    /// </summary>
    public int batter_idx = -1;
    public int batter_order;
    public PlayerPosition pitcher_pos = PlayerPosition.Max;
    public int pitcher_idx = -1;
    public int pitcher_order;
    public PlayerPosition position = PlayerPosition.Max;
    public int lineupIndex, cardExp, cardEnchant, cardCount;
    public List<int> lstSkillLv = [];
    public List<xPlayerTendency> lstTendency = [];
    public List<xPlayerStuff> lstStuff = [];
    public Dictionary<int, xPlayerStat> addStats = [];
    public PlayerBase? BuildPlayer() => default!;
    public void SetAddStat(int key, int type, int value) { }
    public void AddAddStat(int key, int type, int value) { }
    public int GetPlayerLineup(int idx) => default!;
}
