/*
 * Builds pages by replacing marked places in a template and writes them to the output of a request
 * as UTF-8. WriteHtmlPage and WriteErrorPage take their templates from ServerAssetStore, whose
 * Setup has to run before. Without the page template the answer becomes an error page, and without
 * the error template a page built in the code, so something is written either way.
 */
using System.Net;
using System.Text;

namespace Wrenfield.DebugServer;

/// <summary>Fills in pages: "%%%TITLE%%%" is a place for the title.</summary>
public static class HtmlUtilities
{
    public const string TagWrapper = "%%%", TitleTag = "TITLE", ContentTag = "CONTENT";
    public const string NonBreakingSpace = "&nbsp;", FourNonBreakingSpaces = "&nbsp;&nbsp;&nbsp;&nbsp;";

    /// <summary>
    /// Fills every occurrence of the place. Where there is none, it only warns and returns the page
    /// unchanged. The html goes in as it is, so plain text has to be encoded before.
    /// </summary>
    public static string InsertHtml(string source, string tag, string html)
    {
        string place = PlaceOf(tag);
        if (!source.Contains(place, StringComparison.Ordinal))
        {
            Log.Warning($"HtmlUtilities::InsertHtml - there is no '{tag}' in the page");
        }
        return source.Replace(place, html);
    }

    /// <summary>The blanks before a place, to set what comes there just as far in.</summary>
    public static string GetTagIndentation(string source, string tag)
    {
        // For a line of four blanks and then the place, start walks back four steps and the four
        // blanks are returned. A place that is missing (-1) or at the very beginning (0) gives an
        // empty string.
        int end = source.IndexOf(PlaceOf(tag), StringComparison.Ordinal), start = end;
        while (start > 0 && source[start - 1] is ' ' or '\t')
        {
            start--;
        }
        return end <= 0 ? "" : source[start..end];
    }

    public static string CreateLinkHtml(string link, string text, bool isDownload) =>
        $"<a href=\"{link}\"{(isDownload ? " download" : "")}>{text}</a>";

    /// <summary>
    /// The comparison with true covers both a store that was never set up and a missing page. The
    /// content goes in last, so a title mark inside it stays as it is.
    /// </summary>
    public static Task WriteHtmlPage(WebServiceContext context, string title, string content) =>
        ServerAssetStore.Instance?.TryGetValue(ServerAssetStore.Key.TemplatePage, out string? page) == true
            ? Write(context, InsertHtml(InsertHtml(page, TitleTag, title), ContentTag, content))
            : WriteErrorPage(context, 500, "Could not load template page asset");

    /// <param name="errorMessage">A text; it may hold whatever somebody wrote into the address.</param>
    public static Task WriteErrorPage(WebServiceContext context, int statusCode, string errorMessage)
    {
        context.StatusCode = statusCode;
        // The cast gives the status its name, as in "404 - NotFound"; a number without a name is
        // printed twice.
        string status = $"{statusCode} - {(HttpStatusCode)statusCode}", message = WebUtility.HtmlEncode(errorMessage);
        // The fallback needs no template, so a failure here can't lead to another error page.
        return Write(context, ServerAssetStore.Instance?.TryGetValue(ServerAssetStore.Key.ErrorPage, out string? page) == true
            ? InsertHtml(InsertHtml(page, "ERROR_CODE", status), "ERROR_MESSAGE", message)
            : $"<!DOCTYPE html><html><body><h1>Error in {nameof(ServerAssetStore)} fetching error page source!</h1><h2>Original error:</h2><p>{status}</p><p>{message}</p></body></html>");
    }

    public static Task WriteUnhandledMethodPage(WebServiceContext context, HttpMethod method) =>
        WriteErrorPage(context, 400, $"Unhandled HttpMethod: {method}");

    static string PlaceOf(string tag) => TagWrapper + tag + TagWrapper;

    static async Task Write(WebServiceContext context, string page) => await context.Output.WriteAsync(Encoding.UTF8.GetBytes(page));
}
