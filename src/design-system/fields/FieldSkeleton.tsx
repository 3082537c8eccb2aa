/*
 * Placeholders for fields that are still loading: an optional line for the label above a grey box.
 * Both exported versions share one layout and differ in the height of the box, which comes from
 * the constants of the input and text area modules, so a change there carries over to the
 * placeholders.
 */
import type { CommonProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { TextSkeleton } from '#src/design-system/text/TextSkeleton.tsx';
import { FieldStructure } from './FieldStructure.tsx';
import { INPUT_HEIGHTS, type InputSize } from './inputLook.ts';
import { TEXT_AREA_MIN_HEIGHT } from './useTextAreaAutoResize.ts';

interface FieldSkeletonProps extends CommonProps {
  width?: string | number;
  size?: InputSize;
  isLabelHidden?: boolean;
}

/**
 * In pixels, as `Skeleton` reads a plain number; it comes on top of a text area's minimum height.
 */
const BORDERS = 2;

function FieldSkeleton({
  width,
  height,
  isLabelHidden,
  style,
  ...rest
}: FieldSkeletonProps & { height: number }) {
  // The width goes to the frame, and the box fills it by its default of 100%. A `width` within
  // `style` wins over the property.
  return (
    <FieldStructure {...rest} style={{ width, ...style }}>
      {!isLabelHidden && <TextSkeleton mb="50" width={96} />}
      <Skeleton height={height} css={{ borderRadius: 'm' }} />
    </FieldStructure>
  );
}

/** A placeholder for a field of one line, or for a select. */
export const TextFieldSkeleton = ({ size = 'default', ...rest }: FieldSkeletonProps) => (
  <FieldSkeleton height={INPUT_HEIGHTS[size]} {...rest} />
);
TextFieldSkeleton.displayName = 'Quorvel.DesignSystem.TextFieldSkeleton';

export const TextAreaSkeleton = (props: Omit<FieldSkeletonProps, 'size'>) => (
  <FieldSkeleton height={TEXT_AREA_MIN_HEIGHT + BORDERS} {...props} />
);
TextAreaSkeleton.displayName = 'Quorvel.DesignSystem.TextAreaSkeleton';
