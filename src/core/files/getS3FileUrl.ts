/*
 * Puts the configured storage root before a path; without a root, "/a.png" remains.
 */
import { settings } from '#src/core/startup/settings.ts';

export const getS3FileUrl = ({ remotePath }: { remotePath: string }) =>
  `${settings.AWS_S3_ROOT ?? ''}/${remotePath}`;
