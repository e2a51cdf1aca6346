namespace Play.Tests;

/// <summary>A play that fetches from <see cref="WebServer"/>.</summary>
sealed class WebServerFactAttribute : FactAttribute
{
    public WebServerFactAttribute()
    {
        if (OperatingSystem.IsWindows())
        {
            Skip = "nginx is set up for other systems only";
        }
    }
}
