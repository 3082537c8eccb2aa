/*
 * Previews the result of a merge from the outcome that the server has worked out. WhatIsKept turns
 * the outcome into pairs of a label and its values, drops the pairs without values and draws the
 * rest as a description list. Values draws the contents of a pair, and also the details that will
 * be lost, which appear in a warning if there are some.
 */
import { Fragment } from 'react';
import { tightColumn } from '#src/clients/shared/clientLayout.ts';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { __ } from '#src/clients/texts.ts';
import type { MergeOutcome } from '#src/clients/wire.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';

const facts = css({
  display: 'grid',
  gridTemplateColumns: '[auto minmax(0, 1fr)]',
  columnGap: '200',
  tablet: { columnGap: '600' },
  rowGap: '100',
  padding: '200',
  border: '[1px solid {colors.border.neutralFaded}]',
  borderRadius: 'l',
});

/**
 * Keeps a value together, so that a line breaks between two values rather than inside one, as long
 * as the value fits on a line.
 */
const whole = css({ display: 'inline-block' });

/**
 * The value itself is the key, so the values of one list have to differ from each other. The dot
 * goes before each value but the first, which leaves none at the end.
 */
const Values = ({ of }: { of: readonly string[] }) =>
  of.map((value, index) => (
    <Fragment key={value}>
      {index > 0 && DotCharacter}
      <bdi className={whole}>{value}</bdi>
    </Fragment>
  ));

/** Shows the merged client, and which details will be lost. */
export function WhatIsKept({ outcome }: { outcome: MergeOutcome }) {
  const { email, contactNumbers, tags, blocked, dropped, counts } = outcome;
  // An empty array is how a line says that it has nothing to show, and the filter below removes
  // it. Appointments and sales keep their line even at 0, since their array holds the formatted
  // number, while 0 reviews give an empty array and no line. The label also serves as the key, so
  // no two lines may share one.
  const lines: [label: string, values: readonly string[]][] = [
    [__('Name'), [clientName(outcome)]],
    [__('Email'), email ? [email] : []],
    [__('Mobile'), contactNumbers],
    [__('Tags'), tags],
    [__('Status'), blocked ? [__('Blocked')] : []],
    [__('Appointments'), [formatNumber(counts.appointments)]],
    [__('Sales'), [formatNumber(counts.sales)]],
    [__('Reviews'), counts.reviews ? [formatNumber(counts.reviews)] : []],
  ];
  return (
    <section className={tightColumn} data-qa="merge-outcome">
      <Text as="h3" font="body-s-semibold">
        {__('After the merge')}
      </Text>
      <dl className={facts}>
        {lines
          .filter(([, values]) => values.length)
          .map(([label, values]) => (
            <Fragment key={label}>
              <DescriptionList.Item.Title>{label}</DescriptionList.Item.Title>
              <DescriptionList.Item.Description>
                <Values of={values} />
              </DescriptionList.Item.Description>
            </Fragment>
          ))}
      </dl>
      <Text font="body-xs-regular" color="neutralFaded">
        {__('Notes, files, allergies, forms, points and anything prepaid will also move to this profile.')}
      </Text>
      {dropped.length > 0 && (
        <Callout
          variant="warning"
          title={__('These details won’t be kept')}
          description={<Values of={dropped} />}
        />
      )}
    </section>
  );
}
