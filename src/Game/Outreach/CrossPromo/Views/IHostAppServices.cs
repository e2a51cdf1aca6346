namespace Wrenfield.CrossPromoUI;

public interface IHostAppServices
{
    /// <param name="callback">Hears whether a grown-up came through.</param>
    void ShowAgeGate(Action<bool> callback);
}
