/*
 * Draws the package icon on the gradient that `packageThemeOf` gives for the theme, which may be
 * null or left out.
 */
import { PackageIcon } from '#src/design-icons/PackageIcon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { packageThemeOf } from './packageThemes.ts';

export const PackageThumbnail = ({
  theme,
  size = 'xl',
}: {
  theme?: string | null;
  size?: 'm' | 'xl' | '2xl';
}) => <IconThumbnail icon={PackageIcon} size={size} gradientBackground={packageThemeOf(theme).gradient} />;
