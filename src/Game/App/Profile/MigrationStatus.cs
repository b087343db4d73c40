namespace Morvane.Game.App.Profile;

/// <summary>How far a profile has come on its way to the present layout.</summary>
public enum MigrationStatus {
  NonDecided = 0,
  CanMigrate = 1,
  CanNotMigrate = 2,
  MigrationInProgress = 3,
  Migrated = 4,
}
