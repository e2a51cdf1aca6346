/*
 * Gives addresses to OpenUrlWrapper with a recording opener in place of a real browser, and
 * expects each to be either opened or refused with a complaint.
 */
namespace Game.Tests.Core;

public class OpenUrlTests
{
    sealed class Browser : IUrlOpener
    {
        public string? Opened;
        /// <summary>
        /// AbsoluteUri is the escaped form, which is why the blank in "b c" is expected as %20.
        /// </summary>
        public void Open(Uri address) => Opened = address.AbsoluteUri;
    }

    [Theory]
    [InlineData("https://example.org/privacy/?a=b c", "https://example.org/privacy/?a=b%20c")]
    [InlineData("mailto:help@example.org", "mailto:help@example.org")]
    [InlineData("shop://item/7", "shop://item/7")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("/usr/bin/xterm", null)]
    [InlineData("calculator:", null)]
    [InlineData("www.example.org", null)]
    [InlineData("", null)]
    public void Only_the_web_and_what_a_setting_allows_is_opened(string address, string? opened)
    {
        using var test = new TestApp();
        var browser = new Browser();
        test.App.UrlOpener = browser;
        // Without this setting the shop address would have nothing to allow it; "calculator:" is
        // refused because it is not listed.
        test.App.Settings.Set(OpenUrlWrapper.SchemesSetting, "shop");

        OpenUrlWrapper.OpenURL(address);
        Assert.Equal(opened, browser.Opened);
        Assert.Equal(opened == null, test.Complaints.Any());
    }
}
