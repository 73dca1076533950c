using System.Reflection;
using Ballclub.Match;
using Xunit.v3;

[assembly: Ballclub.Tests.Umpired]

namespace Ballclub.Tests;

/// <summary>A test fails when a match that it has played breaks a rule, whatever else the test is about.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class UmpiredAttribute : BeforeAfterTestAttribute
{
    static readonly List<string> faults = [];

    static UmpiredAttribute() => MatchWatch.Spoken += faults.Add;

    public override void Before(MethodInfo method, IXunitTest test) => faults.Clear();

    public override void After(MethodInfo method, IXunitTest test)
    {
        var allowed = method.GetCustomAttribute<BreaksRulesAttribute>();
        // Assert.Empty and Assert.Equal would shorten the faults; as a message they are shown in full.
        string said = string.Join('\n', faults.Where(fault => allowed == null || !fault.Contains(allowed.By)).Take(3));
        Assert.True(said == "", said);
    }
}

/// <summary>For a test that puts a match into a state which no play leads to. Faults that contain this text are expected then.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class BreaksRulesAttribute(string by) : Attribute
{
    public string By => by;
}
