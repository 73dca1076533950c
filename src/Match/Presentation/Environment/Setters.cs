/*
 * Changes properties to the values that a table holds for an environment key. Setting looks up the
 * row and prepares the change, and Changing carries it out, so it has to be given the elapsed time
 * until the change is over. ValueSetter blends from the present value to the new one, while
 * TurnSetter switches once. Subclasses supply the access to the property.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Model;

/// <summary>Sets a property from a table, at once or gradually.</summary>
public abstract class ValueSetter<T> : Graphics.EnvSetter where T : Graphics.EnvData<T>, new()
{
    /// <summary>
    /// These objects are used again for each change, so a SET should copy the values out and not
    /// keep the object.
    /// </summary>
    readonly T setData = new(), getData = new(), tmpData = new();
    readonly Graphics.DataLerp<T> dataLerp = new();
    Graphics.DataTable<T>? dataRows;

    [Authored("doesn't fade")] public bool changeImmediately;
    [Authored("values by time=, weather=, quality= and period=; the last row that fits counts")] public List<T> table = [];
    [Authored("what is different in this park")] public List<T> own = [];

    /// <summary>
    /// Rows of own come after those of table, so where both fit, the park's own row counts.
    /// </summary>
    Graphics.DataTable<T> DataRows => dataRows ??= new(table.Concat(own));

    /// <summary>Reads the property. Returns false if there is nothing to change.</summary>
    protected abstract bool GET(T data);
    protected abstract void SET(T data);

    public override bool Knows(int key) => DataRows.Find(key) != null;

    public override void Setting(int key, float lerp, float changeTime)
    {
        if (changeImmediately) changeTime = 0;
        if (!GET(getData)) Warn(changeTime > 0 ? $", lerp({lerp}), time({changeTime})" : lerp > 0 ? $", lerp({lerp})" : "");
        // If the table has no value, the light stays as it is.
        else if (!DataRows.Bring(key, lerp, setData)) Warn("");
        else if (!dataLerp.Active(getData, setData, changeTime)) SET(setData);

        void Warn(string when) => Log.Warning(Graphics.tag, $"{typeof(T).Name.Replace("Data", "")} setting failed! name({Object.Name}), key({key:X8}){when}");
    }

    public override void Changing(float deltaTime)
    {
        if (!dataLerp.isActive) return;
        dataLerp.Update(deltaTime, tmpData);
        SET(tmpData);
    }
}

/// <summary>For properties without values in between. They change when half of the time is over.</summary>
public abstract class TurnSetter<T> : Graphics.EnvSetter where T : Graphics.EnvData<T>, new()
{
    readonly T setData = new();
    Graphics.DataTable<T>? dataRows;
    bool isDue;
    float left;

    [Authored("doesn't wait")] public bool changeImmediately;
    [Authored("by time=, weather=, quality= and period=; the last row that fits counts")] public List<T> table = [];

    protected abstract void Turn(T data);

    Graphics.DataTable<T> DataRows => dataRows ??= new(table);
    public override bool Knows(int key) => DataRows.Find(key) != null;

    public override void Setting(int key, float lerp, float changeTime)
    {
        // A new call replaces a turn that is still waiting. If no row fits, that turn is dropped.
        isDue = DataRows.Bring(key, lerp, setData);
        // With a changeTime of 4, left starts at 2, and steps of 0.5 bring it to 0 at the fourth,
        // which turns.
        left = changeImmediately ? 0 : changeTime / 2;
        if (left <= 0) Changing(0);
    }

    public override void Changing(float deltaTime)
    {
        if (!isDue || (left -= deltaTime) > 0) return;
        // Cleared before Turn, so that one Setting leads to one Turn at most.
        isDue = false;
        Turn(setData);
    }
}
