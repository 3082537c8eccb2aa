/*
 * Shows what is known about the draft's total. An order fills the expandable footer; until there
 * is one, a plain row stands in. If the last request failed, a notice with a retry link appears,
 * below the older amounts if there are some.
 */
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { __ } from '#src/appointments/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { AppointmentExpandableFooter } from './AppointmentExpandableFooter.tsx';
import { useAppointmentPrices } from './AppointmentPrices.ts';
import { TotalRow } from './footerRows.tsx';

const failure = css({ display: 'flex', justifyContent: 'space-between', gap: '200' });

/** The total of the appointment being edited. */
export function DraftTotal() {
  // Tells a price that is still awaited from an empty appointment, for which no prices are
  // requested: with items the plain row gets no price, without them it gets 0.
  const { bookingItems } = useAppointmentDrawer().appointmentDetails;
  const { order, hasFailed, retry } = useAppointmentPrices();
  return (
    <div>
      <AppointmentExpandableFooter order={order} />
      {!order && !hasFailed && <TotalRow price={bookingItems.length ? undefined : 0} />}
      {hasFailed && (
        <div className={failure}>
          <Text font="body-s-regular" color="neutralFaded">
            {order ? __('These prices are out of date') : __('The prices couldn’t be calculated')}
          </Text>
          <LinkButton onAction={retry}>{__('Recalculate')}</LinkButton>
        </div>
      )}
    </div>
  );
}
