/*
 * Lets the panel fill a tile without knowing its class.
 */
namespace Wrenfield.CrossPromoUI;

public interface ICrosspromoProductView
{
    void Init(IProduct product, IIconTextureDownloadService<IProduct> iconTextureDownloadService);
    void OpenProductLink();
}
