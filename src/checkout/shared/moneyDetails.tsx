import type { ReactNode } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { css } from '#src/design-system/foundations/css.ts';

const details = css({ display: 'grid', gap: '300' });

interface MoneyDetails {
  /** What has changed since the person last confirmed. */
  change?: string;
  /** What goes where, such as "Refund to Cash", with its formatted amount. */
  amounts: readonly (readonly [label: string, amount: string])[];
  /** What else to know. The title says what to do. */
  notes: readonly { title?: string; description: string }[];
  children?: ReactNode;
}

/** The `details` of a question before money moves. Gives nothing if the question says it all. */
export const moneyDetails = ({ change, amounts, notes, children }: MoneyDetails) =>
  change || amounts.length || notes.length || children ? (
    <div className={details}>
      {change && <Callout variant="error" role="alert" description={change} />}
      {amounts.length > 0 && (
        <DescriptionList>
          {amounts.map(([label, amount], index) => (
            <DescriptionList.Item key={index} direction="row" title={label}>
              <DescriptionList.Item.Description font="body-s-semibold" color="neutral" noWrap tabularDigits>
                {amount}
              </DescriptionList.Item.Description>
            </DescriptionList.Item>
          ))}
        </DescriptionList>
      )}
      {notes.map((note) => (
        <Callout key={note.description} variant="warning" {...note} />
      ))}
      {children}
    </div>
  ) : undefined;
