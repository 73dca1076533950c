using Ballclub.Platform.Base;

namespace Ballclub;

public sealed partial class PlayerBase
{
    /// <summary>The layers of a card's stats. A layer's number is its bit in every mask.</summary>
    public enum StatusCategory
    {
        Base, Tendency, Stuff, StuffSet, TeamBuff, UniformBadgeSet,
        /// <summary>These two layers exist only during a match.</summary>
        AddInGame, Skill,
        Max,
    }

    /// <summary>The layers of a card's stats. A stat is always the sum of the layers in a mask. No layer changes another one.</summary>
    public sealed partial class Status(int cardTID)
    {
        readonly Dictionary<StatusCategory, StatUnit> dicStatus = [];
        readonly int cardTID = cardTID;
        Bit32Flag overFlag, statFlag, addFlag, adjustFlag;
        bool isUpdate = true;
        int pitcherOverall, batterOverall;

        /// <summary>The masks for all layers, for those in the overall value, and for those that are bonuses.</summary>
        public uint statusFlag => statFlag.value;
        public uint overallFlag => overFlag.value;
        public uint addStatFlag => addFlag.value;

        public StatUnit? this[StatusCategory key] => dicStatus.GetValueOrDefault(key);

        /// <summary>Creates a layer. If it exists already, only its flags are set.</summary>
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

        /// <summary>Removes the layer from the overall value and from the bonuses. The layer itself is kept.</summary>
        public void Remove(StatusCategory key)
        {
            overFlag.Remove((int)key);
            addFlag.Remove((int)key);
            OnRefresh();
        }

        public void Clear() => dicStatus.Clear();
        public void OnRefresh() => isUpdate = true;

        /// <summary>Returns the same layers with the same values, for a copy of the card.</summary>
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

        // --- Stats for a mask. They aren't stored: each call adds up the layers

        public int GetStat(PlayerDetailStat stat, uint mask, bool isNeedLimit = false)
        {
            int sum = 0;
            foreach (var (key, unit) in dicStatus)
                if ((mask & 1u << (int)key) != 0) sum += unit.Get(stat);
            return isNeedLimit ? LimitStat(sum) : sum;
        }

        /// <summary>The two stats are added up over all layers and then halved once, so that nothing is lost by rounding.</summary>
        public int GetStat(PlayerStat stat, uint mask)
        {
            int sum = 0;
            if (StatUnit.Pair(stat) is { } pair) sum = GetStat(pair.First, mask) + GetStat(pair.Second, mask);
            return LimitStat(sum / 2);
        }

        /// <summary>Bonuses don't belong to single pitches. Those for pitching are detail stats.</summary>
        public int GetStat(PitchType pitch, PitchStatType stat, uint mask, bool isNeedLimit = false)
        {
            if ((mask & 1) == 0) return 0;
            int value = this[StatusCategory.Base]?.Get(pitch, stat) ?? 0;
            return isNeedLimit ? LimitStat(value) : value;
        }

        /// <summary>Returns a copy of the current values, for screens that show where they come from.</summary>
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

        // --- The overall value, which is the only one that is stored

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

        /// <summary>
        /// Calculates the overall value from five stats, which depend on the card's own position and have different weights.
        /// </summary>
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
