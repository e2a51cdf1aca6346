namespace Wrenfield.Crosspromo;

/// <summary>Another program of the maker's.</summary>
public interface IProduct : IRemoteIconSet
{
    string Name { get; }

    /// <summary>Its id in the store.</summary>
    string BundleId { get; }
    bool InPreorder { get; }
    bool HasPromotionalOffer { get; }
    int Priority { get; }
    string Url { get; }

    /// <summary>Where it leads while it is on sale.</summary>
    string PromotionalUrl { get; }
}
