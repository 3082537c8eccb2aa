/*
 * Renders a choice group's label, description and error with the ids and props that the group
 * hands over. The label appears in exactly one of two places, the hidden text or the visible
 * header, so `labelProps` never puts its id on two elements. The pieces come out as a fragment, so
 * the `order` on the error works only if the parent element is a flex or grid container.
 */
import type { ReactNode } from 'react';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { FIELD_ERROR_CLASS } from '#src/design-system/foundations/elementIds.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import type { GroupHeaderSlotProps } from './groupBehaviour.ts';

export interface ChoiceGroupTexts {
  label?: ReactNode;
  description?: ReactNode;
  isLabelHidden?: boolean;
  /** "xs" is the label of a field, "s" the title of a section. */
  headerSize?: 'xs' | 's';
}

const header = css({ display: 'grid', gap: '25', marginBlockEnd: '150' });
// Read out before the options but shown below them.
const errorLine = css({ order: 1, display: 'flex', gap: '50', marginBlockStart: '150' });

/**
 * Without a label, `isLabelHidden` defaults to true, so no empty visible line appears. A
 * description still gets its visible block when the label is hidden.
 */
export function ChoiceGroupHeader({
  label,
  description,
  isLabelHidden = !label,
  headerSize = 'xs',
  labelProps,
  descriptionProps,
  errorProps,
  error,
}: ChoiceGroupTexts & GroupHeaderSlotProps) {
  const isLarge = headerSize === 's';
  return (
    <>
      {isLabelHidden && <VisuallyHidden {...labelProps}>{label}</VisuallyHidden>}
      {(!isLabelHidden || description) && (
        <div className={header}>
          {!isLabelHidden && (
            <Text {...labelProps} font={isLarge ? 'header-xs-semibold' : 'body-s-medium'} color="neutral">
              {label}
            </Text>
          )}
          {description && (
            <Text
              {...descriptionProps}
              font={isLarge ? 'body-s-regular' : 'body-xs-regular'}
              color="neutralFaded"
            >
              {description}
            </Text>
          )}
        </div>
      )}
      {error && (
        <Text
          {...errorProps}
          role="alert"
          font="body-xs-regular"
          color="danger"
          className={cx(errorLine, FIELD_ERROR_CLASS)}
        >
          <WarningCircleIcon size="s" />
          <span>{error}</span>
        </Text>
      )}
    </>
  );
}
