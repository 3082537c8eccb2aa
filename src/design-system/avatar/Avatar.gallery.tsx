/*
 * Shows the avatar in each of its sizes, with the different things it can contain, and in its
 * states.
 */
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Avatar } from './Avatar.tsx';

const SIZES = ['2xs', 'xs', 's', 'm', 'l', 'xl', '2xl', '3xl', '4xl', '5xl'] as const;
/**
 * The colours contain "#", which would start the URL's fragment and cut the picture off if it
 * weren't encoded.
 */
const PHOTO = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80"><path fill="#e7c9b0" d="M0 0h80v80H0z"/><circle cx="40" cy="32" r="15" fill="#8a5a3c"/><path fill="#3b3b58" d="M10 80a30 28 0 0 1 60 0z"/></svg>',
)}`;

/**
 * The source "data:,no picture" is plain text, so it fails to load as an image and the initials
 * stay visible. The Arabic name shows the right-to-left case, and the avatar without a name falls
 * back to an icon.
 */
export default {
  Sizes: () => (
    <Flex gap="150" alignItems="center" wrap="wrap">
      {SIZES.map((size) => (
        <Avatar key={size} size={size} firstName="Helen" lastName="Marsh" color="coral" />
      ))}
    </Flex>
  ),
  'Photo, no photo yet, no name': () => (
    <Flex gap="150" alignItems="center">
      <Avatar firstName="Elif" lastName="Kaya" src={PHOTO} />
      <Avatar firstName="Elif" lastName="Kaya" src="data:,no picture" color="amber" />
      <Avatar firstName="سارة" lastName="علي" color="teal" />
      <Avatar variant="neutral" />
      <Avatar variant="accentBackground" icon={StorefrontIcon} />
    </Flex>
  ),
  // The lavender background makes the ring visible, since the ring has the page's colour.
  States: () => (
    <Flex gap="200" alignItems="center" padding="150" css={{ background: 'custom.lavender.100' }}>
      <Avatar firstName="Joana" lastName="Costa" onAction={() => {}} />
      <Avatar firstName="Joana" lastName="Costa" onAction={() => {}} forceHover />
      <Avatar firstName="Joana" lastName="Costa" hasRing />
      <Avatar firstName="Joana" lastName="Costa" isSelected onAction={() => {}} />
      <Avatar firstName="Joana" lastName="Costa" src={PHOTO} onAction={() => {}} forceHover />
    </Flex>
  ),
};
