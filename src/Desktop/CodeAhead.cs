using System.Reflection;
using System.Runtime.CompilerServices;
using Ballclub.Net;
using Ballclub.Platform.Host;

namespace Ballclub.Desktop;

/// <summary>
/// Compiles the game's methods on another thread. The runtime compiles each method when it is first called, so the first ball in
/// play or the first look at a screen would stop the picture for up to 0.1 s.
/// </summary>
static class CodeAhead
{
    const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>A class of each project, in the order in which the start needs them.</summary>
    static readonly Type[] projects = [typeof(GameHost), typeof(GameStart), typeof(ResultCode), typeof(TheMatch), typeof(GameWindow)];

    /// <summary>This takes about a second. It runs none of the code, not even the initialisers of static fields.</summary>
    public static Task CompileLater() => Task.Run(static () =>
    {
        foreach (var project in projects)
            foreach (var type in project.Assembly.GetTypes())
                if (!type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate)))
                    foreach (var method in (MethodBase[])[.. type.GetConstructors(All), .. type.GetMethods(All)])
                        if (!method.ContainsGenericParameters && (method.Attributes & (MethodAttributes.Abstract | MethodAttributes.PinvokeImpl)) == 0)
                            RuntimeHelpers.PrepareMethod(method.MethodHandle);
    });
}
