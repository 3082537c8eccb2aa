/*
 * Presents the personal profile with three points, a row of avatars and up to two buttons,
 * arranged in one of two ways. The button elements are built once: on a wide screen they stand in
 * the body under the list, followed by the avatars, and otherwise they fill the layout's own
 * button slots. Continuing hands the profile route to the caller's onPrimaryAction.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import type { AnnouncementProps } from '#src/core/notices/announcementRegistry.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { ImageIcon } from '#src/design-icons/ImageIcon.tsx';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { css, keyframes } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/engagement/texts.ts';
import { FeatureAnnouncementLayout } from '#src/shared-ui/announcements/FeatureAnnouncementLayout.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const list = css({
  display: 'grid',
  gap: '200',
  margin: '[16px 0 0]',
  padding: '0',
  listStyle: 'none',
});
/**
 * The zero minimum lets the text column shrink below its longest word. A plain 1fr would not go
 * under that width, and a long word could push the row out of the modal.
 */
const item = css({ display: 'grid', gridTemplateColumns: '[24px minmax(0, 1fr)]', gap: '150' });

/**
 * Names no end state, so the browser animates towards the element's own opacity and scale.
 */
const zoom = keyframes({ from: { opacity: '[0]', scale: '0.6' } });
const strip = css({ display: 'flex', justifyContent: 'center', gap: '100', paddingBlock: '200' });
/**
 * The fill mode keeps a face at the invisible start during its delay. Without it, the later faces
 * would show, vanish and then zoom in.
 */
const face = css({ animation: `${zoom} 0.4s ease-out both` });

/**
 * Each entry is a first and a last name with one space between them. The strip splits there and
 * would drop a third word. The names are React keys too, so they must differ.
 */
const FACES = [
  'Mia Lowe',
  'Ada Finn',
  'Noor Aziz',
  'Leo Marsh',
  'Ivy Stone',
  'Sam Reyes',
  'Kai Holt',
  'Una Berg',
];

/**
 * Each face starts 60 ms after the one before it. The eighth, at place 7, waits 420 ms and ends
 * its 0.4 s zoom at 820 ms.
 */
export const ProfileAvatarStrip = () => (
  <div className={strip}>
    {FACES.map((name, place) => (
      <span key={name} className={face} style={{ animationDelay: `${place * 60}ms` }}>
        <Avatar size="m" alt={__('avatar')} firstName={name.split(' ')[0]} lastName={name.split(' ')[1]} />
      </span>
    ))}
  </div>
);

/** Explains what a profile of one's own is for. */
export default function ProfileAnnouncementModal({ onClose, onPrimaryAction }: AnnouncementProps) {
  // Two separate questions: isWide decides where the buttons stand, isFull how wide they are. A
  // screen may be neither wide nor mobile and then has normal buttons in the layout's slots.
  const isWide = useIsAboveBreakpoint('laptop');
  const isFull = useIsMobile();
  const goOn = (
    <Button size="l" isFull={isFull} onAction={() => onPrimaryAction(ACCOUNT_ROUTES.PROFESSIONAL_PROFILE)}>
      {__('Continue')}
    </Button>
  );
  // Without a help link this holds the falsy link value, for which React draws nothing, and
  // Continue stands alone.
  const readOn = HELP_CENTER_LINKS.PROFESSIONAL_PROFILES && (
    <Button
      variant="secondary"
      size="l"
      isFull={isFull}
      linkTo={HELP_CENTER_LINKS.PROFESSIONAL_PROFILES}
      isExternal
    >
      {__('Learn more')}
    </Button>
  );
  // The const assertion keeps each pair a tuple, so that destructuring gives a component and a
  // string; in a plain array either part could be either type. The translated text is also the
  // list key, so no two points may read the same.
  const points = [
    [
      SparkleIcon,
      __(
        'Highlight your personal brand and expertise with a professional profile that evolves with your career',
      ),
    ],
    [ImageIcon, __('Share your best work with portfolio images')],
    [
      UsersIcon,
      __('Attract new clients by using your profile to highlight your unique expertise and skillset'),
    ],
  ] as const;

  // On a wide screen both slots receive false, which keeps the buttons from appearing twice.
  return (
    <FeatureAnnouncementLayout
      title={__('Showcase your talent and stand out with your own Quorvel profile')}
      backdropGradientVariant="purple"
      mobileImage={<ProfileAvatarStrip />}
      primaryButton={!isWide && goOn}
      secondaryButton={!isWide && readOn}
      onClose={onClose}
    >
      <ul className={list}>
        {points.map(([PointIcon, text]) => (
          <li key={text} className={item}>
            <PointIcon size="m" color="accent" />
            <Text>{text}</Text>
          </li>
        ))}
      </ul>
      {isWide && (
        <>
          <ButtonGroup css={{ marginBlockStart: '300' }}>
            {goOn}
            {readOn}
          </ButtonGroup>
          <ProfileAvatarStrip />
        </>
      )}
    </FeatureAnnouncementLayout>
  );
}
