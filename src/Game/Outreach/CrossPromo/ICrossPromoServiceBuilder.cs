/*
 * Gives the badge and the panel their source of campaigns.
 */
namespace Wrenfield.Crosspromo;

public interface ICrossPromoServiceBuilder
{
    ICrosspromoService BuildCrossPromoService();
}
