namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Switches that force or forbid plays, so that a rare one can be watched. They are read once from a text with one flag in each
/// line. Without it, every decision is made as usual.
/// </summary>
public sealed class Option
{
    public enum Flag
    {
        None, Always_Dynamic_Catch, Always_Tough_Catch, Always_Safe_Catch, Always_Line_Drive_Catch,
        Disable_Dynamic_Catch, Disable_Tough_Catch, Disable_Safe_Catch, Disable_Line_Drive_Catch,
        Disable_Running_Throw, Disable_Toss, Disable_Rounding,
        Disable_AI_Steal, Disable_AI_Bunt, Disable_AI_Additional_Lead, Disable_WildPitch, Disable_Error_Center_Pitch, Disable_AI_Hold,
        /// <summary>A hit is played only once. Without this flag, it would be shown first, then rewound and played.</summary>
        Disable_HitRewind,
        Simple_Defense_Animation, Disable_RunCatch, Disable_Juggle, Disable_ThrowError, Disable_SpecialThrow,
        Always_Juggle, Always_ThrowError, Always_Fumble,
        Always_OutFielder_Success_DivingCatch, Always_OutFielder_Success_FenceCatch,
        Always_OutFielder_Miss_DivingCatch, Always_OutFielder_Miss_FenceCatch,
        Always_Catcher_Block_Fail,
        /// <summary>Fielders decide by their special abilities.</summary>
        Attribute_System,
        Max,
    }

    const string File = "Mechanism_Option_Flag/Option_Flag";
    readonly Dictionary<Flag, bool> dic_CatchFlag = [];

    public void Initialize()
    {
        dic_CatchFlag.Clear();
        LoadData();
    }

    /// <summary>Lines that aren't the name of a flag are ignored. An empty line ends the list.</summary>
    public void LoadData()
    {
        var reader = new TableReader();
        if (!reader.TryOpen(File)) return;
        while (reader.ReadLine(out string line))
            if (Enum.TryParse(line, out Flag flag)) SetFlag(flag);
        reader.Close();
    }

    public void AddFlag(Flag flag, bool value) => dic_CatchFlag[flag] = value;
    public void SetFlag(Flag flagSetting) => AddFlag(flagSetting, true);
    public bool GetFlag(Flag flag) => dic_CatchFlag.GetValueOrDefault(flag);
}
