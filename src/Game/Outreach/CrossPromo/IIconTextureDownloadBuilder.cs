/*
 * Gives the views the service that fetches the products' icons.
 */
namespace Wrenfield.Crosspromo;

public interface IIconTextureDownloadBuilder
{
    IIconTextureDownloadService<IProduct> BuildIconDownloadService();
}
