/*
 * Renders one month of a client's consultation form requests as a timeline section, with a card
 * for each request. The forms and their month arrive as props, while the form names are looked up
 * in the store by id and matched back to the requests by position. The parent does the grouping by
 * month and is told of deletions through onDeleted.
 */
import { useSelector } from 'react-redux';
import type { ConsultationFormRequest } from '#src/clients/form-filling/ConsultationFormRequest.ts';
import { consultationFormRequestSelectors } from '#src/clients/shared/consultationFormRequestSelectors.ts';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import { FormRequestRow } from '#src/clients/shared/FormRequestRow.tsx';
import { useBusinessFormats } from '#src/clients/shared/useBusinessFormats.ts';
import { __ } from '#src/clients/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { useDeepMemo } from '#src/core/hooks/useDeepMemo.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Timeline } from '#src/design-system/timeline/Timeline.tsx';
import { framed } from './drawerBlocks.tsx';

const card = cx(framed, css({ paddingBlock: '150', paddingInline: '[16px 8px]' }));

interface MonthSectionProps {
  forms: readonly ConsultationFormRequest[];
  /** "2026-03" */
  date: string;
  /**
   * Just the deletion date is needed here: once it is set, no request in the section can be sent.
   */
  customer: Pick<CustomerDetails, 'deletedAt'>;
  isFirst?: boolean;
  onDeleted: () => void;
}

export function ConsultationFormsMonthSection({
  forms,
  date,
  customer,
  isFirst,
  onDeleted,
}: MonthSectionProps) {
  const { day } = useBusinessFormats();
  // map builds a new array on each render. The deep memo hands back the earlier one while the ids
  // are equal, so the selector below gets a stable argument.
  const ids = useDeepMemo(forms.map(({ id }) => id));
  // The rows read this result by index, so it has to follow the order of ids. A missing entry or
  // name gives an empty title.
  const named = useSelector((state: StoreState) =>
    consultationFormRequestSelectors.getNamedFormRequests(state, ids),
  );
  // PlainDate needs a full date, so "2026-03" becomes 2026-03-01. The day serves only to complete
  // it, as the heading is formatted as month and year.
  const month = formatDate(Temporal.PlainDate.from(`${date}-01`), {
    format: 'monthYearDate',
    showYear: 'auto',
  });
  // Each request is copied before canBeSent is narrowed, which leaves the object from the props
  // untouched. The description prefers the appointment date and falls back to the day of the
  // request.
  return (
    <Timeline.Section header={<Timeline.Section.Header isFirst={isFirst}>{month}</Timeline.Section.Header>}>
      {forms.map((request, index) => (
        <Timeline.Item
          key={request.id}
          qaType={`form-item-${request.id}`}
          isLast={index === forms.length - 1}
        >
          <div className={card}>
            <FormRequestRow
              request={{ ...request, canBeSent: request.canBeSent && !customer.deletedAt }}
              title={named[index]?.name ?? ''}
              description={
                request.appointmentDate
                  ? __('Appointment on %{date}', { date: day(request.appointmentDate) })
                  : __('Requested on %{date}', { date: day(request.createdOnUtc) })
              }
              onDeleted={onDeleted}
            />
          </div>
        </Timeline.Item>
      ))}
    </Timeline.Section>
  );
}
