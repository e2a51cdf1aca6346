/*
 * Runs nginx as a child process that serves one folder on a free loopback port. The constructor
 * writes the configuration, starts the process and returns once the port accepts connections, so
 * Address can be used at once. Questions reads back the requests from the access log, and Dispose
 * ends the process.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Play.Tests;

/// <summary>nginx with a folder of its own, for this machine alone. ./test installs it.</summary>
sealed class WebServer : IDisposable
{
    /// <summary>
    /// The first path that exists, or null if none does, which the constructor reports.
    /// </summary>
    static readonly string? Program =
        Array.Find(["/usr/sbin/nginx", "/usr/bin/nginx", "/opt/homebrew/bin/nginx", "/usr/local/bin/nginx"], File.Exists);

    readonly Process process;
    /// <summary>
    /// Questions cuts each line at its quotes: "GET /fox.png HTTP/1.1" becomes "GET /fox.png".
    /// </summary>
    readonly string access;

    /// <param name="folder">What it serves. Its own files lie beside that.</param>
    /// <param name="log">Where its own files lie instead.</param>
    /// <param name="kilobytesPerSecond">For each transfer; 0 for as many as it can.</param>
    public WebServer(string folder, string? log = null, int kilobytesPerSecond = 0)
    {
        Assert.True(Program != null, "these tests need nginx (on Debian: sudo apt-get install nginx-light)");
        int port = FreePort();
        // Beside the served folder, not in it: "/tmp/site" gets "/tmp/site.server".
        string own = log ?? folder + ".server";
        access = Path.Combine(own, "access");
        Directory.CreateDirectory(own);
        // Without daemon and master process, nginx stays the very process started below, which
        // HasExited and Kill rely on. A limit_rate of 0k means no limit.
        File.WriteAllText(Path.Combine(own, "nginx.conf"), $$"""
            daemon off; master_process off; pid {{own}}/pid; error_log {{own}}/errors;
            events { }
            http {
                access_log {{own}}/access;
                client_body_temp_path {{own}}; proxy_temp_path {{own}}; fastcgi_temp_path {{own}}; uwsgi_temp_path {{own}}; scgi_temp_path {{own}};
                server { listen 127.0.0.1:{{port}}; root {{folder}}; limit_rate {{kilobytesPerSecond}}k; }
            }
            """);
        process = Process.Start(new ProcessStartInfo(Program, ["-p", own, "-c", Path.Combine(own, "nginx.conf")]) { RedirectStandardError = true })!;
        Address = $"http://127.0.0.1:{port}/";
        // Ends on the first accepted connection or when nginx gives up, for example over a bad
        // configuration; the assertion below tells the two apart.
        while (!process.HasExited && !Answers(port))
        {
            Thread.Sleep(20);
        }
        Assert.False(process.HasExited, "nginx did not start");
    }

    public string Address { get; }

    /// <summary>All so far, as "GET /fox.png".</summary>
    public string[] Questions() => [.. File.ReadLines(access).Select(line => line.Split('"')[1].Split(" HTTP")[0])];

    public void Dispose()
    {
        process.Kill();
        // Kill only asks for the end; waiting makes sure that nginx is gone before Dispose
        // returns.
        process.WaitForExit();
        process.Dispose();
    }

    static bool Answers(int port)
    {
        try
        {
            using var client = new TcpClient("127.0.0.1", port);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    /// <summary>
    /// Port 0 lets the system choose a free one. The listener closes on return, which leaves the
    /// port for nginx to bind.
    /// </summary>
    static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
