/*
 * Draws the bordered frame around an uploaded item, with room for an action button, and supplies a
 * loading bar for its bottom edge. One recipe gives the frame its look from the type, the error
 * and the disabled state. The position of the action is not applied here: it travels through a
 * context that wraps just the action slot, so the button placed there can read it, while the
 * children keep whatever an outer provider gives them.
 */
import { createContext, type ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { LinearProgress } from '#src/design-system/feedback/LinearProgress.tsx';
import { recipe, type StyleObject } from '#src/design-system/foundations/css.ts';

/** "edge" is centred on the frame's corner, "inset" lies inside it. */
type ActionPosition = 'inset' | 'edge';

export const FileUploaderActionPositionContext = createContext<ActionPosition>('inset');
FileUploaderActionPositionContext.displayName = 'Quorvel.DesignSystem.FileUploaderActionPositionContext';

/**
 * An image tile has fixed sides and neither grows nor shrinks in a flex row. A file row has just
 * the minimum height, so longer content can make it taller.
 */
const frame = recipe({
  base: {
    position: 'relative',
    minBlockSize: '800',
    background: 'background.base',
    borderWidth: '100',
    borderStyle: 'solid',
    borderColor: 'border.neutralFaded',
    borderRadius: 'm',
  },
  variants: {
    type: {
      file: {},
      image: { flex: 'none', inlineSize: '800', blockSize: '800', background: 'transparent' },
    },
    hasError: { true: { borderColor: 'border.danger' } },
    isDisabled: { true: { opacity: 'disabled' } },
  },
});

interface FrameOptions {
  type?: 'file' | 'image';
  error?: ReactNode;
  isDisabled?: boolean;
  /** One of the action buttons. */
  actionSlot?: ReactNode;
  actionPosition?: ActionPosition;
}

type FrameProps = HtmlProps<'div', FrameOptions>;

/** The properties that a file's row and an image's tile share. */
export type UploadedThingProps = Omit<FrameProps, 'type' | 'children' | 'prefix'> & {
  isLoading?: boolean;
  /** Without a progress, the bar runs continuously. */
  loadingPercentage?: number;
};

/**
 * An error is reduced to a flag for the border colour, so null or an empty string counts as none.
 * The message itself is not rendered here.
 */
export function FileUploaderItemsWrapper({
  type = 'file',
  error,
  isDisabled,
  actionSlot,
  actionPosition = 'inset',
  children,
  ...rest
}: FrameProps) {
  // A false aria-disabled becomes undefined, because React would otherwise write it out as the
  // text "false".
  return (
    <div
      aria-disabled={isDisabled || undefined}
      {...getHtmlProps(rest, frame({ type, isDisabled, hasError: Boolean(error) }))}
    >
      {children}
      <FileUploaderActionPositionContext value={actionPosition}>
        {actionSlot}
      </FileUploaderActionPositionContext>
    </div>
  );
}
FileUploaderItemsWrapper.displayName = 'Quorvel.DesignSystem.FileUploaderItemsWrapper';

/** The box inside the frame's border. */
export const INSIDE_FRAME: StyleObject = {
  position: 'relative',
  overflow: 'hidden',
  borderRadius: '[calc({radii.m} - {borderWidths.100})]',
};

/**
 * Only a missing percentage makes the bar infinite; 0 counts as a known progress. The bar is
 * positioned absolutely, so it needs a positioned ancestor, and INSIDE_FRAME also clips it to the
 * rounded corners.
 */
export const ProgressAlongEdge = ({ percentage, name }: { percentage?: number; name?: string }) => (
  <LinearProgress
    aria-label={name}
    percentage={percentage}
    isInfinite={percentage === undefined}
    css={{ position: 'absolute', insetBlockEnd: '0', insetInline: '0' }}
  />
);
