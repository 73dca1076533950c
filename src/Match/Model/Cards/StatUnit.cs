namespace Ballclub;

/// <summary>A complete set of stats: 18 detail stats, and five stats for each of up to eight pitches.</summary>
public sealed partial class StatUnit : IRating
{
    public const int DetailCount = (int)PlayerDetailStat.P_VelocityMin + 1;

    public readonly int[] detailStats = new int[DetailCount];
    public readonly PlayerPitchStat[] pitchStats = new PlayerPitchStat[(int)PitchType.Max];
    /// <summary>Called when detail stats have changed.</summary>
    public Action? onRefresh;

    public StatUnit()
    {
        for (int i = 0; i < pitchStats.Length; i++) pitchStats[i] = new PlayerPitchStat();
    }

    public static StatUnit Build() => new();

    /// <summary>Creates empty stats with the pitches that a card throws. Returns null if the tables lack a row for the card.</summary>
    public static StatUnit? Build(int cardTID)
    {
        if (!PlayerTBL.Inst.dicData.ContainsKey(cardTID) || !PlayerStatTBL.Inst.dicData.ContainsKey(cardTID)) return null;
        return PlayerBallStatTBL.Inst.dicData.TryGetValue(cardTID, out var balls) ? Build([.. balls.ballStat.Select(static p => p.pitchTID)]) : null;
    }

    public static StatUnit? Build(int[]? pitchTIDs)
    {
        if (pitchTIDs is not { Length: (int)PitchType.Max }) return null;
        var unit = new StatUnit();
        for (int i = 0; i < pitchTIDs.Length; i++) unit.pitchStats[i].pitchTID = pitchTIDs[i];
        return unit;
    }

    // --- Reading

    public int Get(PlayerDetailStat stat) => (int)stat < DetailCount ? detailStats[(int)stat] : -1;

    /// <summary>The mean of two detail stats.</summary>
    public int Get(PlayerStat stat) => Pair(stat) is { } pair ? (Get(pair.First) + Get(pair.Second)) / 2 : 0;

    /// <summary>Each of the first five stats is a summary of two detail stats, in the same order.</summary>
    public static (PlayerDetailStat First, PlayerDetailStat Second)? Pair(PlayerStat stat) =>
        stat is >= PlayerStat.B_Contact and < PlayerStat.Max ? ((PlayerDetailStat)((int)stat * 2), (PlayerDetailStat)((int)stat * 2 + 1)) : null;

    PlayerPitchStat? Valid(PitchType pitch) => pitch < PitchType.Max && pitchStats[(int)pitch] is { isValid: true } found ? found : null;

    PlayerPitchStat? Valid(PitchType pitch, PitchStatType stat) => stat < PitchStatType.Max ? Valid(pitch) : null;

    public int Get(PitchType pitch, PitchStatType stat) => Valid(pitch, stat)?.stats[(int)stat] ?? 0;

    public bool IsHaveStatValue()
    {
        foreach (int value in detailStats)
            if (value > 0) return true;
        foreach (var pitch in pitchStats)
            if (pitch.IsHaveStat()) return true;
        return false;
    }

    /// <summary>The rating of these stats. A pitcher's slowest pitch doesn't count.</summary>
    public int GetRating()
    {
        int rating = 0;
        for (int i = 0; i < (int)PlayerDetailStat.P_VelocityMin; i++)
            if (detailStats[i] != 0) rating += detailStats[i] * (PlayerDefineRatingTBL.GetData((PlayerDetailStat)i)?.rating ?? 0);
        return rating;
    }

    // --- Writing. Indexes out of range are ignored, and so are pitches that aren't thrown

    public void Set(PlayerDetailStat stat, int value)
    {
        if ((int)stat >= DetailCount) return;
        detailStats[(int)stat] = value;
        OnRefresh();
    }

    public void Add(PlayerDetailStat stat, int value)
    {
        if ((int)stat < DetailCount) Set(stat, detailStats[(int)stat] + value);
    }

    public void Sub(PlayerDetailStat stat, int value) => Add(stat, -value);

    public void Set(int value)
    {
        for (int i = 0; i < DetailCount; i++) Set((PlayerDetailStat)i, value);
    }

