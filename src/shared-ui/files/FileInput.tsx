/*
 * Wraps a native file input in a styled label, so that a press anywhere on the label opens the
 * browser's file dialog. The picked `FileList` goes straight to the caller's `onChange`, and
 * nothing is stored here. Whether a file is being dragged comes in as a prop and only changes the
 * colours and the text. What is shown inside the label comes from `renderEmptyState`, which gets
 * the same four display props that the component receives.
 */
import { type ReactNode, type Ref, useId } from 'react';
import { CameraAddIcon } from '#src/design-icons/CameraAddIcon.tsx';
import { type CommonProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { inputLook, zoneLook } from '#src/design-system/file-uploader/fileUploaderLook.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';

interface EmptyStateProps {
  label?: ReactNode;
  dropOverLabel?: ReactNode;
  isDragOver?: boolean;
  iconCustom?: ReactNode;
}

/**
 * While `isDragOver` is true the text is `dropOverLabel` alone, without falling back to `label`,
 * so a caller that sets the one must pass the other.
 */
const defaultEmptyState = ({ iconCustom, isDragOver, dropOverLabel, label }: EmptyStateProps) => (
  <Item.ContentRow as="span" space="8" alignItems="center" justifyContent="center" wrap="wrap">
    {iconCustom ?? <CameraAddIcon size="m" color="accent" />}
    <Text as="span" font="body-s-regular" color="accent">
      {isDragOver ? dropOverLabel : label}
    </Text>
  </Item.ContentRow>
);

const look = recipe({
  base: {
    ...zoneLook.raw({ state: 'resting' }),
    justifyContent: 'center',
    minHeight: '500',
    paddingInline: '150',
    borderStyle: 'dashed',
    borderColor: 'border.neutral',
    borderRadius: 'm',
  },
  variants: {
    isDragOver: { true: { borderColor: 'border.accent', background: 'background.accentFaded' } },
    rounded: { true: { borderRadius: 'rounded' } },
    isSquare: { true: { width: '[150px]', height: '[150px]' } },
    // Invisible but reachable by keyboard: it appears while it has the focus.
    hide: { true: { '&:not(:has(:focus-visible))': { position: 'absolute', clipPath: 'inset(50%)' } } },
  },
});

interface FileInputProps extends EmptyStateProps, Pick<CommonProps, 'className' | 'qaType'> {
  /** The list is emptied when files are picked again: copy what you want to keep. */
  onChange: (files: FileList) => void;
  /**
   * Also becomes the input's `name`. Without it the name is the fixed 'fileUpload', while the id
   * is a generated one.
   */
  id?: string;
  multiple?: boolean;
  accept?: string;
  rounded?: boolean;
  wrapped?: boolean;
  /**
   * Only 150 has an effect, as a number or as '150': it makes the zone a square. A value such as
   * '150px' converts to NaN and changes nothing.
   */
  size?: number | string;
  hide?: boolean;
  /**
   * Null leaves the label without content of its own; undefined gives the default content.
   */
  renderEmptyState?: ((state: EmptyStateProps) => ReactNode) | null;
  ref?: Ref<HTMLInputElement>;
}

/** Opens the file dialog. For dropped files, use `useFileDragOver`. */
export function FileInput({
  label,
  dropOverLabel,
  isDragOver,
  iconCustom,
  onChange,
  id,
  multiple,
  accept,
  rounded,
  wrapped,
  size,
  hide,
  renderEmptyState = defaultEmptyState,
  ref,
  ...rest
}: FileInputProps) {
  // If all had the same default id, every label would open the page's first input.
  const ownId = `fileUpload${useId()}`;
  // The label and the input must get the same id, or a press on the label would not reach the
  // input. Such a press also clicks the input, which empties its value before the dialog opens:
  // otherwise picking the same file twice in a row would fire no change event.
  const picker = (
    <label
      htmlFor={id ?? ownId}
      {...getHtmlProps(rest, look({ isDragOver, rounded, hide, isSquare: Number(size) === 150 }))}
    >
      {renderEmptyState?.({ iconCustom, isDragOver, dropOverLabel, label })}
      <input
        ref={ref}
        multiple={multiple}
        accept={accept}
        type="file"
        id={id ?? ownId}
        name={id ?? 'fileUpload'}
        aria-label={typeof label === 'string' ? label : undefined}
        className={inputLook}
        onClick={({ currentTarget }) => void (currentTarget.value = '')}
        onChange={({ target }) => target.files && onChange(target.files)}
      />
    </label>
  );
  return wrapped ? <Item.ContentRow>{picker}</Item.ContentRow> : picker;
}
