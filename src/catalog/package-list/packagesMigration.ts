/** The progress of converting a business's older packages. */
export const PACKAGES_MIGRATION_STATUSES = ['pending', 'migrating', 'failed', 'migrated'] as const;
type Status = (typeof PACKAGES_MIGRATION_STATUSES)[number];

/**
 * A failed migration counts as started; a missing status doesn't.
 */
export const isPackagesMigrationStarted = (status?: Status | null) => Boolean(status) && status !== 'pending';

export function readPackagesMigrationStatus(record: unknown) {
  // `Object` turns null and undefined into an empty object, so reading the property can't throw.
  const { packagesMigrationStatus } = Object(record) as { packagesMigrationStatus?: unknown };
  return PACKAGES_MIGRATION_STATUSES.find((status) => status === packagesMigrationStatus);
}
