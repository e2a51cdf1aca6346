namespace Wrenfield.Core;

/// <summary>Should the family be asked to update?</summary>
public interface IAppStoreVersionService
{
    bool NeedsUpdate();
}
