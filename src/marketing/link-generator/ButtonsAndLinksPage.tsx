/*
 * Offers a card for each kind of thing a booking link can lead to and opens the link generator for
 * the one that is pressed. The page works out from the address which of its two sections it is in,
 * drops the kind that isn't sold, and hands the section's path to the navigation function of the
 * chosen type. It keeps no state of its own: address and flag decide what is shown.
 */
import { LINK_GENERATOR_TYPES as TYPE, type LinkGeneratorType } from '#src/catalog/paths.ts';
import { linkGeneratorNavigation } from '#src/catalog/shared/linkGeneratorNavigation.ts';
import { useUnsoldKind } from '#src/core/flags/useFlag.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { CalendarRefreshIcon } from '#src/design-icons/CalendarRefreshIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { ListBulletIcon } from '#src/design-icons/ListBulletIcon.tsx';
import { PackageIcon } from '#src/design-icons/PackageIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { TicketIcon } from '#src/design-icons/TicketIcon.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { MARKETING_PATHS, ONLINE_BOOKING_PATHS } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';

interface Target {
  /**
   * Serves as the card's key, as the value to filter by and as the index into
   * `linkGeneratorNavigation`, so every type listed needs an entry there.
   */
  type: LinkGeneratorType;
  icon: DesignIconComponent;
  name: string;
  description: string;
}

/**
 * A function and not a constant, so that the texts are looked up at each render. A constant would
 * fix them when the module loads, whatever language is set later. The order here is the order of
 * the cards.
 */
const getTargets = (): Target[] => [
  {
    type: TYPE.MENU,
    icon: ListBulletIcon,
    name: __('Entire Menu'),
    description: __('Clients see everything you offer and choose what they want.'),
  },
  {
    type: TYPE.SERVICES,
    icon: TagIcon,
    name: __('Services'),
    description: __('Clients book a specific service, team member or location.'),
  },
  {
    type: TYPE.VOUCHERS,
    icon: TicketIcon,
    name: __('Vouchers'),
    description: __('Credit that clients buy in advance or give as a gift.'),
  },
  {
    type: TYPE.GIFT_CARDS,
    icon: GiftIcon,
    name: __('Gift cards'),
    description: __('A gift that clients can use for anything you sell.'),
  },
  {
    type: TYPE.PAIDPLANS,
    icon: CalendarRefreshIcon,
    name: __('Memberships'),
    description: __('Sessions that clients get for a recurring payment.'),
  },
  {
    type: TYPE.PACKAGES,
    icon: PackageIcon,
    name: __('Packages'),
    description: __('Several services at one price.'),
  },
];

/**
 * The 30% allows three columns at most, since four would need 120%, and the outer 100% keeps a
 * column from being wider than the page. At 1200px a column needs 360px, which gives three; at
 * 600px it needs 260px, which gives two; at 240px there is one of full width.
 */
const grid = css({
  display: 'grid',
  gap: '200',
  gridTemplateColumns: '[repeat(auto-fill, minmax(min(max(260px, 30%), 100%), 1fr))]',
});
const tile = css({
  display: 'grid',
  gap: '150',
  padding: '250',
  alignContent: 'start',
  justifyItems: 'start',
});

/** The parts of the offer to which a link can lead. The page lies below marketing and below online booking. */
export default function ButtonsAndLinksPage() {
  const isMarketing = useLocationValue(({ pathname }) => pathname.startsWith(MARKETING_PATHS.ROOT));
  // Passed on with the press, so that the generator opens below the section somebody is in. Any
  // address outside marketing counts as online booking.
  const basePath = isMarketing ? MARKETING_PATHS.BUTTONS_AND_LINKS : ONLINE_BOOKING_PATHS.BUTTONS_AND_LINKS;
  const unsold = useUnsoldKind();
  // `unsold` is a single value, so one kind is dropped at most. If it matches no type, all six
  // cards stay.
  const targets = getTargets().filter(({ type }) => type !== unsold);
  return (
    <PageFrame>
      <PageHead
        title={__('Links and QR codes')}
        description={__('Send clients straight to what you want them to book or buy.')}
      />
      <div className={grid}>
        {targets.map(({ type, icon, name, description }) => (
          <Card key={type} aria-label={name} onAction={() => linkGeneratorNavigation[type](basePath)}>
            <div className={tile}>
              <IconThumbnail size="xl" variant="accentBackground" icon={icon} />
              <div>
                <Text as="h2" font="header-xs-semibold">
                  {name}
                </Text>
                <Text color="neutralFaded">{description}</Text>
              </div>
            </div>
          </Card>
        ))}
      </div>
      <CutUnknownWords />
    </PageFrame>
  );
}
