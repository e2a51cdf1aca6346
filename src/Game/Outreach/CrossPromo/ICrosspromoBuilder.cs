namespace Wrenfield.Crosspromo;

public interface ICrosspromoBuilder : ICrossPromoServiceBuilder, IIconTextureDownloadBuilder
{
    /// <summary>Every view calls it before it asks for anything.</summary>
    void Init();
}