    public void Add(int value)
    {
        for (int i = 0; i < DetailCount; i++) Add((PlayerDetailStat)i, value);
    }

    public void Sub(int value) => Add(-value);

    public void Set(PitchType pitch, int value)
    {
        if (Valid(pitch) is { } found) Array.Fill(found.stats, value);
    }

    public void Add(PitchType pitch, int value)
    {
        if (Valid(pitch) is not { } found) return;
        for (int i = 0; i < found.stats.Length; i++) found.stats[i] += value;
    }

    public void Sub(PitchType pitch, int value) => Add(pitch, -value);

    public void Set(PitchType pitch, PitchStatType stat, int value)
    {
        if (Valid(pitch, stat) is { } found) found.stats[(int)stat] = value;
    }

    public void Add(PitchType pitch, PitchStatType stat, int value)
    {
        if (Valid(pitch, stat) is { } found) found.stats[(int)stat] += value;
    }

    public void Sub(PitchType pitch, PitchStatType stat, int value) => Add(pitch, stat, -value);

    /// <summary>Changes only the first pitch. <see cref="Add(PitchStatType, int)"/> changes all of them.</summary>
    public void Set(PitchStatType stat, int value)
    {
        if (Array.FindIndex(pitchStats, static p => p.isValid) is var first and >= 0) Set((PitchType)first, stat, value);
    }

    public void Add(PitchStatType stat, int value)
    {
        for (var pitch = PitchType.Pitch01; pitch < PitchType.Max; pitch++) Add(pitch, stat, value);
    }

    public void Sub(PitchStatType stat, int value) => Add(stat, -value);

    public void Reset()
    {
        Array.Clear(detailStats);
        foreach (var pitch in pitchStats) pitch.Reset();
        OnRefresh();
    }

    /// <summary>Copies the values of another object into this one.</summary>
    public void CopyTo(StatUnit source)
    {
        source.detailStats.CopyTo(detailStats, 0);
        for (int i = 0; i < pitchStats.Length; i++)
        {
            pitchStats[i].pitchTID = source.pitchStats[i].pitchTID;
            source.pitchStats[i].stats.CopyTo(pitchStats[i].stats, 0);
        }
        OnRefresh();
    }

    public void AddTo(StatUnit? source) => Join(source, 1);
    public void SubTo(StatUnit? source) => Join(source, -1);

    void Join(StatUnit? source, int sign)
    {
        if (source == null) return;
        for (int i = 0; i < DetailCount; i++) detailStats[i] += sign * source.detailStats[i];
        for (int i = 0; i < pitchStats.Length; i++)
        {
            // Bonuses have no pitches, and must not delete those of the card.
            if (source.pitchStats[i].pitchTID > 0) pitchStats[i].pitchTID = source.pitchStats[i].pitchTID;
            for (int stat = 0; stat < pitchStats[i].stats.Length; stat++) pitchStats[i].stats[stat] += sign * source.pitchStats[i].stats[stat];
        }
        OnRefresh();
    }

    public void OnRefresh() => onRefresh?.Invoke();
}

public static class AddStatExtensions
{
    /// <summary>Adds a bonus to every stat that it affects. If there is none, an error is logged.</summary>
    public static bool AddStatUnit(this AddStatData bonus, StatUnit? unit) => Apply(bonus, unit, static (u, stat, value) => u.Add(stat, value));

    /// <summary>Replaces the stats by the bonus.</summary>
    public static bool SetStatUnit(this AddStatData bonus, StatUnit? unit) => Apply(bonus, unit, static (u, stat, value) => u.Set(stat, value));

    static bool Apply(AddStatData bonus, StatUnit? unit, Action<StatUnit, PlayerDetailStat, int> change)
    {
        var kind = (PlayerDetailStat)bonus.statType;
        if (!bonus.isValid) return Refuse($"{kind}.{bonus.statValue} isn't valid");
        if (unit == null) return Refuse("apply is failed");
        if (bonus.Stats is not { } stats) return Refuse($"{kind},{bonus.statValue} is error");
        for (int stat = stats.First; stat <= stats.Last; stat++) change(unit, (PlayerDetailStat)stat, bonus.statValue);
        return true;
    }

    static bool Refuse(string why)
    {
        Platform.Base.Log.Error($"[AddStat] {why}");
        return false;
    }
}
