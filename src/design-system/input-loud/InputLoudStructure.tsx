/*
 * Draws a large controlled input that grows with its text, between an optional prefix and suffix
 * on one underline. An invisible span with the same type style gives the box its width, and the
 * input is stretched over it. Size and filled state reach the affixes through a context, so that
 * they match the number without props of their own.
 */
import { createContext, type ReactNode, use, useId, useMemo } from 'react';
import { getHtmlProps, getQaProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { BARE_CONTROL } from '#src/design-system/fields/inputLook.ts';
import { inWesternDigits } from '#src/design-system/fields/inWesternDigits.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { inputId } from '#src/design-system/foundations/elementIds.ts';

type LoudSize = 'xl' | '2xl';
type LoudAlignment = 'left' | 'center';

/**
 * The default applies to an affix outside a structure: size xl, and neither of the two fill
 * colours.
 */
const Context = createContext<{ size: LoudSize; isFilled?: boolean }>({ size: 'xl' });
Context.displayName = 'Quorvel.DesignSystem.InputLoudStructure.Context';

/**
 * Shared by the text box and the affixes, which keeps both in the same type style.
 */
const TYPE = { xl: { textStyle: 'header.xl.bold' }, '2xl': { textStyle: 'header.2xl.bold' } } as const;

export const loudColumn = recipe({
  base: {
    position: 'relative',
    display: 'flex',
    flexDirection: 'column',
    gap: '200',
    minWidth: '0',
    maxWidth: 'fullWidth',
  },
  variants: {
    alignment: { left: { alignItems: 'flex-start' }, center: { alignItems: 'center', textAlign: 'center' } },
  },
});
/**
 * The line's colour is a variable, so that the border and the focus shadow change together. The
 * error variant has to repeat it for focus, or else the accent colour of the base would return
 * there.
 */
const underlined = recipe({
  base: {
    display: 'flex',
    alignItems: 'baseline',
    gap: '100',
    maxWidth: 'fullWidth',
    paddingBlockEnd: '100',
    borderBlockEnd: '1px solid var(--underline)',
    '--underline': '[{colors.foreground.ghost}]',
    _focusWithin: { '--underline': '[{colors.foreground.accent}]', boxShadow: '[0 1px var(--underline)]' },
  },
  variants: {
    isError: {
      true: {
        '--underline': '[{colors.foreground.danger}]',
        _focusWithin: { '--underline': '[{colors.foreground.danger}]' },
      },
    },
  },
});
/**
 * The positioned parent that the input's inset of 0 refers to; minWidth 0 lets it shrink inside
 * the flex row when the text is long.
 */
const textBox = recipe({ base: { position: 'relative', minWidth: '0' }, variants: { size: TYPE } });
/**
 * "visibility: hidden" keeps the text's space, which "display: none" would not, and "pre" keeps
 * repeated spaces, so that they count towards the width.
 */
const sizingText = css({ display: 'block', overflow: 'hidden', visibility: 'hidden', whiteSpace: 'pre' });
/**
 * Taken out of the flow, the input adds no width of its own; only the hidden text does.
 */
const inputLook = css(BARE_CONTROL, {
  position: 'absolute',
  inset: '0',
  width: 'fullWidth',
  color: 'foreground.neutral',
  _placeholder: { color: 'foreground.ghost' },
  _disabled: { color: 'foreground.disabled' },
});

interface LoudOptions {
  prefix?: ReactNode;
  suffix?: ReactNode;
  size?: LoudSize;
  alignment?: LoudAlignment;
  value?: string;
  isError?: boolean;
}

export type InputLoudStructureProps = Omit<HtmlProps<'input', LoudOptions>, 'children'>;

/** A headline-sized input above a line. A hidden copy of its text sets its width. */
export function InputLoudStructure({
  id: ownId,
  qaType,
  prefix,
  suffix,
  size = 'xl',
  alignment = 'left',
  type = 'text',
  value = '',
  placeholder = '0',
  isError,
  css: look,
  className,
  unsafeClassName,
  style,
  unsafeStyle,
  ...input
}: InputLoudStructureProps) {
  const generatedId = useId();
  const id = ownId ?? generatedId;
  // Compares text, not amounts: a typed "0" counts as filled, while the placeholder "0" doesn't.
  const isFilled = value !== '';
  // Typing on from "1" to "12" keeps the same object, so the context changes only with the size or
  // between empty and filled.
  const context = useMemo(() => ({ size, isFilled }), [size, isFilled]);
  // The id and the styling belong to the outer box; the input gets inputId(id) and its own fixed
  // class.
  const outer = getHtmlProps(
    { id, css: look, className, unsafeClassName, style, unsafeStyle },
    loudColumn({ alignment }),
  );

  // Attributes before the input's spread, such as dir and autoComplete, are defaults that a caller
  // can replace. Those after it are fixed: value and placeholder must equal what the hidden text
  // measures, and onChange has to pass through inWesternDigits.
  return (
    <Context value={context}>
      <div {...outer}>
        <div className={underlined({ isError })}>
          {prefix}
          <div className={textBox({ size })}>
            <span aria-hidden className={sizingText}>
              {value || placeholder}
            </span>
            <input
              dir="ltr"
              autoComplete="off"
              aria-invalid={isError || undefined}
              {...input}
              type={type}
              value={value}
              placeholder={placeholder}
              onChange={inWesternDigits({ type, inputMode: input.inputMode, onChange: input.onChange })}
              {...getQaProps(inputId(qaType))}
              id={inputId(id)}
              className={inputLook}
            />
          </div>
          {suffix}
        </div>
      </div>
    </Context>
  );
}
InputLoudStructure.displayName = 'Quorvel.DesignSystem.InputLoudStructure';

const affix = recipe({
  variants: {
    size: TYPE,
    isFilled: { true: { color: 'foreground.neutral' }, false: { color: 'foreground.ghost' } },
  },
});

/**
 * The whole context value serves as the choice of variants, so its keys must keep the names "size"
 * and "isFilled" that the recipe uses.
 */
function TextAffix(props: HtmlProps<'span'>) {
  return <span dir="auto" {...getHtmlProps(props, affix(use(Context)))} />;
}
TextAffix.displayName = 'Quorvel.DesignSystem.InputLoudStructure.TextAffix';

InputLoudStructure.TextAffix = TextAffix;
InputLoudStructure.Context = Context;
