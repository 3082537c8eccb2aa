/*
 * Renders a multi-line field in the same frame and box as the other inputs. The props pass through
 * useField, which splits them into those for the frame and those for the control; the control's
 * share is then divided between the box and the textarea. The minimum height is worked out first,
 * because both the resize hook and the inline style use it.
 */
import { useObjectRef } from 'react-aria/useObjectRef';
import { getQaProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { inputId } from '#src/design-system/foundations/elementIds.ts';
import { FieldFrame } from './FieldFrame.tsx';
import { BARE_CONTROL, BOX_CONTENT, boxLook, FROM_PAGE_START, type InputSize } from './inputLook.ts';
import { type FieldOptions, useField } from './useField.ts';
import { TEXT_AREA_MIN_HEIGHT, textAreaRowsHeight, useTextAreaAutoResize } from './useTextAreaAutoResize.ts';

const look = recipe({
  base: {
    ...BARE_CONTROL,
    ...BOX_CONTENT,
    ...FROM_PAGE_START,
    width: 'fullWidth',
    paddingBlock: '150',
    // Each paragraph has its own direction, because notes come in any language.
    unicodeBidi: 'plaintext',
  },
  variants: { autoResize: { true: { resize: 'none' } } },
});

interface TextAreaOptions extends FieldOptions {
  size?: InputSize;
  /** False keeps the height fixed; longer text then scrolls. */
  autoResize?: boolean;
  /**
   * Goes to the textarea itself, not to the box around it.
   */
  inputCss?: StyleObject;
}

/**
 * React takes a textarea's text from value or defaultValue, so children are ruled out.
 */
export type TextAreaProps = Omit<HtmlProps<'textarea', TextAreaOptions>, 'children'>;

/** Several lines of text. It starts at `rows` lines and grows. With `maxLength`, it counts the characters. */
export function TextArea({ ref, size, rows, autoResize = true, inputCss, ...rest }: TextAreaProps) {
  // Callers may pass a callback ref or an object ref. The resize hook needs one it can read, so
  // both become an object.
  const areaRef = useObjectRef(ref);
  // Without a value prop there is no current text to count, so the counter is off by default. The
  // spread comes second and lets the caller decide otherwise.
  const { frame, control } = useField({ showCounter: rest.value !== undefined, ...rest });
  const { id, qaType, isError, isSuccess, ...area } = control;
  // The rows prop never reaches the textarea; it only sets this height, with a fixed minimum as
  // the fallback.
  const minHeight = textAreaRowsHeight(rows) ?? TEXT_AREA_MIN_HEIGHT;
  useTextAreaAutoResize(areaRef, autoResize, { value: area.value, minHeight });

  return (
    <FieldFrame {...frame}>
      <div className={boxLook({ size, isError, isSuccess, isDisabled: area.disabled })}>
        <textarea
          aria-invalid={isError || undefined}
          {...area}
          {...getQaProps(qaType)}
          ref={areaRef}
          id={inputId(id)}
          className={cx(look({ autoResize }), inputCss && css(inputCss))}
          style={{ minHeight }}
        />
      </div>
    </FieldFrame>
  );
}
TextArea.displayName = 'Quorvel.DesignSystem.TextArea';
