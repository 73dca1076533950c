using Ballclub.Platform.Content;
using Ballclub.Registry;
using Ballclub.Vell.Model;

namespace Ballclub.Tools.Check;

/// <summary>
/// Everything in a ballpark that changes in the course of the evening has a value for each step of it, in any weather and
/// graphics quality.
/// </summary>
sealed class EveningRule : IRule
{
    public void Check(CheckedContent content)
    {
        foreach (var file in content.Files("Stadiums", "*.tree"))
        {
            // Other mistakes in the ballpark are reported by another rule.
            if (content.Library.Build(file[..^".tree".Length], []) is not { } park) continue;
            if (park.GetBelow<Graphics_EnvSetting>() is { } evening)
                foreach (var setter in park.GetAllBelow<Graphics.EnvSetter>())
                    if (Missing(evening, setter) is { } when && Place(ContentText.Read(file, content.Read(file), []), setter) is { } spot)
                        content.Report(spot.File, spot.Line, spot.Column, $"{setter.GetType().Name} has no row for {when}");
            park.DestroyNow();
        }
    }

    static string? Missing(Graphics_EnvSetting evening, Graphics.EnvSetter setter)
    {
        foreach (var step in evening.timeSteps)
            for (var quality = GraphicQualityType.High; quality < GraphicQualityType.Max; quality++)
                for (var weather = WeatherType.Sunny; weather < WeatherType.Max; weather++)
                    if (!setter.Knows(Graphics.EnvKey.MakeKey((int)quality, (int)weather + 1, step.period, step.timeKey)))
                        return $"time={(Daytime)step.timeKey} weather={weather} quality={quality} period={step.period}";
        return null;
    }

    /// <summary>Null if the setter comes from the evening of all ballparks, which is a file of its own.</summary>
    static Spot? Place(List<Node> nodes, Graphics.EnvSetter setter)
    {
        foreach (var node in nodes)
        {
            var part = node.Name == setter.Object.Name ? node.Parts.Find(p => p.Name == setter.GetType().Name) : null;
            if ((part?.Spot ?? Place(node.Children, setter)) is { } spot) return spot;
        }
        return null;
    }
}
