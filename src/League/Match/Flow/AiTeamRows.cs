using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A team of the computer: 26 players in their places, uniform and emblem, and the team's buffs.</summary>
public sealed class AiTeamData : IKeyedRow
{
    const int FieldPlaces = 9, BuffPlaces = 4;

    [Unique] public int tID;
    [RefersTo<TeamListData>] public int teamID;
    /// <summary>By place in the roster.</summary>
    public readonly Dictionary<int, AiLineupData> dicAiLineupData = [];
    [RefersTo<UniformListData>] public int uniformID;
    [RefersTo<TeamBadgeData>] public int badgeID;
    public readonly List<AiTeamBuffData> lstTeamBuffs = [];

    public int Key => tID;
    public int lineupCount => dicAiLineupData.Count;

    public AiLineupData? GetAiLineupData(int index) => dicAiLineupData.GetValueOrDefault(index);

    public void AddLineupData(AiLineupData? data)
    {
        if (data != null && !dicAiLineupData.TryAdd(data.index_, data))
            Log.Error($"[TBL] {this} : AiLineupData ( tID : {tID}/ index : {data.index_} ) is overlap error!");
    }

    public void AddTeamBuff(AiTeamBuffData? data)
    {
        if (data != null) lstTeamBuffs.Add(data);
    }

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        teamID = cells.Int();
        // The file has the positions of the nine batters only. The others get the position that belongs to their place.
        for (int i = 0; i < (int)PlayerLineupIndexType.Max; i++)
            AddLineupData(new AiLineupData { index_ = i, aiPlayerID = cells.Int(), posType = i < FieldPlaces ? (PlayerPosition)cells.Int() : LineupRules.PositionOf((PlayerLineupIndexType)i) });
        uniformID = cells.Int();
        badgeID = cells.Int();
        for (int i = 0; i < BuffPlaces; i++) AddTeamBuff(new AiTeamBuffData { index_ = i, teambuffID = cells.Int() });
    }
}

public sealed class AiLineupData
{
    public int index_;
    [RefersTo<AiPlayerData>] public int aiPlayerID;
    public PlayerPosition posType;
}

public sealed class AiTeamBuffData
{
    public int index_;
    [RefersTo<TeamBuffData>(Or = "0")] public int teambuffID;
}

/// <summary>A card of a computer's team with its levels, skills and equipment.</summary>
public sealed class AiPlayerData : IKeyedRow
{
    const int Skills = 5;
    /// <summary>The points of each tendency node that the card has.</summary>
    public const byte NodePoints = 5;

    /// <summary>The number is made of team and place. The card that is made from this row has the same number.</summary>
    [Unique] public int aiID;
    [RefersTo<PlayerData>] public int playerID;
    [Valid("0..")] public int exp_;
    /// <summary>Tendency nodes, all of them with all their points.</summary>
    public readonly List<int> lstTendencyNodeNo = [];
    [Valid("0..5")] public int playerEnchant;
    [Valid("0..5")] public readonly List<int> lstSkillLv = [];
    [RefersTo<AiStuffSetDataList>(Or = "0")] public int aiStuffID;

    public int Key => aiID;

    public void AddTendencyNode(int node) => lstTendencyNodeNo.Add(node);
    public void AddSkillLevel(int level) => lstSkillLv.Add(level);

    /// <summary>Reads the numbers of the nodes, which are joined by "-".</summary>
    public void SetTendencyNode(string text)
    {
        foreach (var node in text.Split('-', StringSplitOptions.RemoveEmptyEntries)) AddTendencyNode(int.Parse(node));
    }

    public void Read(ref Cells cells)
    {
        aiID = cells.Int();
        playerID = cells.Int();
        exp_ = cells.Int();
        var nodes = cells.Text();
        try { SetTendencyNode(nodes); }
        catch (FormatException) { throw cells.Fault($"'{nodes}' should be nodes such as 1-2-5"); }
        playerEnchant = cells.Int();
        for (int i = 0; i < Skills; i++) AddSkillLevel(cells.Int());
        aiStuffID = cells.Int();
    }
}

/// <summary>Equipment that a computer's player wears.</summary>
public sealed class AiStuffSetDataList : IKeyedRow
{
    const int Places = 5, Bonuses = 2;

    [Unique] public int tID;
    public readonly List<AiStuffData> lstAiStuffs = [];

    public int Key => tID;

    /// <summary>Adds a piece of equipment, unless the place is empty.</summary>
    public void Add(AiStuffData? item)
    {
        if (item is { isValid: true }) lstAiStuffs.Add(item);
    }

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        for (int i = 0; i < Places; i++)
        {
            var item = new AiStuffData { stuffID = cells.Int() };
            for (int j = 0; j < Bonuses; j++) item.Add(new AddStatData(cells.Int(), cells.Int()));
            Add(item);
        }
    }
}

public sealed class AiStuffData
{
    [RefersTo<StuffData>(Or = "0")] public int stuffID;
    public readonly List<AddStatData> lstAddStat = [];

    public bool isValid => stuffID > 0;

    /// <summary>Adds a bonus, unless it has no stat or no value.</summary>
    public void Add(AddStatData? bonus)
    {
        if (bonus is { isValid: true }) lstAddStat.Add(bonus);
    }
}
