/*
 * Opens a watched match and a toast in one host, starts a second host, and then searches the
 * static fields of the game for a way back to the first host, its world or its match. Holders does
 * the search by reflection: Find goes through the types and their static fields, and Path follows
 * the references from each value. A failure lists the fields that still hold something, with the
 * path to it.
 */
using System.Reflection;
using Ballclub.Match;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

/// <summary>
/// Tools and tests create several hosts in the same process, one after the other. Nothing of the first one must be visible to the second.
/// </summary>
public sealed class SecondHostTests : GameTest
{
    [Fact]
    public void Nothing_of_one_host_remains_in_the_next()
    {
        // The first host has to be well in use, with a match running and a toast open, or there
        // would be little for static fields to hold on to.
        new LocalMatch { isWatched = true }.Open();
        Assert.True(host.StepUntil(static () => TheMatch.gameMgr?.GetGameState() >= GameStateType.PitcherAdmission, 60));
        ToastUI.Active("still open");
        // Kept in a local variable, because the search needs the object itself after the second
        // host has started.
        var match = TheMatch.gameMgr!;

        GameStart.Into(new HeadlessHost(), new StartOptions());
        var held = new Holders([host.World, host, match]).Find();
        Assert.True(held.Count == 0, $"Forget these in {nameof(GameContent)} or {nameof(GameStart)}:\n{string.Join("\n", held)}");
        Assert.False(AppData.isValid);
        Assert.Null(AppScene.scene);
        Assert.Equal(SceneType.None, AppScene.sceneType);
    }

    /// <summary>Finds static fields through which these objects can still be reached.</summary>
    sealed class Holders(object[] wanted)
    {
        /// <summary>
        /// Compares by identity, so that circular references end. It is shared by all searches of
        /// one Find: an object that was already searched isn't entered again, so a second field
        /// that leads through it may go unreported until the first is cleared.
        /// </summary>
        readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        readonly Dictionary<Type, FieldInfo[]> fields = [];

        public List<string> Find()
        {
            var found = new List<string>();
            // The assembly of the tests is left out, since the tests may hold their own hosts.
            foreach (var type in AppDomain.CurrentDomain.GetAssemblies().Where(static a => a.GetName().Name!.StartsWith("Ballclub.") && a != typeof(Holders).Assembly).SelectMany(static a => a.GetTypes()))
            {
                // Static fields of an open generic type have no value that could be read.
                if (type.ContainsGenericParameters) continue;
                // Each class that derives from a generic one has its own copy of the static fields there.
                for (var t = type; t != null && (t == type || t.IsGenericType); t = t.BaseType)
                    foreach (var field in t.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                        if (!field.IsLiteral && !IsPlain(field.FieldType) && field.GetValue(null) is { } value && Path(value) is { } path)
                            found.Add($"{type.Name}.{field.Name}{path}");
            }
            return found;
        }

        /// <summary>Searches breadth-first, so that the path is short.</summary>
        string? Path(object root)
        {
            // The path names the fields on the way, with [] for an element of an array. If a
            // static field a holds an array, and field b of an element holds the host, Find
            // reports it as a[].b after the name of the type.
            var queue = new Queue<(object, string)>([(root, "")]);
            while (queue.TryDequeue(out var next))
            {
                var (value, path) = next;
                if (wanted.Contains(value)) return path;
                var type = value.GetType();
                // This type drops destroyed objects by itself.
                if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Kept<>)) continue;
                // Structs aren't remembered in seen: each read boxes a new copy, which would never
                // be found there again.
                if (type.IsPrimitive || value is string or Pointer or MemberInfo or Assembly or Thread || !type.IsValueType && !seen.Add(value)) continue;
                if (value is Array array)
                {
                    if (!IsPlain(type.GetElementType()!))
                        foreach (var one in array)
                            if (one != null) queue.Enqueue((one, $"{path}[]"));
                    continue;
                }
                foreach (var field in FieldsOf(type))
                    if (field.GetValue(value) is { } one) queue.Enqueue((one, $"{path}.{field.Name}"));
            }
            return null;
        }

        /// <summary>
        /// Goes up through the base types one by one, because reflection doesn't return the private
        /// fields of a base class with those of the derived one. The result is kept for each type,
        /// as many objects share one.
        /// </summary>
        FieldInfo[] FieldsOf(Type type)
        {
            if (fields.TryGetValue(type, out var known)) return known;
            var all = new List<FieldInfo>();
            for (var t = type; t != null; t = t.BaseType)
                all.AddRange(t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Where(static f => !IsPlain(f.FieldType)));
            return fields[type] = [.. all];
        }

        static bool IsPlain(Type type) => type.IsPrimitive || type.IsEnum || type.IsPointer || type.IsByRefLike || type == typeof(string) || type == typeof(decimal);
    }
}
