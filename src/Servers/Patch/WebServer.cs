using System.Net;
using Ballclub.Publishing;
using Ballclub.Servers.Publisher;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;

namespace Ballclub.Servers.Patch;

/// <summary>The HTTP server for the patch files and the publisher's services.</summary>
public sealed class WebServer : IDisposable
{
    readonly WebApplication app;

    public WebServer(IPEndPoint address, PatchHost patches, PublisherService publisher, Func<string?, Notice?> newsOfClubs)
    {
        // The usual builders watch folders for settings, which fails if other programs of the user already watch many. They also
        // take settings from environment variables of other web servers.
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory });
        builder.Services.AddRoutingCore();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(o =>
        {
            o.AddServerHeader = false;
            o.Limits.MaxRequestBodySize = 64 * 1024;
            o.Listen(address);
        });
        builder.Services.ConfigureHttpJsonOptions(o =>
        {
            // A question with missing fields is answered with status 400, and never reaches a service.
            o.SerializerOptions.RespectNullableAnnotations = true;
            o.SerializerOptions.RespectRequiredConstructorParameters = true;
        });
        app = builder.Build();
        patches.Map(app);

        var services = app.MapGroup("/publisher");
        services.MapPost("/login", (LoginQuestion q) => publisher.Login(q));
        services.MapPost("/logout", (MemberQuestion q) => publisher.Logout(q));
        services.MapPost("/links", (MemberQuestion q) => publisher.Links(q));
        services.MapPost("/link", (LinkQuestion q) => publisher.Link(q));
        services.MapPost("/unlink", (LinkQuestion q) => publisher.DeleteLink(q));
        services.MapPost("/push", (PushQuestion q) => publisher.SetPush(q));
        services.MapPost("/character", (CharacterQuestion q) => publisher.SetCharacter(q));
        services.MapPost("/buy", (BuyQuestion q) => publisher.Buy(q));
        services.MapPost("/coupon", (CouponQuestion q) => publisher.UseCoupon(q));
        services.MapGet("/items", () => publisher.Items);
        services.MapGet("/config", () => publisher.Orders.Config ?? []);
        services.MapGet("/notice", (string? lang) => (newsOfClubs(lang) ?? Pages.FindNotice(lang)) is { } notice ? Results.Json(notice) : Results.NotFound());
        services.MapGet("/notice/clubs", (string? lang) => newsOfClubs(lang) ?? new Notice("", "", ""));
        services.MapGet("/page/{name}", (string name, string? lang) => Pages.Find(name, lang) is { } page ? Results.Content(page, "text/html; charset=utf-8") : Results.NotFound());

        Wait(() => app.StartAsync());
        string url = app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();
        Address = new Uri(url);
    }

    /// <summary>The address with the actual port.</summary>
    public Uri Address { get; }

    public void Dispose()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        Wait(() => app.StopAsync(patience.Token));
        Wait(() => app.DisposeAsync().AsTask());
    }

    /// <summary>
    /// Runs the work on a thread of the pool. Waiting on the caller's own thread could block for ever, if the web server needs that thread.
    /// </summary>
    static void Wait(Func<Task> work) => Task.Run(work).GetAwaiter().GetResult();
}
