using Ballclub.Platform.Base;

namespace Ballclub;

public sealed partial class PlayerBase
{
    /// <summary>Where ability values come from. The number is the layer's bit in every mask.</summary>
    public enum StatusCategory
    {
        Base, Tendency, Stuff, StuffSet, TeamBuff, UniformBadgeSet,
        /// <summary>These two exist while a match runs.</summary>
        AddInGame, Skill,
        Max,
    }

    /// <summary>
    /// The layers of a card's values. What counts is always the sum of the layers that a mask chooses; no layer changes
    /// another one.
    /// </summary>
    public sealed partial class Status(int cardTID)
    {
        readonly Dictionary<StatusCategory, StatUnit> dicStatus = [];
        readonly int cardTID = cardTID;
        Bit32Flag overFlag, statFlag, addFlag, adjustFlag;
        bool isUpdate = true;
        int pitcherOverall, batterOverall;

        /// <summary>All layers; those in the overall; those that are bonuses.</summary>
        public uint statusFlag => statFlag.value;
        public uint overallFlag => overFlag.value;
        public uint addStatFlag => addFlag.value;

        public StatUnit? this[StatusCategory key] => dicStatus.GetValueOrDefault(key);

        /// <summary>Makes a layer, or only marks one that is there already.</summary>
        public void Add(StatusCategory key, bool bOver, bool isAddStat)
        {
            if (!dicStatus.ContainsKey(key))
            {
                if (StatUnit.Build(cardTID) is not { } unit)
                {
                    Log.Error($"[CARD] card {cardTID} has no stats or pitches");
                    return;
                }
                unit.onRefresh = OnRefresh;
                dicStatus.Add(key, unit);
            }
            statFlag.Active((int)key);
            if (bOver) overFlag.Active((int)key);
            if (isAddStat) addFlag.Active((int)key);
            OnRefresh();
        }

        /// <summary>Out of the overall and the bonuses; the layer itself stays.</summary>
        public void Remove(StatusCategory key)
        {
            overFlag.Remove((int)key);
            addFlag.Remove((int)key);
            OnRefresh();
        }

        public void Clear() => dicStatus.Clear();
        public void OnRefresh() => isUpdate = true;

        /// <summary>The same layers with the same values, for a copy of the card.</summary>
        internal Status Clone()
        {
            var copy = new Status(cardTID) { statFlag = statFlag, overFlag = overFlag, addFlag = addFlag };
            foreach (var (key, unit) in dicStatus)
            {
                var layer = new StatUnit { onRefresh = copy.OnRefresh };
                layer.CopyTo(unit);
                copy.dicStatus.Add(key, layer);
            }
            return copy;
        }

        // --- Values over a mask. Never kept: each question adds up the layers anew.

        public int GetStat(PlayerDetailStat stat, uint mask, bool isNeedLimit = false)
        {
            int sum = 0;
            foreach (var (key, unit) in dicStatus)
                if ((mask & 1u << (int)key) != 0) sum += unit.Get(stat);
            return isNeedLimit ? LimitStat(sum) : sum;
        }

        /// <summary>The pair is added up over all layers first and halved once.</summary>
        public int GetStat(PlayerStat stat, uint mask)
        {
            int sum = 0;
            if (StatUnit.Pair(stat) is { } pair) sum = GetStat(pair.First, mask) + GetStat(pair.Second, mask);
            return LimitStat(sum / 2);
        }

        /// <summary>Pitches have no bonus layers: those on pitching are detail stats.</summary>
        public int GetStat(PitchType pitch, PitchStatType stat, uint mask, bool isNeedLimit = false)
        {
            if ((mask & 1) == 0) return 0;
            int value = this[StatusCategory.Base]?.Get(pitch, stat) ?? 0;
            return isNeedLimit ? LimitStat(value) : value;
        }

        /// <summary>A picture of the present values, for screens that show them by source.</summary>
        public StatUnit GetStatUnit(uint mask, bool isNeedLimit)
        {
            var picture = new StatUnit();
            for (int i = 0; i < StatUnit.DetailCount; i++) picture.detailStats[i] = GetStat((PlayerDetailStat)i, mask, isNeedLimit);
            for (int i = 0; i < picture.pitchStats.Length; i++)
            {
                var pitch = picture.pitchStats[i];
                pitch.pitchTID = this[StatusCategory.Base]?.pitchStats[i].pitchTID ?? 0;
                if (!pitch.isValid) continue;
                for (int stat = 0; stat < pitch.stats.Length; stat++) pitch.stats[stat] = GetStat((PitchType)i, (PitchStatType)stat, mask, isNeedLimit);
            }
            return picture;
        }

        static int LimitStat(int value) => Math.Max(value, (int)GameGlobal.minStatusLimit);

        // --- Overall, the one value that is kept

        public int GetBatterOverall(uint mask)
        {
            Refresh(mask);
            return batterOverall;
        }

        public int GetPitcherOverall(uint mask)
        {
            Refresh(mask);
            return pitcherOverall;
        }

        void Refresh(uint mask)
        {
            if (isUpdate || adjustFlag.value != mask) RefreshStatus(mask);
        }

        public void RefreshStatus(uint mask)
        {
            adjustFlag = new Bit32Flag(mask);
            pitcherOverall = batterOverall = Math.Min(CalcOverall(mask), (int)GameGlobal.maxStatusLimit);
            isUpdate = false;
        }

        /// <summary>The five values that count at the card's own position, by their weights.</summary>
        int CalcOverall(uint mask)
        {
            if (!PlayerTBL.Inst.dicData.TryGetValue(cardTID, out var data) || PlayerDefineOverallValueTBL.GetData(data.mainposition) is not { } row) return LimitStat(0);
            float sum = 0, weights = 0;
            for (int i = 0; i < row.statWeight.Length; i++)
            {
                sum += row.statWeight[i] * (data.IsPitcher ? GetStat(pitching[i], mask) : GetStat((PlayerStat)i, mask));
                weights += row.statWeight[i];
            }
            return LimitStat(weights > 0 ? (int)MathF.Round(sum / weights) : 0);
        }

        static readonly PlayerDetailStat[] pitching =
            [PlayerDetailStat.P_Control, PlayerDetailStat.P_BallPower, PlayerDetailStat.P_Movement, PlayerDetailStat.P_VelocityMax, PlayerDetailStat.P_Stamina];
    }
}
