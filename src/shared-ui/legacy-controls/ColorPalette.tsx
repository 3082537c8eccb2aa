/*
 * Offers colours as a row of swatches and marks the one that equals the current value.
 * `ColorPalette` keeps no state: it reports a choice through `onChange` and relies on its parent
 * to send the new `value` back. Each swatch is a `ColorSample` wrapped in `withInteractiveState`,
 * and `hasAction` decides whether it presents itself as a toggle or as a picture.
 */
import type { Ref } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Swatch, type SwatchProps } from '#src/design-system/swatch/Swatch.tsx';
import { stripInteractiveStateProps } from '#src/shared-ui/interactive-state/stripInteractiveStateProps.ts';
import {
  type InteractiveState,
  withInteractiveState,
} from '#src/shared-ui/interactive-state/withInteractiveState.tsx';
import { DIVIDING_LINE } from '#src/shared-ui/legacy-basics/legacyTokens.ts';

const sample = css({ display: 'inline-flex', padding: '75', borderRadius: 'rounded' });

type SampleProps = HtmlProps<
  'span',
  { label: string; selected?: boolean; color?: string; size?: SwatchProps['size'] } & InteractiveState
>;

/**
 * With an action, assistive technology hears whether the sample is pressed; without one it is
 * announced as an image, since a bare `span` has no role to carry the label. The interactive
 * state's props are stripped before the rest goes to the `span`.
 */
const ColorSample = ({ label, selected = false, color, size, ...rest }: SampleProps) => (
  <span
    title={label}
    aria-label={label}
    {...(rest.hasAction ? { 'aria-pressed': selected } : { role: 'img' })}
    {...getHtmlProps(stripInteractiveStateProps(rest), sample)}
  >
    <Swatch color={color} size={size} isSelected={selected} hasAction={rest.hasAction} />
  </span>
);
ColorSample.displayName = 'Quorvel.Form.ColorPalette.ActionColorSample';

export const ActionColorSample = withInteractiveState(ColorSample);

/**
 * There are no default variants, so an undefined option adds nothing. The frame hangs on
 * `noBorder` being false, which is why the component sets that default itself.
 */
const palette = recipe({
  base: { display: 'flex', flexWrap: 'wrap', gap: '50' },
  variants: {
    noBorder: { false: { padding: '150', border: DIVIDING_LINE, borderRadius: 'l' } },
    narrowVariant: { true: { gap: '0', maxWidth: '[248px]' } },
  },
});

interface ColorOption {
  label: string;
  value: string;
  /** The colour to show, if it differs from the value. */
  color?: string;
}

interface ColorPaletteProps {
  colors: readonly ColorOption[];
  value?: string | null;
  onChange?: (value: string) => void;
  noBorder?: boolean;
  narrowVariant?: boolean;
  className?: string;
  qaType?: string;
  ref?: Ref<HTMLDivElement>;
}

/**
 * Case is ignored: '#a5dff8' marks the option '#A5DFF8', and null or undefined marks none.
 * `onChange` receives the option's own spelling. Values double as React keys, so they have to be
 * unique in the list.
 */
export const ColorPalette = ({
  colors,
  value: chosen,
  onChange,
  noBorder = false,
  narrowVariant,
  ...rest
}: ColorPaletteProps) => (
  <div {...getHtmlProps(rest, palette({ noBorder, narrowVariant }))}>
    {colors.map(({ label, value, color = value }) => (
      <ActionColorSample
        key={value}
        label={label}
        color={color}
        selected={value.toUpperCase() === chosen?.toUpperCase()}
        onAction={onChange && (() => onChange(value))}
      />
    ))}
  </div>
);
ColorPalette.displayName = 'Quorvel.Form.ColorPalette';
