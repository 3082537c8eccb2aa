/*
 * Lays out one file as a row: an icon, the name, and below it a description or an error. The frame
 * and the action button belong to `FileUploaderItemsWrapper`, and the text cells only keep space
 * free for that button. Being disabled outranks an error, and both outrank loading, so the
 * progress and the dimmed look appear only if neither applies.
 */
import type { ReactNode } from 'react';
import { FileSimpleIcon } from '#src/design-icons/FileSimpleIcon.tsx';
import { css, cx, recipe } from '#src/design-system/foundations/css.ts';
import { Grid } from '#src/design-system/layout/Grid.tsx';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ActionButton, CloseButton, DotsThreeButton } from './FileUploaderActionButton.tsx';
import {
  FileUploaderItemsWrapper,
  INSIDE_FRAME,
  ProgressAlongEdge,
  type UploadedThingProps,
} from './FileUploaderItemsWrapper.tsx';

/**
 * The border's width is taken off the padding, so that the two together come to `spacing.100`.
 */
const box = css(INSIDE_FRAME, { padding: '[calc({spacing.100} - {borderWidths.100})]' });
const dimmed = css({ opacity: 'disabled' });
/**
 * With a second line the icon spans both rows. Otherwise the grid would place that line in the
 * first column, under the icon, instead of under the name.
 */
const iconCell = recipe({
  base: { width: '600', height: '600' },
  variants: { hasSecondLine: { true: { gridRow: 'span 2' } } },
});

// A file name has its own direction, so the surrounding cell reserves the space for the button.
const textCell = recipe({
  base: { minWidth: '0' },
  variants: {
    align: { start: { alignSelf: 'start' }, center: {}, end: { alignSelf: 'end' } },
    hasActionSlot: { true: { marginInlineEnd: '450' } },
  },
});

/**
 * The alert role lets screen readers announce an error that appears after the row was rendered.
 * `rest` comes last, so a caller can replace the role, the font and the colour.
 */
function ErrorLine({ hasActionSlot = false, ...rest }: TextProps & { hasActionSlot?: boolean }) {
  return (
    <div className={textCell({ hasActionSlot })}>
      <Text role="alert" font="body-xs-medium" color="danger" overflow="ellipsis" {...rest} />
    </div>
  );
}
ErrorLine.displayName = 'Quorvel.DesignSystem.FileUploaderItem.Error';

interface FileUploaderItemProps extends UploadedThingProps {
  /**
   * Also names the progress bar.
   */
  fileName: string;
  description?: ReactNode;
  /** Replaces the file icon. */
  prefix?: ReactNode;
}

/** The row of one file. */
export function FileUploaderItem({
  fileName,
  description,
  prefix,
  isLoading,
  loadingPercentage,
  ...frame
}: FileUploaderItemProps) {
  // These are read here but stay in `frame`, because the wrapper receives them too.
  const { error, isDisabled, qaType } = frame;
  const hasActionSlot = Boolean(frame.actionSlot);
  const hasSecondLine = Boolean(description || error);
  const isUnderWay = isLoading && !isDisabled && !error;
  // The error takes the place of the description, so a row with both shows only the error. Once
  // the row is disabled, the description is shown again.
  const showsError = Boolean(error) && !isDisabled;
  // For a `qaType` of "row" this gives "row-file-name"; without one it gives "file-name" instead
  // of "undefined-file-name".
  const qa = (part: string) => (qaType ? `${qaType}-${part}` : part);

  return (
    <FileUploaderItemsWrapper {...frame} actionPosition={frame.actionPosition ?? 'edge'}>
      <div className={box}>
        <Grid
          columnCount={2}
          columnSize="auto"
          columnGap={12}
          rowGap={0}
          justifyContent="start"
          alignItems="center"
          aria-disabled={isUnderWay || undefined}
          className={cx(isUnderWay && dimmed)}
        >
          <div className={iconCell({ hasSecondLine })}>
            {prefix ?? <IconThumbnail icon={FileSimpleIcon} size="l" variant="neutral" />}
          </div>
          <div className={textCell({ align: hasSecondLine ? 'end' : 'center', hasActionSlot })}>
            <Text font="body-s-medium" overflow="ellipsis" qaType={qa('file-name')}>
              {fileName}
            </Text>
          </div>
          {showsError && (
            <div className={textCell({ align: 'start' })}>
              {typeof error === 'string' ? (
                <ErrorLine hasActionSlot={hasActionSlot}>{error}</ErrorLine>
              ) : (
                error
              )}
            </div>
          )}
          {hasSecondLine && !showsError && (
            <div className={textCell({ align: 'start', hasActionSlot })}>
              <Text
                font="body-xs-regular"
                color="neutralFaded"
                overflow="ellipsis"
                qaType={qa('file-description')}
              >
                {description}
              </Text>
            </div>
          )}
        </Grid>
        {isUnderWay && <ProgressAlongEdge name={fileName} percentage={loadingPercentage} />}
      </div>
    </FileUploaderItemsWrapper>
  );
}
FileUploaderItem.displayName = 'Quorvel.DesignSystem.FileUploaderItem';
// For callers that pass their own node as `error`. The row reserves space for the button only
// around a plain string, so such a node has to set `hasActionSlot` itself.
FileUploaderItem.Error = ErrorLine;
FileUploaderItem.ActionButton = ActionButton;
FileUploaderItem.CloseButton = CloseButton;
FileUploaderItem.DotsThreeButton = DotsThreeButton;
