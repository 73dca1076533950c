using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>A card as the match server sends it.</summary>
public sealed partial class xPlayerData
{
    /// <summary>More stamina than anybody has.</summary>
    const int Rested = int.MaxValue;
    const int LastPlace = 254;

    public int uniqueID, cardTID, remainStamina;
    public PlayerPosition batter_pos = PlayerPosition.Max;
    public int batter_idx = -1;
    /// <summary>1 for the player who started in this place of the order, 2 for the one who replaced him, and so on.</summary>
    public int batter_order;
    public PlayerPosition pitcher_pos = PlayerPosition.Max;
    public int pitcher_idx = -1;
    public int pitcher_order;
    public PlayerPosition position = PlayerPosition.Max;
    /// <summary>Index among the batters, or among the pitchers.</summary>
    public int lineupIndex;
    public int cardExp, cardEnchant, cardCount;
    public List<int> lstSkillLv = [];
    public List<xPlayerTendency> lstTendency = [];
    public List<xPlayerStuff> lstStuff = [];
    /// <summary>Further layers of stats. The keys are numbers of StatusCategory.</summary>
    public Dictionary<int, xPlayerStat> addStats = [];

    /// <summary>
    /// Creates the card with its place, experience, skills and equipment. Its tendency tree is applied later, when both teams
    /// are known, because some nodes depend on the opponent.
    /// </summary>
    public PlayerBase? BuildPlayer()
    {
        if (PlayerFactory.BuildNewCard(cardTID) is not { } card)
        {
            Log.Error($"[BUILD] game loader : player({cardTID}) build failed!");
            return null;
        }
        card.remainStamina = remainStamina;
        card.SetLineupPosition(position);
        card.playerExp = cardExp;
        if (cardEnchant > 0) card.playerEnchant = cardEnchant;
        int place = card.isPitcher ? lineupIndex + LineupRules.FirstPitcher : lineupIndex;
        card.SetLineupIndex(place is >= 0 and <= LastPlace ? place : -1);
        if (uniqueID > 0) card.uniqueID = uniqueID;
        for (int i = 0; i < lstSkillLv.Count; i++) card.playerSkill?.AddSkill(i, lstSkillLv[i]);
        foreach (var item in lstStuff) card.OnEquipStuff(new StuffUnit(1, item.stuffTID, item.lstAddStat));
        foreach (var (key, stats) in addStats)
        {
            var layer = (PlayerBase.StatusCategory)key;
            card.playerStatus?.Add(layer, bOver: true, isAddStat: true);
            for (int i = 0; i < stats.Length; i++) card.playerStatus?[layer]?.Set((PlayerDetailStat)i, stats[i]);
        }
        return card;
    }

    xPlayerStat Layer(int key)
    {
        if (!addStats.TryGetValue(key, out var layer)) addStats.Add(key, layer = new xPlayerStat(key));
        return layer;
    }

    public int GetPlayerLineup(int idx) => idx is >= 0 and <= LastPlace ? idx : -1;

    /// <summary>Creates one of the computer's cards with its place in the lineup and the upgrades from its tables.</summary>
    public static xPlayerData? FromTables(AiLineupData place)
    {
        if (AiPlayerTBL.GetData(place.aiPlayerID) is not { } row) return null;
        var player = new xPlayerData
        {
            cardTID = row.playerID,
            remainStamina = Rested,
            position = place.posType,
            lineupIndex = LineupRules.IsPitcherSlot(place.index_) ? place.index_ - LineupRules.FirstPitcher : place.index_,
            cardExp = row.exp_,
            cardEnchant = row.playerEnchant,
            cardCount = 1,
            lstSkillLv = row.lstSkillLv,
            lstTendency = [.. row.lstTendencyNodeNo.Select(static node => new xPlayerTendency { nodeNo = node, nodeLevel = AiPlayerData.NodePoints })],
        };
        player.Equip(row.aiStuffID);
        return player;
    }

    /// <param name="aiStuffID">a set of the computer's equipment; 0 means none, and isn't an error</param>
    public void Equip(int aiStuffID)
    {
        lstStuff.Clear();
        if (aiStuffID > 0 && AiStuffSetTBL.GetData(aiStuffID) is { } gear)
            lstStuff.AddRange(gear.lstAiStuffs.Select(static item => new xPlayerStuff { stuffTID = item.stuffID, lstAddStat = item.lstAddStat }));
    }
}

/// <summary>A node of a card's tendency tree and its points.</summary>
public sealed class xPlayerTendency
{
    public int nodeNo, nodeLevel;
}

/// <summary>A piece of equipment with its bonuses.</summary>
public sealed class xPlayerStuff
{
    public int stuffTID;
    public List<AddStatData> lstAddStat = [];

    public void SetAddStat(int type, int value)
    {
        if ((uint)type < StatUnit.DetailCount) lstAddStat.Add(new AddStatData(type, value));
    }
}

/// <summary>A layer of stats. Reading an index outside of it gives 0, and writing there does nothing.</summary>
public sealed class xPlayerStat(int key)
{
    public int key { get; } = key;
    public int[] addStats = new int[StatUnit.DetailCount];

    public int this[int index]
    {
        get => (uint)index < (uint)addStats.Length ? addStats[index] : 0;
        set
        {
            if ((uint)index < (uint)addStats.Length) addStats[index] = value;
        }
    }

    public int Length => addStats.Length;
}
