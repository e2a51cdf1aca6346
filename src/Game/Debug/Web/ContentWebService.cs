/*
 * Answers GET requests with stored texts, kept as UTF-8 bytes by the base class. HandleRequest
 * cuts the key out of the address, looks it up and writes the bytes with a type chosen by the
 * key's extension. Init of the base class has to run first, as until then no key is found.
 */
using System.Text;

namespace Wrenfield.DebugServer;

/// <summary>Serves texts of the content as files.</summary>
public sealed class ContentWebService : TextAssetDataStore<string, byte[]>, IWebService
{
    public string endpoint = "";

    public string Endpoint => endpoint;

    /// <summary>
    /// The extension is compared in lower case, so "Logo.PNG" gives image/png; an unknown or
    /// missing one gives plain text.
    /// </summary>
    public static string GetMimeType(string key) => Path.GetExtension(key).ToLowerInvariant() switch
    {
        ".css" => "text/css",
        ".js" => "text/javascript",
        ".png" => "image/png",
        ".jpg" or ".jpeg" => "image/jpeg",
        _ => "text/plain",
    };

    public async Task HandleRequest(HttpMethod method, WebServiceContext context, WebServiceRequest request)
    {
        if (method != HttpMethod.Get)
        {
            await HtmlUtilities.WriteUnhandledMethodPage(context, method);
            return;
        }
        // With the endpoint "files", "/files/css/a.css" gives the key "css/a.css".
        string key = WebServiceUtilities.GetPathFromEndpoint(this, request.Url).TrimStart('/');
        if (!TryGetValue(key, out byte[]? file))
        {
            Log.Error($"Could not find content for key '{key}'");
            await HtmlUtilities.WriteErrorPage(context, 404, $"{key} not found!");
            return;
        }
        context.ContentType = GetMimeType(key);
        await context.Output.WriteAsync(file);
    }

    protected override bool IsKeyValid(string key) => !string.IsNullOrEmpty(key);
    protected override byte[] GetStoredValue(string textAsset) => Encoding.UTF8.GetBytes(textAsset);
}
