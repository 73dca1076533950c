using Ballclub.Match;

namespace Ballclub;

public sealed partial class PlayerBase
{
    public PlayerTendencyBase? tendencyBase { get; private set; }
    public TeamBuff teamBuff { get; private set; } = new();
    public MechanismTendency mechanismTendency { get; private set; } = new();

    /// <summary>The team buffs that have an effect on the card at present.</summary>
    public sealed class TeamBuff
    {
        public List<int> lstTeamBuff { get; set; } = [];
        public int count => lstTeamBuff.Count;

        public void Add(int buffTID)
        {
            if (!lstTeamBuff.Contains(buffTID)) lstTeamBuff.Add(buffTID);
        }

        public void Remove(int buffTID) => lstTeamBuff.Remove(buffTID);
        public void Reset() => lstTeamBuff.Clear();
        public TeamBuff Clone() => new() { lstTeamBuff = [.. lstTeamBuff] };
    }

    /// <summary>Special catches and throws that the card has learned.</summary>
    public sealed class MechanismTendency
    {
        readonly List<TendencyType> tendencyTypes = [];

        public void Init() => tendencyTypes.Clear();

        public void Add(TendencyType type)
        {
            if (!HasType(type)) tendencyTypes.Add(type);
        }

        public bool HasType(TendencyType type) => tendencyTypes.Contains(type);
        public int GetCount() => tendencyTypes.Count;
        public TendencyType GetTendencyByIndex(int index) => index >= 0 && index < tendencyTypes.Count ? tendencyTypes[index] : TendencyType.None;

        public MechanismTendency Clone()
        {
            var copy = new MechanismTendency();
            copy.tendencyTypes.AddRange(tendencyTypes);
            return copy;
        }
    }

    /// <summary>Sets the points of a node in the tree. Then applies the tree for a match of this kind against this club.</summary>
    public void SetTendencyNodeBase(int nodeNo, int point, GameMode mode = GameMode.None, int opponentGroup = 0)
    {
        tendencyBase?.SetNodeBase(nodeNo, point);
        ApplyTendency(mode, opponentGroup);
    }

    /// <summary>Calculates the layer of the tendencies anew. Slots that were opened and motions that were learned stay.</summary>
    public void ApplyTendency(GameMode mode = GameMode.None, int opponentGroup = 0)
    {
        tendencyStatus?.Reset();
        if (tendencyBase == null) return;
        foreach (var kind in tendencyBase.dicKindNodes.Values) ApplyTendency(kind, mode, opponentGroup);
    }

    public void ApplyTendency(PlayerTendencyKindNodeBaseList kindNodes, GameMode mode, int opponentGroup)
    {
        var kind = (TendencyType)kindNodes.kind;
        int value = kindNodes.totalValue;
        if (TendencyRules.Lifts(kind, mode, opponentGroup) is var (first, last))
            for (var stat = first; stat <= last; stat++) tendencyStatus?.Add(stat, value);
        else if (TendencyRules.OpensPlace(kind)) equipment?.GetStuffUnitBySlot(value)?.SetLock(false);
        else if (kind is >= TendencyType.M_JumpCatch and <= TendencyType.M_LineDriveCatchPitcher) mechanismTendency.Add(kind);
    }
}
