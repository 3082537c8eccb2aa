import { recipe, type StyleObject } from '#src/design-system/foundations/css.ts';

export type InputSize = 'default' | 'small';

export const INPUT_HEIGHTS = { default: 48, small: 40 } satisfies Record<InputSize, number>;

export interface BoxLook {
  size?: InputSize;
  isRounded?: boolean;
  isError?: boolean;
  isSuccess?: boolean;
}

/**
 * The bordered box of everything for typing or choosing. Its parts read `--field-padding`. What surrounds a small one can
 * set `--field-height`.
 */
export const boxLook = recipe({
  base: {
    '--field-border': '[{colors.border.neutral}]',
    '--field-focus': '[{colors.border.primary}]',
    position: 'relative',
    display: 'flex',
    flexGrow: 1,
    minWidth: '0',
    border: '1px solid var(--field-border)',
    borderRadius: 'm',
    background: 'background.base',
    color: 'foreground.neutral',
    textStyle: 'body.s.regular',
    transitionProperty: 'border-color, box-shadow',
    transitionDuration: 'short.s',
    _hover: { '--field-border': '[{colors.border.neutralHover}]' },
    // A button keeps this look while its list is open. A field whose list is always visible has it only while focused.
    '&:has(> :focus, > [aria-expanded=true]:not(input))': {
      borderColor: '[var(--field-focus)]',
      boxShadow: '[inset 0 0 0 1px var(--field-focus)]',
      // With forced colours, the shadow disappears and this line is visible.
      outline: '1px solid transparent',
    },
  },
  variants: {
    size: {
      default: { minHeight: `[${INPUT_HEIGHTS.default}px]`, '--field-padding': '16px' },
      small: { minHeight: `[var(--field-height, ${INPUT_HEIGHTS.small}px)]`, '--field-padding': '12px' },
    },
    isRounded: { true: { borderRadius: 'rounded' } },
    isSuccess: {
      true: {
        '--field-border': '[{colors.border.positive}]',
        _hover: { '--field-border': '[{colors.border.positive}]' },
      },
    },
    isError: {
      true: {
        '--field-border': '[{colors.border.danger}]',
        '--field-focus': '[{colors.border.danger}]',
        _hover: { '--field-border': '[{colors.border.dangerHover}]' },
      },
    },
    isDisabled: {
      true: { borderColor: 'transparent', background: 'background.disabled', color: 'foreground.disabled' },
    },
  },
  defaultVariants: { size: 'default' },
});

/** The box shows the focus, so the control inside doesn't have to. */
export const BARE_CONTROL: StyleObject = {
  outline: 'none',
  boxShadow: 'none',
  appearance: 'none',
  '&::-webkit-inner-spin-button, &::-webkit-search-cancel-button': { appearance: 'none' },
  '&[type=number]': { appearance: 'textfield' },
};

/** Whatever its direction, the text starts at the page's start edge, below the label. */
export const FROM_PAGE_START: StyleObject = {
  ':dir(ltr) > &': { textAlign: 'left' },
  ':dir(rtl) > &': { textAlign: 'right' },
};

/** The content of the box between its affixes. */
export const BOX_CONTENT: StyleObject = {
  flexGrow: 1,
  minWidth: '0',
  '--before': 'var(--field-padding)',
  '--after': 'var(--field-padding)',
  paddingInline: '[var(--before-own, var(--before)) var(--after-own, var(--after))]',
  borderRadius: 'inherit',
  '[data-affix=prefix] + &': { '--before': '8px' },
  '&:has(~ [data-affix=suffix])': { '--after': '8px' },
  // For text in the opposite direction of the page, the sides are swapped.
  '&:is(:dir(rtl) > :dir(ltr), :dir(ltr) > :dir(rtl))': {
    '--before-own': 'var(--after)',
    '--after-own': 'var(--before)',
  },
};
