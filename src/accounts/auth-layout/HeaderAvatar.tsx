/*
 * Draws a round avatar of size 88 from an optional image address.
 */
import { LegacyAvatar } from '#src/shared-ui/legacy-basics/LegacyAvatar.tsx';

export const HeaderAvatar = ({ avatarUrl }: { avatarUrl?: string }) => (
  <LegacyAvatar shape="round" size="88" url={avatarUrl} qaType="header-avatar" />
);
