namespace Ballclub.Platform.Base;

/// <summary>A value that depends on the content folder. It is created at its first use, and again when the folder has changed.</summary>
public sealed class PerContent<T>(Func<T> make) where T : class
{
    T? value;
    string? folder;

    public T Value
    {
        get
        {
            if (value == null || folder != ContentFolder.Path) (value, folder) = (make(), ContentFolder.Path);
            return value;
        }
    }
}
