using Ballclub.Platform.Settings;

namespace Ballclub.Registry;

/// <summary>What the game does for the player during a match.</summary>
public sealed class IngamePlayUnit : Unit
{
    /// <summary>The second view from behind the batter.</summary>
    const int BatterCamera = 23;

    /// <summary>Each start of the program begins with the same view; what the player picks holds until it ends.</summary>
    public IngamePlayUnit() => SettingsFile.Main.SetInt("BatterCameraNumber", BatterCamera);

    public bool isBatterAutoTracking { get => Flag(true); set => Set(value); }
    public bool isCatcherLead { get => Flag(true); set => Set(value); }
    public bool isAutoDefShift { get => Flag(true); set => Set(value); }
    public bool isAutoDefense { get => Flag(false); set => Set(value); }
    public bool isAutoRunning { get => Flag(false); set => Set(value); }
    public bool isAutoPredict { get => Flag(false); set => Set(value); }
    public bool isInGameSpeed3X { get => Flag(false); set => Set(value); }

    public void SetBatterAutoTracking(bool value) => isBatterAutoTracking = value;
    public void SetCatcherLead(bool value) => isCatcherLead = value;
    public void SetAutoDefShift(bool value) => isAutoDefShift = value;
    public void SetAutoDefense(bool value) => isAutoDefense = value;
    public void SetAutoRunning(bool value) => isAutoRunning = value;
    public void SetAutoPredict(bool value) => isAutoPredict = value;
    public void SetInGameSpeed3X(bool value) => isInGameSpeed3X = value;
}
