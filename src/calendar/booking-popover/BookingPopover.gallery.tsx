/*
 * Gallery examples of the parts that make up the calendar's hover summary, filled with fixed
 * sample data. They render the parts directly, without the popover, its stores or its queries, so
 * each state can be seen without a server.
 */
import type { ReactNode } from 'react';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import {
  DetailLine,
  PatchTestIndicator,
  PaymentLine,
  PopoverBody,
  PopoverHeader,
  PopoverNote,
  PopoverSection,
  RepeatLine,
  ReviewLine,
  UnavailableHeader,
} from './popoverParts.tsx';

/**
 * Stands in for the popover's surface. The width equals the WIDTH of the real popover, so lines
 * wrap here as they do there.
 */
const panel = css({
  width: '[300px]',
  padding: '100',
  borderRadius: 'l',
  background: 'background.elevated',
  boxShadow: 'elevated',
});

const Panel = ({ children }: { children: ReactNode }) => (
  <div className={panel}>
    <PopoverBody>{children}</PopoverBody>
  </div>
);

/**
 * Weekly with a multiplier of 2, ending after six occurrences. `as const` keeps the literal types,
 * such as 'WEEKLY', that the rule's type asks for.
 */
const EVERY_OTHER_WEEK = {
  id: '1',
  intervalBase: 'WEEKLY',
  intervalMultiplier: 2,
  endCondition: { __typename: 'AppointmentsManager_RecurrenceEndByOccurrences', occurrences: 6 },
} as const;

/**
 * The keys are the names of the examples. "Every line" puts the optional lines together, including
 * a required patch test that is absent. "Patch tests" keeps `confirmationRequired` false, so that
 * the status decides the mark: in `patchTestVariant` PASSED gives positive, PENDING warning and
 * FAILED danger.
 */
export default {
  'Every line': () => (
    <Panel>
      <PopoverHeader title="Nadia Rahman" description="+44 7700 900123">
        <PatchTestIndicator patchTest={null} isRequired />
        <Tag size="s">Confirmed</Tag>
      </PopoverHeader>
      <DetailLine title="Roots and gloss" description="10:30 – 12:15 • Priya Nair" />
      <PopoverSection>
        <DetailLine title="Group appointment" icon={UsersIcon} />
        <RepeatLine rule={EVERY_OTHER_WEEK} weekday="Thursday" />
        <PaymentLine title="Part-paid sale" partPaid={{ amount: '40.00', currencyCode: 'GBP' }} />
        <ReviewLine rating={5} text="Exactly the color that I wanted, and on time." />
      </PopoverSection>
      <PopoverNote>
        Prefers the chair by the window. Sensitive scalp: use the gentle developer, and check after ten
        minutes.
      </PopoverNote>
    </Panel>
  ),
  'Patch tests': () => (
    <Panel>
      {['PASSED', 'PENDING', 'FAILED'].map((status) => (
        <PopoverHeader key={status} title="Nadia Rahman" description={status.toLowerCase()}>
          <PatchTestIndicator patchTest={{ status, confirmationRequired: false }} isRequired />
        </PopoverHeader>
      ))}
    </Panel>
  ),
  'Blocked time': () => (
    <Panel>
      <UnavailableHeader title="Team meeting" time="9:00 – 9:30" />
      <PopoverNote>Spring colors.</PopoverNote>
    </Panel>
  ),
};
