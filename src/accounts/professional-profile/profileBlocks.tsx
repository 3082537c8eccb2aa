/*
 * Draws a professional profile from one `ProfileSummary`: a header that identifies the person, and
 * titled sections for the details they entered. `aboutBlocks` pairs each wizard step with a title
 * and its content, and the content is falsy when the detail is empty. `FilledAboutBlocks` drops
 * those entries and wraps the others in `ProfileBlock`, while a caller that also needs the empty
 * ones can use `aboutBlocks` directly. The components keep no state, so what they show depends on
 * their props alone.
 */
import type { ReactNode } from 'react';
import { __, n__ } from '#src/accounts/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { SealCheckFilledIcon } from '#src/design-icons/SealCheckFilledIcon.tsx';
import { StarFilledIcon } from '#src/design-icons/StarFilledIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { isSafeLink } from '#src/localisation/texts/isSafeLink.ts';
import type { ProfileSummary } from './profile.ts';
import { SOCIAL_NETWORKS } from './socialNetworks.ts';

/**
 * Shared by the row with the name, the list of interests and the social links, so a change here
 * shows in all three.
 */
const wrapping = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '100' });
/**
 * The nested rule reaches direct `span` children only. A fact wrapped in another element would
 * lose the alignment of its icon and text.
 */
const facts = css({
  display: 'flex',
  flexWrap: 'wrap',
  columnGap: '200',
  textStyle: 'body.s.regular',
  color: 'foreground.neutralFaded',
  '& > span': { display: 'flex', alignItems: 'center', gap: '50' },
});
/**
 * Styles one interest as a rounded label; the space between labels comes from `wrapping` on the
 * list.
 */
const interest = css({
  paddingInline: '150',
  paddingBlock: '50',
  borderRadius: 'm',
  background: 'background.neutralFaded',
  textStyle: 'body.s.regular',
});

/**
 * Derives the two names that `Avatar` takes from a single display name, so callers don't have to
 * split it themselves.
 */
export function ProfileAvatar({
  name,
  src,
  size = '4xl',
}: {
  name: string;
  /**
   * May be absent, as for a profile without an avatar; the names are passed on either way.
   */
  src?: string;
  size?: '4xl' | '5xl';
}) {
  // Takes the first and last words and ignores those between: 'Ana Maria Lopez' gives 'Ana' and
  // 'Lopez'. With a single word `others` is empty, so `at(-1)` yields `undefined` and no last name
  // is passed.
  const [firstName, ...others] = name.split(' ');
  return <Avatar size={size} firstName={firstName} lastName={others.at(-1)} src={src} />;
}

/** Picture, name, headline, and the facts that clients look for. */
export function ProfileIdentity({ profile }: { profile: ProfileSummary }) {
  // The optional parts are tested in two ways. The rating is tested by its type, so a rating of 0
  // is still shown, while an empty headline, locality or date leaves its element out. The number
  // of reviews chooses between singular and plural: a rating of 5 with one review reads "5.0 (1
  // review)" in English.
  const { displayName, headline, rating, reviewCount, locality, memberSince } = profile;
  return (
    <Flex alignItems="center" gap="250">
      <ProfileAvatar name={displayName} src={profile.avatar?.url} />
      <div className={css({ display: 'grid', gap: '50', minWidth: '0' })}>
        <div className={wrapping}>
          <Text as="h2" font="header-s-semibold" overflow="break">
            {displayName}
          </Text>
          {profile.verified && <Tag icon={SealCheckFilledIcon}>{__('Verified')}</Tag>}
        </div>
        {headline && (
          <Text overflow="break">
            <bdi>{headline}</bdi>
          </Text>
        )}
        <div className={facts}>
          {typeof rating === 'number' && (
            <span>
              <StarFilledIcon size="s" />
              {n__('%{rating} (%{count} review)', '%{rating} (%{count} reviews)', reviewCount, {
                rating: formatNumber(rating, { minimumFractionDigits: 1, maximumFractionDigits: 1 }),
              })}
            </span>
          )}
          {locality && <span>{locality}</span>}
          {memberSince && (
            <span>
              {__('Member since %{date}', {
                date: formatDate(memberSince, { format: 'monthYearDate' }),
              })}
            </span>
          )}
        </div>
      </div>
    </Flex>
  );
}

interface ProfileBlockProps {
  /**
   * Serves as both the visible heading and the accessible name of the section, so it has to be
   * plain text.
   */
  title: string;
  /**
   * Sits at the far end of the heading's row, for example a button that concerns this section.
   */
  action?: ReactNode;
  children: ReactNode;
}

/**
 * The minimum of 0 in `minmax(0, 1fr)` lets the column become narrower than its content. With a
 * plain `1fr`, a long unbroken word or a wide child could stretch the section beyond its
 * container.
 */
export const ProfileBlock = ({ title, action, children }: ProfileBlockProps) => (
  <section
    aria-label={title}
    className={css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '100' })}
  >
    <Flex alignItems="center" justifyContent="space-between" gap="200">
      <Text as="h3" font="header-xs-semibold">
        {title}
      </Text>
      {action}
    </Flex>
    {children}
  </section>
);

/** The person's own details, by the step of the wizard that asks for them. Empty ones have no content. */
export const aboutBlocks = ({ about, interests, languages, socialNetworks }: ProfileSummary) => [
  {
    step: 'about',
    title: __('About'),
    content: about && (
      <Text preWrap overflow="break" dir="auto">
        {about}
      </Text>
    ),
  },
  {
    step: 'interests',
    title: __('Interests'),
    content: interests.length > 0 && (
      <ul className={wrapping}>
        {interests.map(({ id, emoji, label }) => (
          <li key={id} className={interest}>
            <span aria-hidden>{emoji}</span> {label}
          </li>
        ))}
      </ul>
    ),
  },
  {
    step: 'languages',
    title: __('Languages'),
    content: languages.length > 0 && <Text>{languages.map(({ label }) => label).join(DotCharacter)}</Text>,
  },
  {
    step: 'social-links',
    title: __('Social links'),
    content: socialNetworks.length > 0 && (
      <div className={wrapping}>
        {socialNetworks
          .filter(({ url }) => isSafeLink(url))
          .map(({ type, handle, url }) => (
            <Button
              key={type}
              variant="secondary"
              icon={SOCIAL_NETWORKS[type].icon}
              iconPosition="left"
              aria-label={`${SOCIAL_NETWORKS[type].label}: ${handle}`}
              linkTo={url}
              isExternal
            >
              <bdi>{handle}</bdi>
            </Button>
          ))}
      </div>
    ),
  },
];

/** As clients see it: empty details are left out. */
export const FilledAboutBlocks = ({ profile }: { profile: ProfileSummary }) =>
  aboutBlocks(profile)
    .filter(({ content }) => content)
    .map(({ step, title, content }) => (
      <ProfileBlock key={step} title={title}>
        {content}
      </ProfileBlock>
    ));
