using Ballclub.Match;

namespace Ballclub;

public sealed partial class PlayerBase
{
    public PlayerTendencyBase? tendencyBase { get; private set; }
    public TeamBuff teamBuff { get; private set; } = new();
    public MechanismTendency mechanismTendency { get; private set; } = new();

    /// <summary>The team buffs that count for the card at present.</summary>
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

    /// <summary>Gives a node of the tree its points and applies the tree for a match of this kind against this club.</summary>
    public void SetTendencyNodeBase(int nodeNo, int point, GameMode mode = GameMode.None, int opponentGroup = 0)
    {
        tendencyBase?.SetNodeBase(nodeNo, point);
        ApplyTendency(mode, opponentGroup);
    }

    /// <summary>Builds the tendency layer anew. Opened slots and learned motions stay.</summary>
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
        switch (kind)
        {
            case >= TendencyType.B_ContactHit and <= TendencyType.P_Mental:
                tendencyStatus?.Add((PlayerDetailStat)kind, value);
                break;
            case TendencyType.A_AllStat:
                AddStats(tendencyStatus, PlayerDetailStat.B_ContactHit, PlayerDetailStat.P_Mental, value);
                break;
            case TendencyType.P_AllStat:
                AddPitcherAllStat(tendencyStatus, value);
                break;
            case TendencyType.B_AllStat:
                AddBatterAllStat(tendencyStatus, value);
                break;
            case >= TendencyType.P_AllStatAgainstMarvek and <= TendencyType.P_AllStatAgainstTelMorro:
                if (IsEnableCheckTeam(kind, opponentGroup)) AddPitcherAllStat(tendencyStatus, value);
                break;
            case >= TendencyType.B_AllStatAgainstMarvek and <= TendencyType.B_AllStatAgainstTelMorro:
                if (IsEnableCheckTeam(kind, opponentGroup)) AddBatterAllStat(tendencyStatus, value);
                break;
            case TendencyType.P_AllStatInSeason or TendencyType.P_AllStatInPvp or TendencyType.P_AllStatInCampaign:
                if (IsEnableCheckMode(kind, mode)) AddPitcherAllStat(tendencyStatus, value);
                break;
            case TendencyType.B_AllStatInSeason or TendencyType.B_AllStatInPvp or TendencyType.B_AllStatInCampaign:
                if (IsEnableCheckMode(kind, mode)) AddBatterAllStat(tendencyStatus, value);
                break;
            case >= TendencyType.S_UnlockPGlove and <= TendencyType.S_UnlockBSpike:
                stuffment?.GetStuffUnitBySlot(value)?.SetLock(false);
                break;
            case >= TendencyType.M_JumpCatch and <= TendencyType.M_LineDriveCatchPitcher:
                mechanismTendency.Add(kind);
                break;
        }
    }

    static void AddStats(StatUnit? layer, PlayerDetailStat first, PlayerDetailStat last, int value)
    {
        for (var stat = first; stat <= last; stat++) layer?.Add(stat, value);
    }

    public static void AddPitcherAllStat(StatUnit? layer, int value) => AddStats(layer, PlayerDetailStat.D_Stability, PlayerDetailStat.P_Mental, value);
    public static void AddBatterAllStat(StatUnit? layer, int value) => AddStats(layer, PlayerDetailStat.B_ContactHit, PlayerDetailStat.D_ThrowBalance, value);

    public static bool IsEnableCheckTeam(TendencyType kind, int opponentGroup) => TendencyRules.CountsAgainst(kind, opponentGroup);
    public static bool IsEnableCheckMode(TendencyType kind, GameMode mode) => TendencyRules.CountsIn(kind, mode);
}
