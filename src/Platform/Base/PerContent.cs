namespace Ballclub.Platform.Base;

/// <summary>Something that reads the content folder, made at the first need and made anew for another folder.</summary>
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
