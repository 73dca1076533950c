using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameLoadScene
{
    public GameLoadScene(GamePlayScene scene) { }
    public GamePlayScene scene { get; private set; } = default!;
    public static Action<float>? updateProgress;
    public static Action? onLoadComplete;
    public Match.DataManager? dataMgr { get; private set; }
    public Match.RescLoader? loader { get; private set; }
    public void Enter() { }
    public void Execute() { }
    public void Exit() { }
    public void Break() { }
    public bool LoadStadium() => default!;
    public bool LoadMatch01() => default!;
    public bool LoadMatch02() => default!;
    public void OnApplyMatch(Match.DataManager dataMgr) { }
    public void BuildTestMatchData(out Match.DataManager dataMgr) { dataMgr = default!; }
    public Match.TeamInfo? GetMatchTeamInfo(Campaign.TeamSettingData? setting) => default!;
    public void SetPostProcessVolume() { }
    public void SetModelsGraphics() { }
    public void Doing() { }
}
