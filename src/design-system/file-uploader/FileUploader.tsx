/*
 * Turns a pick or a drop into a call of `onChange` with an array of files. The zone is the label
 * of the file input, so a click on it opens the browser's file picker. Drops arrive through
 * `useWindowFileDrag`, which is given the drop handler and returns `isHovered`, while the zone's
 * own handlers track a drag above it. The loading, failed, dragged and awaiting looks are derived
 * from these flags and the properties on each render.
 */
import {
  type ComponentProps,
  type MouseEventHandler,
  type ReactNode,
  type Ref,
  useCallback,
  useId,
  useRef,
  useState,
} from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import {
  getHtmlProps,
  getQaId,
  getQaProps,
  type HtmlProps,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { LinearProgress } from '#src/design-system/feedback/LinearProgress.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { errorId, FIELD_ERROR_CLASS, inputId, labelId } from '#src/design-system/foundations/elementIds.ts';
import type { DesignIconComponent, IconColor, IconSize } from '#src/design-system/icon/Icon.tsx';
import { colorNameFromAlias, iconSizeFromAlias } from '#src/design-system/tokens/iconAliases.ts';
import { DashedDropBorder, useDropZoneBorderSize } from './DashedDropBorder.tsx';
import {
  actionLook,
  contentLook,
  FILE_UPLOADER_ICON_TOKENS,
  innerLook,
  inputLook,
  rootLook,
  textsLook,
  zoneLook,
} from './fileUploaderLook.ts';
import { Description, Details, ErrorMessage, type FileUploaderSize, Title } from './FileUploaderTexts.tsx';
import { useWindowFileDrag } from './useWindowFileDrag.ts';

interface FileUploaderOptions {
  /** Receives everything that was picked or dropped: the caller checks type, size and number. */
  onChange: (files: File[]) => void;
  size?: FileUploaderSize;
  /**
   * Rendered only at size 'xl', which is the default.
   */
  icon?: DesignIconComponent;
  /**
   * Also names the input for assistive technology, unless there is an `aria-label`.
   */
  title?: string;
  /** Replaces the title while files are dragged. */
  titleOnHover?: string;
  description?: ReactNode;
  /** A line below the drop zone. */
  details?: ReactNode;
  action?: ReactNode;
  /**
   * Gives the zone its failed look and appears below it. While the uploader is disabled the text
   * is hidden, but the failed look stays.
   */
  error?: ReactNode;
  /**
   * Gives the failed look without a text.
   */
  hasError?: boolean;
  isLoading?: boolean;
  /**
   * If undefined, the progress bar runs as infinite; 0 counts as a known percentage.
   */
  loadingPercentage?: number;
  isDisabled?: boolean;
  /** The input keeps its selection: set its `value` to "" so that the same file can be picked again. */
  inputRef?: Ref<HTMLInputElement>;
  /**
   * A number means pixels, as in other React styles.
   */
  minHeight?: string | number;
  name?: string;
  multiple?: boolean;
  accept?: string;
  onClick?: MouseEventHandler<HTMLInputElement>;
  disableHoverEffectOnDragInWindow?: boolean;
  /** Accepts a drop anywhere on the page, even while loading or disabled. */
  enableDropFullscreen?: boolean;
}

/**
 * `children` is left out because the zone builds its content from the other properties.
 */
export type FileUploaderProps = Omit<HtmlProps<'div', FileUploaderOptions>, 'children'>;

/** A zone for picking or dropping files. It passes them to the caller and doesn't upload anything. */
export function FileUploader({
  onChange,
  size = 'xl',
  icon: ItsIcon,
  title,
  titleOnHover,
  description,
  details,
  action,
  error,
  hasError = false,
  isLoading = false,
  loadingPercentage,
  isDisabled = false,
  inputRef: givenInputRef,
  minHeight,
  name,
  multiple,
  accept,
  onClick,
  disableHoverEffectOnDragInWindow,
  enableDropFullscreen,
  'aria-label': ariaLabel,
  ...rest
}: FileUploaderProps) {
  const ownId = useId();
  // The ids of the label, the input, the error and the hidden name are all derived from this one,
  // so it must be unique on the page.
  const id = rest.id ?? ownId;
  const inputRef = useObjectRef(givenInputRef);
  const zoneRef = useRef<HTMLLabelElement>(null);
  const { svgWidth, svgHeight } = useDropZoneBorderSize(zoneRef);
  const [isDragOver, setDragOver] = useState(false);

  // The handler keeps its identity for as long as the caller's `onChange` does.
  const onDrop = useCallback(
    (event: DragEvent) => {
      // Without this the browser would handle the drop itself, for example by opening the file in
      // place of the page.
      event.preventDefault();
      setDragOver(false);
      const files = [...(event.dataTransfer?.files ?? [])];
      // A dragged text or link carries no files and isn't reported. The input's change handler has
      // no such check, so a cleared selection reaches the caller as an empty array.
      if (files.length) onChange(files);
    },
    [onChange],
  );
  const { isHovered } = useWindowFileDrag({
    ref: inputRef,
    disableHoverEffectOnDragInWindow,
    enableDropFullscreen,
    onDrop,
  });

  const isFailed = hasError || Boolean(error);
  // `aria-describedby` uses the same flag as the message, so it doesn't refer to an element that
  // isn't rendered.
  const showsError = Boolean(error) && !isDisabled;
  // `isHovered` alone isn't enough: a loading or disabled uploader must not invite a drop with
  // `titleOnHover` or the awaiting look.
  const isAwaiting = isHovered && !isLoading && !isDisabled;
  // Loading outranks a drag. `isAwaiting` refines only 'resting', and only for the inner part,
  // while a failure replaces the state for the zone itself.
  const state = isLoading ? 'loading' : isDragOver ? 'draggedOver' : 'resting';
  const qa = (part: string) => getQaId(`${rest.qaType}-${part}`, rest.qaType);
  // Names both the input and the progress bar. Without it the input would be named by its label,
  // whose text includes the description and the action. `aria-labelledby` may refer to a hidden
  // element.
  const nameId = `assistive-label-${id}`;
  const dragHandlers: ComponentProps<'label'> = {
    onDragOver: (event) => {
      // An element accepts drops only if it cancels `dragover`; otherwise the browser fires no
      // `drop` on it.
      event.preventDefault();
      setDragOver(true);
    },
    // This event also bubbles up when the pointer moves between children. `relatedTarget` is the
    // element being entered, so the state stays true inside the zone. It is null when the drag
    // leaves the window, and `contains(null)` is false.
    onDragLeave: (event) => setDragOver(event.currentTarget.contains(event.relatedTarget as Node | null)),
    onDragEnd: () => setDragOver(false),
    // Browsers send no mouse events during a drag, so this clears a state that is left over after
    // one.
    onMouseLeave: () => setDragOver(false),
  };

  return (
    <div aria-disabled={isDisabled || undefined} {...getHtmlProps(rest, rootLook({ isDisabled }))}>
      <label
        {...dragHandlers}
        {...getQaProps(qa('label'))}
        ref={zoneRef}
        id={labelId(id)}
        htmlFor={inputId(id)}
        className={cx('group-wrapper', zoneLook({ state: isFailed ? 'failed' : state }))}
        style={{ minHeight }}
      >
        <DashedDropBorder
          width={svgWidth}
          height={svgHeight}
          isHidden={isFailed || state === 'draggedOver'}
        />
        <div className={innerLook({ size, state: state === 'resting' && isAwaiting ? 'awaiting' : state })}>
          <div className={contentLook({ size })}>
            <div className={textsLook({ size })}>
              {size === 'xl' && ItsIcon && (
                <ItsIcon
                  size={iconSizeFromAlias(FILE_UPLOADER_ICON_TOKENS.size[size]) as IconSize}
                  color={colorNameFromAlias(FILE_UPLOADER_ICON_TOKENS.color) as IconColor}
                />
              )}
              <Title text={(isAwaiting && titleOnHover) || title} size={size} qaType={qa('title')} />
              <Description text={description} size={size} qaType={qa('description')} />
            </div>
            <p hidden id={nameId}>
              {ariaLabel ?? title}
            </p>
            <input
              name={name}
              multiple={multiple}
              accept={accept}
              onClick={onClick}
              {...getQaProps(qa('input'))}
              ref={inputRef}
              id={inputId(id)}
              type="file"
              disabled={isDisabled || isLoading}
              aria-labelledby={nameId}
              aria-describedby={showsError ? errorId(id) : undefined}
              aria-invalid={isFailed || undefined}
              className={inputLook}
              onChange={(event) => onChange([...(event.target.files ?? [])])}
            />
            {action && <div className={actionLook({ isDraggedOver: isDragOver })}>{action}</div>}
          </div>
          {isLoading && !isDisabled && !isFailed && (
            <LinearProgress
              aria-labelledby={nameId}
              percentage={loadingPercentage}
              isInfinite={loadingPercentage === undefined}
              css={{ flexGrow: 0 }}
            />
          )}
        </div>
      </label>
      {showsError && (
        <ErrorMessage
          id={errorId(id)}
          text={error}
          size={size}
          qaType={qa('error-message')}
          className={FIELD_ERROR_CLASS}
        />
      )}
      <Details text={details} size={size} qaType={qa('details')} />
    </div>
  );
}
FileUploader.displayName = 'Quorvel.DesignSystem.FileUploader';
FileUploader.Title = Title;
FileUploader.Description = Description;
FileUploader.ErrorMessage = ErrorMessage;
FileUploader.Details = Details;
