/*
 * Reads sound tables into a dictionary and looks sounds up by group and number. Both Load methods
 * open a reader and leave the rows to LoadData, which stores them under the same key that GetSound
 * builds. Loading adds to what is already there, so Clear must come before the same table is
 * loaded again.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Sounds by group and number.</summary>
public sealed class SoundList(string name, bool logView)
{
    public readonly string tblName = name;
    public readonly bool logView = logView;
    /// <summary>
    /// Group 2 with number 103 has the key 20103. Numbers from 0 to 9999 keep the groups apart.
    /// </summary>
    public readonly Dictionary<int, SoundData> dicData = [];

    /// <summary>
    /// Returns false if the table can't be opened; a duplicate sound throws instead.
    /// </summary>
    public bool Load(string path, string file)
    {
        var reader = new TableReader();
        return reader.Open(path, file) && LoadData(reader);
    }

    /// <summary>Loads the sounds that come with the program, before anything is downloaded.</summary>
    public bool Load(string path)
    {
        var reader = new TableReader();
        return reader.Open(path) && LoadData(reader);
    }

    bool LoadData(TableReader reader)
    {
        while (reader.ReadLine(out Cells cells))
        {
            var row = new SoundData();
            row.Read(ref cells);
            if (!dicData.TryAdd(row.soundKey, row)) throw new TableFault(reader.File, reader.Line, 2, $"sound {row.groupType}.{row.playType} appears twice");
        }
        reader.Close();
        return true;
    }

    public SoundData? GetSound(int groupType, int playType)
    {
        if (dicData.TryGetValue(SoundData.SoundKey(groupType, playType), out var row)) return row;
        // A missing sound gives null with or without the log entry, so callers have to expect it.
        if (logView) Log.Error($"[TBL] {this} : data({(SoundGroupType)groupType}.{playType}) is not exists!");
        return null;
    }

    public void Clear() => dicData.Clear();
    public override string ToString() => $"{tblName}({dicData.Count})";
}
