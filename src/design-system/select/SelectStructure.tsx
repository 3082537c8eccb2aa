/*
 * Provides the box that both kinds of select share, with its value text, chevron and the style of
 * the covering control. The root passes its state down by two contexts: `SelectContext` for the
 * value text, and `InputStructureContext` for the affixes, which are the same as those of inputs.
 * The control is laid over the box 1px beyond each edge, so its width adds 2px: 202px for a
 * containing block of 200px. Being transparent, it leaves `Value` and `Chevron` visible while it
 * takes the presses.
 */
import { use, useMemo } from 'react';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { inputAffixes } from '#src/design-system/fields/inputAffixes.tsx';
import { BARE_CONTROL, BOX_CONTENT, type BoxLook, boxLook } from '#src/design-system/fields/inputLook.ts';
import { InputStructureContext } from '#src/design-system/fields/InputStructureContext.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { keepLastDigits } from '#src/design-system/text/keepLastDigits.tsx';
import { CUT_LINE } from '#src/design-system/text/cutLine.ts';
import { SelectContext } from './SelectContext.ts';

type SelectStructureProps = HtmlProps<'div', BoxLook & { isDisabled?: boolean; isPlaceholder?: boolean }>;

function SelectStructureRoot({
  size = 'default',
  isRounded = false,
  isError,
  isSuccess,
  isDisabled = false,
  isPlaceholder = false,
  ...rest
}: SelectStructureProps) {
  // Whatever an outer structure provides is kept for the affixes, except for the three values that
  // this box sets itself.
  const outer = use(InputStructureContext);
  // Both context values are memoized, so the parts that read them don't render again just because
  // the box does.
  const select = useMemo(() => ({ isDisabled, isPlaceholder, size }), [isDisabled, isPlaceholder, size]);
  const affixes = useMemo(
    () => ({ ...outer, isDisabled, isRounded, size }),
    [outer, isDisabled, isRounded, size],
  );
  return (
    <SelectContext value={select}>
      <InputStructureContext value={affixes}>
        <div {...getHtmlProps(rest, boxLook({ size, isRounded, isError, isSuccess, isDisabled }))} />
      </InputStructureContext>
    </SelectContext>
  );
}
SelectStructureRoot.displayName = 'Quorvel.DesignSystem.SelectStructure';

/**
 * `isFaded` has a style only for true; otherwise the text keeps the colour it gets from the box.
 */
const value = recipe({
  base: {
    ...BOX_CONTENT,
    alignSelf: 'center',
    borderRadius: 'none',
    ...CUT_LINE,
  },
  variants: { isFaded: { true: { color: 'foreground.neutralFaded' } } },
});

function Value({ children, ...rest }: HtmlProps<'span'>) {
  const { isPlaceholder, isDisabled } = use(SelectContext);
  // A disabled select isn't faded on top of its disabled look, so there a placeholder and a chosen
  // value have the same colour.
  const look = value({ isFaded: isPlaceholder && !isDisabled });
  return (
    <span aria-disabled={isDisabled || undefined} {...getHtmlProps(rest, look)}>
      {keepLastDigits(children)}
    </span>
  );
}
Value.displayName = 'Quorvel.DesignSystem.SelectStructure.Value';

const Chevron = () => <inputAffixes.IconSuffix icon={ChevronDownIcon} noFocus />;
Chevron.displayName = 'Quorvel.DesignSystem.SelectStructure.Chevron';

/** For the invisible control that covers the whole box and receives the presses. */
export const coveringControl = recipe({
  base: {
    ...BARE_CONTROL,
    position: 'absolute',
    inset: '[-1px]',
    width: '[calc(100% + 2px)]',
    opacity: 'transparent',
    cursor: 'pointer',
    // Only for the browser's own list.
    background: 'background.elevated',
    color: 'foreground.neutral',
    _disabled: { cursor: 'default' },
  },
});

/** The box of a select, for a prefix, a `Value`, the control and a `Chevron`. */
export const SelectStructure = Object.assign(SelectStructureRoot, inputAffixes, { Value, Chevron });
