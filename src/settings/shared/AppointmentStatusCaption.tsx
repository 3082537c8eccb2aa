/*
 * Sets a line of small text with an optional tag for the appointment's status after it. The
 * label's colour is a key that is looked up to get the variant of the tag.
 */
import type { ReactNode } from 'react';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import type { AppointmentStatusLabel } from './statusLabels.ts';

type Label = Pick<AppointmentStatusLabel, 'name' | 'color'>;

/**
 * Needs only the colour, so it also works for a label whose name isn't at hand.
 */
export const getStatusLabelTagVariant = ({ color }: Pick<Label, 'color'>) => APPOINTMENT_COLOR_KEYS[color];

/** A small line, such as a date, followed by how the appointment stands. */
export const AppointmentStatusCaption = ({
  appointmentStatusLabel: label,
  children,
}: {
  /**
   * Both null and undefined leave out the tag; the non-breaking space after the text stays.
   */
  appointmentStatusLabel?: Label | null;
  qaType?: string;
  children?: ReactNode;
}) => (
  <Text font="body-xs-regular" css={{ marginBlockEnd: '25' }}>
    {children}
    {'\u00a0'}
    {label && (
      <Tag size="m" qaType="appointment-status" variant={getStatusLabelTagVariant(label)}>
        {label.name}
      </Tag>
    )}
  </Text>
);
