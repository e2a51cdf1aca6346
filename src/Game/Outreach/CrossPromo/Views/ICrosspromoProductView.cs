using Wrenfield.Crosspromo;
using Wrenfield.RemoteServicesToolkit;

namespace Wrenfield.CrossPromoUI;

public interface ICrosspromoProductView
{
    void Init(IProduct product, IIconTextureDownloadService<IProduct> iconTextureDownloadService);
    void OpenProductLink();
}
