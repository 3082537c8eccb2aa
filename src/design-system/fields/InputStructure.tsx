import { type ReactNode, useMemo } from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import { getHtmlProps, getQaProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { inputId } from '#src/design-system/foundations/elementIds.ts';
import { useDirection } from '#src/design-system/hooks/useDirection.ts';
import { inputAffixes } from './inputAffixes.tsx';
import { BARE_CONTROL, BOX_CONTENT, type BoxLook, boxLook, FROM_PAGE_START } from './inputLook.ts';
import { InputStructureContext } from './InputStructureContext.ts';
import { inWesternDigits } from './inWesternDigits.ts';
import { type TextDirection, useInputDirection } from './useInputDirection.ts';

// Browsers put no dots into a field that has the focus, so a long hint fades out there.
const LONG_HINT: StyleObject = {
  '&[type=search]:focus:placeholder-shown': {
    maskImage: '[linear-gradient(to right, #000 calc(100% - 48px), #0000 calc(100% - 20px))]',
    ':dir(rtl) > &': {
      maskImage: '[linear-gradient(to left, #000 calc(100% - 48px), #0000 calc(100% - 20px))]',
    },
  },
};

const inputLook = recipe({
  base: {
    ...BARE_CONTROL,
    ...BOX_CONTENT,
    width: 'fullWidth',
    textOverflow: 'ellipsis',
    ...FROM_PAGE_START,
    '&:disabled::placeholder': { color: 'foreground.disabled' },
    ...LONG_HINT,
  },
  variants: { isCompact: { true: { '--field-padding': '8px' } } },
});

interface InputOptions extends BoxLook {
  /** Shown inside the border, before the text: one of the affixes. */
  prefix?: ReactNode;
  suffix?: ReactNode;
  /** Less padding at the sides, for a narrow field. */
  isCompact?: boolean;
  /** The text's direction; by default it follows the text, as addresses and codes come in any language. */
  inputDir?: TextDirection;
  inputCss?: StyleObject;
}

export type InputStructureProps = Omit<HtmlProps<'input', InputOptions>, 'children'>;

function InputStructureRoot({
  id,
  ref,
  qaType,
  type = 'text',
  size = 'default',
  prefix,
  suffix,
  isRounded = false,
  isCompact,
  isError,
  isSuccess,
  inputDir: ownDirection,
  inputCss,
  css: boxCss,
  className,
  unsafeClassName,
  style,
  unsafeStyle,
  ...input
}: InputStructureProps) {
  const inputRef = useObjectRef(ref);
  const { value, placeholder, inputMode, onChange, disabled: isDisabled = false } = input;
  const { direction } = useDirection();
  const inputDir = useInputDirection({ placeholder, value, defaultInputDir: ownDirection ?? direction });
  const isFilled = String(value ?? '') !== '';
  const context = useMemo(
    () => ({ focus: () => inputRef.current?.focus(), isDisabled, isRounded, size, value, inputDir }),
    [inputRef, isDisabled, isRounded, size, value, inputDir],
  );
  const look = boxLook({ size, isRounded, isError, isSuccess, isDisabled });

  return (
    <InputStructureContext value={context}>
      <div {...getHtmlProps({ css: boxCss, className, unsafeClassName, style, unsafeStyle }, look)}>
        {prefix}
        <input
          dir={isFilled && !ownDirection ? 'auto' : inputDir}
          aria-invalid={isError || undefined}
          {...input}
          onChange={inWesternDigits({ type, inputMode, onChange })}
          {...getQaProps(qaType)}
          ref={inputRef}
          id={inputId(id)}
          type={type}
          className={cx(inputLook({ isCompact }), inputCss && css(inputCss))}
        />
        {suffix}
      </div>
    </InputStructureContext>
  );
}
InputStructureRoot.displayName = 'Quorvel.DesignSystem.InputStructure';

/** An input in its box, without a label. Styles go to the box, the rest to the input, whose id is "input-<id>". */
export const InputStructure = Object.assign(InputStructureRoot, inputAffixes);
