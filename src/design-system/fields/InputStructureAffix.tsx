/*
 * Renders the places before and after the input inside a field's box. A click on one calls the
 * field's focus function from context, so the space around an icon or a unit acts as part of the
 * input. The prefix and suffix share one wrapper, which picks the outer padding from the field's
 * size and marks its side in data-affix, the attribute that the content styles of the box look
 * for.
 */
import { use } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx, mergeStyles, recipe } from '#src/design-system/foundations/css.ts';
import type { InputSize } from './inputLook.ts';
import {
  InputStructureContext,
  useInputStructureDisabled,
  useInputStructureFocus,
} from './InputStructureContext.ts';

type AffixProps = HtmlProps<
  'div',
  { /** Clicking here doesn't move the caret. */ noFocus?: boolean; isDisabled?: boolean }
>;

/** A place in a field's box. Clicking it puts the caret into the input. */
export function InputStructureAffix({ noFocus, isDisabled, css, ...rest }: AffixProps) {
  // Undefined with noFocus, which drops both handlers below, so a press then keeps its normal
  // browser behaviour.
  const focus = useInputStructureFocus(noFocus);
  const isOff = useInputStructureDisabled() || isDisabled;
  const look = mergeStyles(css, isOff && { color: 'foreground.disabled' }, noFocus && { cursor: 'unset' });
  return (
    <div
      role="presentation"
      // Otherwise the input would lose the focus, and be validated, on the way.
      onMouseDown={focus && ((event) => event.preventDefault())}
      onClick={focus}
      {...getHtmlProps({ ...rest, css: look })}
    />
  );
}
InputStructureAffix.displayName = 'Quorvel.DesignSystem.InputStructure.Affix';

/**
 * The side variant chooses the edge and the padding variant sets the variable it reads, so the two
 * combine freely: a tight suffix gets 8px at its inline end.
 */
const look = recipe({
  base: {
    display: 'flex',
    alignItems: 'center',
    flexShrink: 0,
    color: 'foreground.neutralFaded',
    cursor: 'text',
  },
  variants: {
    side: {
      prefix: { paddingInlineStart: '[var(--affix-padding)]' },
      suffix: { paddingInlineEnd: '[var(--affix-padding)]' },
    },
    padding: {
      default: { '--affix-padding': '16px' },
      small: { '--affix-padding': '12px' },
      tight: { '--affix-padding': '8px' },
    },
  },
});

export type AffixWrapperProps = AffixProps & { size?: InputSize; paddingSize?: 'default' | 'small' };

function Wrapper({
  side,
  size,
  paddingSize,
  className,
  ...rest
}: AffixWrapperProps & { side: 'prefix' | 'suffix' }) {
  const fieldSize = use(InputStructureContext).size;
  // A small paddingSize gives 8px at either field size. Otherwise the affix's own size counts
  // before the field's, so in a small field it gets 12px.
  const padding = paddingSize === 'small' ? 'tight' : (size ?? fieldSize);
  return (
    <InputStructureAffix data-affix={side} className={cx(look({ side, padding }), className)} {...rest} />
  );
}

export const InputStructurePrefix = (props: AffixWrapperProps) => <Wrapper side="prefix" {...props} />;
InputStructurePrefix.displayName = 'Quorvel.DesignSystem.InputStructure.Prefix';

export const InputStructureSuffix = (props: AffixWrapperProps) => <Wrapper side="suffix" {...props} />;
InputStructureSuffix.displayName = 'Quorvel.DesignSystem.InputStructure.Suffix';
