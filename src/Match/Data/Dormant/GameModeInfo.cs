namespace Ballclub.Match;

/// <summary>Values that a kind of match shows for its two sides. No kind has any yet.</summary>
public class GameModeInfo
{
    public int awayValue { get; set; }
    public int homeValue { get; set; }
    public string modeString => GetModeString();
    public string awayString => GetValueString(true);
    public string homeString => GetValueString(false);

    public virtual void Apply(params object[] values) { }
    public virtual GameMode GetGameMode() => GameMode.Editor;
    public virtual string GetModeString() => "";
    public virtual string GetValueString(bool isAway) => "";
}
