using Morvane.Game.App.Accounts;

namespace Morvane.Game.App.Opponents;

/// <summary>Hands out names and faces: the player's own, and those of the others in tournaments and jackpot banners.</summary>
public sealed class OponentsHelper : Component {
  public const string DEFAULT_PLAYER_NAME = "PLAYER";

  /// <summary>All true names, those of women too; and the anonymous ones.</summary>
  private readonly List<TrueNameDefinition> m_MaleNames = [], m_FakeNames = [];
  private string playerName = DEFAULT_PLAYER_NAME;
  private Picture? playerIcon;

  /// <summary>For those who have no face of their own.</summary>
  public Picture[] DefaultIcons = [];

  public static OponentsHelper Instance { get; private set; }

  private static bool IsTrueName(string name) => !name.Contains("Anonymous", StringComparison.Ordinal);

  /// <summary>No true name comes twice before all have had their turn.</summary>
  public string GetRandomName(float trueNameProbability) {
    bool isTrue = Randomizer.Value() < trueNameProbability && m_MaleNames.Count > 0;
    var drawn = isTrue ? GetTrueRandomName()
      : m_FakeNames.Find(fake => !fake.isUsed) ?? FakeNamed(OpponentsConfig.AnonymousName(Randomizer.Range(1, 9999)));
    drawn.isUsed = true;
    return drawn.name;
  }

  public string GetPlayerName() {
    RefreshPlayerData();
    return playerName;
  }

  /// <summary>Shows the face that belongs to a name. A true name that isn't known leaves the image as it is.</summary>
  public void GetPlayerIcon(string targetName, Image targetImage) {
    Picture? icon = targetName == GetPlayerName() ? playerIcon
      : IsTrueName(targetName) ? m_MaleNames.Find(known => known.name == targetName)?.icon
      : FakeNamed(targetName).icon;
    if (icon is not null) targetImage.Picture = icon;
  }

  public Picture GetRandomDefaultIcon() => DefaultIcons[Randomizer.Range(0, DefaultIcons.Length)];

  public void RefreshPlayerData() {
    var account = SocialLoginScript.Instance;
    playerName = account.LoggedIn ? $"{account.FirstName} {account.LastName}" : DEFAULT_PLAYER_NAME;
    playerIcon = (account.LoggedIn ? account.ProfilePictureSprite : null) ?? playerIcon ?? GetRandomDefaultIcon();
  }

  public void RenewNames() => m_MaleNames.ForEach(known => known.isUsed = false);

  protected override void OnCreate() {
    if (Instance != null) return;
    Instance = this;
    SocialLoginScript.Instance.SignalSocialProfileChanged.Add(OnProfileChanged);
    foreach (var opponent in OpponentsConfig.Load().Opponents)
      (IsTrueName(opponent.Name) ? m_MaleNames : m_FakeNames).Add(new(opponent.Name, opponent.ProfilePicture));
  }

  /// <summary>Whoever has logged out takes his face with him.</summary>
  private void OnProfileChanged() {
    if (!SocialLoginScript.Instance.LoggedIn && !DefaultIcons.Contains(playerIcon)) playerIcon = null;
    RefreshPlayerData();
  }

  private TrueNameDefinition GetTrueRandomName() {
    if (m_MaleNames.TrueForAll(known => known.isUsed)) RenewNames();
    var candidates = m_MaleNames.FindAll(known => !known.isUsed);
    return candidates[Randomizer.Range(0, candidates.Count)];
  }

  /// <summary>Each name is noted once, so the list ends with the names that can be made up.</summary>
  private TrueNameDefinition FakeNamed(string name) {
    if (m_FakeNames.Find(fake => fake.name == name) is { } known) return known;
    m_FakeNames.Add(new(name, GetRandomDefaultIcon()) { isUsed = true });
    return m_FakeNames[^1];
  }

  private sealed class TrueNameDefinition(string name, Picture? icon) {
    public readonly string name = name;
    public readonly Picture? icon = icon;
    public bool isUsed;
  }
}
