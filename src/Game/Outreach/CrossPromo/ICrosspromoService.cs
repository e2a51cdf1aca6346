/*
 * Starts a request for the campaign, which the caller steps until it's there.
 */
namespace Wrenfield.Crosspromo;

public interface ICrosspromoService
{
    ICampaignRequest GetCampaign();
}
