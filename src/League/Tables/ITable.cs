namespace Ballclub;

/// <summary>A data table, for the table manager.</summary>
public interface ITable
{
    /// <summary>The name for log lines, with the number of rows.</summary>
    string ToString();

    /// <summary>Loads the rows; false when the file was not found.</summary>
    bool Initialize();

    /// <summary>Removes the rows, so that they aren't there twice after the next load.</summary>
    void Destroy();
}
