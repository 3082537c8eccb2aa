/*
 * Draws bookings as list rows with a title, a description and a value at the end. A row asks for
 * the drawer address of its booking relative to the current location and becomes a link if that
 * address is offered. BookingRows supplies the list element that the rows need around them.
 */
import type { ReactNode } from 'react';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ifOffered } from '#src/reports/shared/getSalesInterlinkUrl.ts';

/**
 * Shared by the link and the plain version of a row; the hover colour is limited to anchors, so a
 * row that leads nowhere doesn't react.
 */
const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minHeight: '600',
  paddingBlock: '100',
  borderRadius: 's',
  '&:is(a)': { _hover: { background: 'background.transparentHover' } },
});
/**
 * The line belongs to a row that follows another one, so five rows get four lines and none above
 * the first.
 */
const item = css({ '& + &': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' } });
/**
 * A flex item doesn't shrink below its content by default. Without the zero minimum, a long title
 * would push the end value out instead of being cut with an ellipsis.
 */
const words = css({ flexGrow: 1, minWidth: '0' });
const atEnd = css({ flex: 'none', textAlign: 'end' });

export const BookingRows = ({ children }: { children: ReactNode }) => <ul>{children}</ul>;

interface BookingRowProps {
  bookingId: string;
  title: string;
  description: string;
  end: string;
}

/** A booking that opens over the dashboard. */
export function BookingRow({ bookingId, title, description, end }: BookingRowProps) {
  const address = useLocationValue((place) => APPOINTMENT_DRAWER_PATHS.viewUrl(place, bookingId));
  // Built once, so both versions of the row show the same thing.
  const content = (
    <>
      <span className={words}>
        <Text as="span" font="body-s-semibold" overflow="ellipsis" css={{ display: 'block' }}>
          {title}
        </Text>
        <Text
          as="span"
          font="body-xs-regular"
          color="neutralFaded"
          overflow="ellipsis"
          css={{ display: 'block' }}
        >
          {description}
        </Text>
      </span>
      <Text as="span" className={atEnd}>
        {end}
      </Text>
    </>
  );
  return (
    <li className={item}>
      {ifOffered(address) ? (
        <BaseAnchor className={row} linkTo={address}>
          {content}
        </BaseAnchor>
      ) : (
        <div className={row}>{content}</div>
      )}
    </li>
  );
}
