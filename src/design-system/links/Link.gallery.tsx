/*
 * Shows Link and LinkButton where they are used: inside a sentence, beside a form field, and
 * standing alone. The stories cover both variants of Link, icons, disabled states and destinations
 * inside and outside the application.
 */
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { OpenInNewIcon } from '#src/design-icons/OpenInNewIcon.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Link } from './Link.tsx';
import { LinkButton } from './LinkButton.tsx';

/**
 * The links in the sentence pass no font, so they keep the type style of the text around them and
 * only add their weight and colour.
 */
export default {
  'In a sentence': () => (
    <Text>
      Deposits follow your <Link text="payment policy" linkTo="/dev/gallery/link?tab=1#x" />. Read{' '}
      <Link text="how deposits work" variant="quiet" isExternal linkTo="https://help.example/deposits" /> or{' '}
      <Link text="write to us" variant="quiet" isExternal linkTo="mailto:help@help.example" />.
    </Text>
  ),
  'Beside a half-filled form': () => (
    <Flex gap="200" alignItems="center">
      <TextField label="Note" isLabelHidden placeholder="Note" size="small" />
      <Link text="Appointments" linkTo="/dev/gallery/button" isDisabled />
    </Flex>
  ),
  // The links with a font bring their own type style, since there is no sentence to take it from.
  // The empty onAction handlers stand for an action, so these buttons can be pressed without any
  // effect. In this row LinkButton appears with a destination as well as with an action.
  Alone: () => (
    <Flex gap="300" alignItems="center" wrap="wrap">
      <Link text="Open report" font="link-s-medium" linkTo="/dev/gallery/link" />
      <Link
        text="Online profile"
        font="link-s-medium"
        icon={OpenInNewIcon}
        isExternal
        linkTo="https://salon.example"
      />
      <Link text="Not yet" isDisabled linkTo="/dev/gallery/button" />
      <LinkButton size="s" onAction={() => {}}>
        Load more
      </LinkButton>
      <LinkButton icon={ArrowRightIcon} linkTo="/dev/gallery/button">
        See all clients
      </LinkButton>
      <LinkButton isDisabled onAction={() => {}}>
        Load more
      </LinkButton>
    </Flex>
  ),
};
