/*
 * Shows one tax archive as a selectable card, with its cash register code and the period it
 * covers. The card keeps no state: the parent holds the selection and passes it back through
 * isSelected.
 */
import { formatDate } from '#src/core/dates/formatDate.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

interface TaxArchiveCardProps {
  cashRegisterCode: string;
  periodStart: string;
  periodEnd: string;
  isSelected: boolean;
  onSelect: () => void;
}

/**
 * Used for both ends of the period, so they share one format.
 */
const dayOf = (date: string) => formatDate(date, { format: 'longDateFormat' });

export const TaxArchiveCard = ({
  cashRegisterCode,
  periodStart,
  periodEnd,
  isSelected,
  onSelect,
}: TaxArchiveCardProps) => (
  <Card qaType="tax-archive-card" isSelected={isSelected} onAction={onSelect} css={{ padding: '200' }}>
    <Text font="body-s-semibold">{cashRegisterCode}</Text>
    <Text font="body-xs-regular" color="neutralFaded">
      {`${dayOf(periodStart)} → ${dayOf(periodEnd)}`}
    </Text>
  </Card>
);
