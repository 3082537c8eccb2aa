import type { AppointmentForm } from '#src/appointments/shared/AppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import type { FormRequestStatus } from '#src/clients/wire.ts';
import { FileIcon } from '#src/design-icons/FileIcon.tsx';
import { Tag, type TagProps } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const row = css({
  display: 'grid',
  gridTemplateColumns: '[auto minmax(0, 1fr) auto]',
  alignItems: 'center',
  gap: '150',
});

const STATUS_TAGS: Record<FormRequestStatus, () => Pick<TagProps, 'variant' | 'children'>> = {
  completed: () => ({ variant: 'positive', children: __('Completed') }),
  not_completed: () => ({ variant: 'warning', children: __('Not completed') }),
  expired: () => ({ variant: 'neutral', children: __('Expired') }),
  draft: () => ({ variant: 'neutral', children: __('Draft') }),
};

/** The forms that the client was asked for, and how far each has got. */
export const AppointmentForms = ({ forms }: { forms: readonly AppointmentForm[] }) =>
  forms.map(({ id, name, status }) => (
    <div key={id} className={row}>
      <FileIcon />
      <Text overflow="ellipsis">{name}</Text>
      <Tag {...STATUS_TAGS[status]()} />
    </div>
  ));
