namespace Ballclub;

/// <summary>A data table as the table manager sees it.</summary>
public interface ITable
{
    /// <summary>The name for log lines, with the number of rows.</summary>
    string ToString();

    /// <summary>Loads the rows; false when the file was not found.</summary>
    bool Initialize();

    /// <summary>Drops the rows, so that the next load holds each of them once.</summary>
    void Destroy();
}
