using Ballclub.Platform.Settings;

namespace Ballclub.Registry;

/// <summary>Settings for what the game does by itself during a match, instead of the player.</summary>
public sealed class IngamePlayUnit : Unit
{
    /// <summary>The camera at bat with which each start of the program begins: the second view from behind the batter.</summary>
    const int BatterCamera = 23;

    /// <summary>Sets the camera back, so that the player's choice holds only until the program ends.</summary>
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
