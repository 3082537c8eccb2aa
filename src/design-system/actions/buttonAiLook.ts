import { recipe, type StyleObject } from '#src/design-system/foundations/css.ts';

/** The gradient shows through, and the content turns white. */
const lit: StyleObject = {
  color: 'foreground.onLoud',
  '& .white-svg': { opacity: 'visible' },
  _after: { opacity: 'visible' },
};

/** A white sheet over a slightly larger one with the gradient, so that only a fine line of it shows. */
export const buttonAiLook = recipe({
  base: {
    position: 'relative',
    isolation: 'isolate',
    display: 'inline-flex',
    alignItems: 'center',
    gap: '100',
    maxWidth: 'fullWidth',
    paddingBlock: '100',
    paddingInline: '200',
    borderRadius: 'rounded',
    color: 'foreground.neutral',
    whiteSpace: 'nowrap',
    cursor: 'pointer',
    boxShadow: '[0 0 6px 4px {colors.border.accentFaded}]',
    transitionProperty: 'inline-size, box-shadow, scale, color',
    transitionDuration: 'short.m',
    transitionTimingFunction: 'easeOut',
    '& .white-svg': { opacity: 'transparent', transition: 'opacity 200ms' },
    _before: {
      content: '""',
      position: 'absolute',
      inset: '0',
      zIndex: -1,
      borderRadius: 'inherit',
      background: 'background.base',
    },
    _after: {
      content: '""',
      position: 'absolute',
      inset: '[-1px]',
      zIndex: -2,
      borderRadius: 'inherit',
      background: '[var(--gradient-background-url) center / cover]',
      opacity: 'disabled',
    },
  },
  variants: {
    state: {
      ready: {
        _hover: {
          ...lit,
          boxShadow: '[0 0 12px 0 {colors.border.accentFaded}]',
          _before: { background: 'background.transparent' },
        },
        _active: {
          ...lit,
          scale: '0.96',
          _before: { inset: '[-1px]', background: 'background.shade-500' },
        },
      },
      loading: {
        pointerEvents: 'none',
        boxShadow: '[0 0 12px 0 {colors.border.accentFaded}]',
        _after: { inset: '[-2px]', opacity: 'visible' },
      },
      disabled: { boxShadow: 'none', opacity: 'disabled', cursor: 'default', pointerEvents: 'none' },
    },
  },
});
