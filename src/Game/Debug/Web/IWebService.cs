namespace Wrenfield.DebugServer;

/// <summary>What a browser may ask. The numbers can be added up.</summary>
[Flags]
public enum HttpMethod { Get = 1, Post = 2, Put = 4, Delete = 8, Head = 16, Patch = 32, Options = 64 }

/// <summary>Answers all requests below one word of the address.</summary>
public interface IWebService
{
    string Endpoint { get; }
    Task HandleRequest(HttpMethod method, WebServiceContext context, WebServiceRequest request);
}

/// <summary>One that a page lists.</summary>
public interface IUserFacingWebService : IWebService
{
    string Name { get; }
    int Priority { get; }
    string Description { get; }
}

public sealed record WebServiceRequest(Uri Url);

/// <summary>The answer to one request.</summary>
public sealed class WebServiceContext
{
    public int StatusCode { get; set; } = 200;
    public string ContentType { get; set; } = "text/html; charset=utf-8";
    public Stream Output { get; init; } = new MemoryStream();
}
