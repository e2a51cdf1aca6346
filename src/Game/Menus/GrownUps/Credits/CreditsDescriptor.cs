namespace Orvane.Menus;

/// <summary>Who and what has its part in the program.</summary>
public sealed class CreditsDescriptor
{
    public List<CreditsSection> Sections = [];

    public sealed class CreditsSection
    {
        [IsLocalisationKey]
        public string Title = "";
        public List<CreditsRole> Roles = [];
    }

    public sealed class CreditsRole
    {
        [IsLocalisationKey]
        public string Description = "";

        /// <summary>The same in every language.</summary>
        public string Names = "";
        public Texture? Sign;
    }
}
