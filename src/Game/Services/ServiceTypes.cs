/*
 * Registers the service types by which content can name them, and a reader that decodes
 * "AppRemoteConfig" files as UTF-8 before parsing them.
 */
using System.Text;

namespace Orvane.Services;

/// <summary>What content may name of the services.</summary>
public static class ServiceTypes
{
    public static TypeRegistry AddServices(this TypeRegistry types) => types
        .Add<InAppReviewConfiguration>()
        .Add<InAppReviewController>()
        .Add<OrvaneOnBoardingController>()
        .AddText("AppRemoteConfig", file => RemoteConfigText.Parse(Encoding.UTF8.GetString(file)));
}
