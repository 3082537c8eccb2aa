/*
 * Renders a single-choice list as a grid of colour or picture swatches. Each entry of `colors`
 * becomes an `Item`, which joins the radio group of the surrounding `ChoiceListWrapper` through
 * `useChoiceListItem`. The `Swatch` shows the state, while the input beside it takes focus and
 * presses. Ready-made colour lists, built from the global tokens, hang on the component.
 */
import { getQaId, getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx, recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { mergeUnsafeClassName } from '#src/design-system/foundations/mergeUnsafeClassName.ts';
import { Swatch } from '#src/design-system/swatch/Swatch.tsx';
import { FOCUS_RING } from '#src/design-system/toggles/rowStates.ts';
import { ToggleInput } from '#src/design-system/toggles/ToggleInput.tsx';
import { GLOBAL_TOKENS } from '#src/design-system/tokens/globalTokens.ts';
import { type ChoiceGroupProps, ChoiceListWrapper, type OneChoice } from './ChoiceListWrapper.tsx';
import { type ChoiceItemOptions, useChoiceListItem } from './useChoiceListItem.ts';

interface SwatchOption {
  /**
   * Also the React key, so it must be unique within `colors`.
   */
  value: string;
  /** The colour's name for screen readers. */
  label: string;
  /**
   * Both this and `imageUrl` may be missing, as in the "Empty" entry below.
   */
  color?: string;
  imageUrl?: string;
}

const GRID: StyleObject = {
  display: 'grid',
  width: 'fullWidth',
  gridTemplateColumns: '[repeat(auto-fill, minmax({sizes.400}, 1fr))]',
  gap: '200',
};

/** One colour out of several. */
export function ChoiceListSwatch<Value extends string = string>({
  colors,
  css: style,
  className,
  unsafeClassName,
  ...rest
}: Omit<ChoiceGroupProps, 'children'> & OneChoice<Value> & { colors: readonly SwatchOption[] }) {
  const itemQaType = getQaId(`${rest.qaType}-item`, rest.qaType);
  // `css` and the class names were taken out of `rest`, so they style the grid and not the element
  // around the header and grid.
  return (
    <ChoiceListWrapper {...rest} choiceType="single" headerSize="xs">
      <div className={cx(css(GRID, style), mergeUnsafeClassName({ className, unsafeClassName }))}>
        {colors.map(({ value, label, color, imageUrl }) => (
          <Item
            key={value}
            value={value}
            color={color}
            imageUrl={imageUrl}
            aria-label={label}
            qaType={itemQaType}
          />
        ))}
      </div>
    </ChoiceListWrapper>
  );
}
ChoiceListSwatch.displayName = 'Quorvel.DesignSystem.ChoiceListSwatch';

/**
 * The token's key serves as both value and label: a key `sky` gives `{ label: 'sky', value: 'sky'
 * }` with that hue's `default` as its colour. Renaming a token therefore changes the value that
 * `onChange` reports.
 */
const customColors: SwatchOption[] = Object.entries(GLOBAL_TOKENS.color.custom).map(([key, hue]) => ({
  label: key,
  value: key,
  color: hue.default,
}));
ChoiceListSwatch.customColors = customColors;
// The added entry is an ordinary option: choosing it reports the string "empty", not `null`, and
// callers have to handle that value.
ChoiceListSwatch.customColorsWithEmptyState = [
  ...customColors,
  { label: 'Empty', value: 'empty' },
] as SwatchOption[];

/**
 * `fit-content` keeps the wrapper as small as its swatch, even where the grid column is wider.
 */
const round = css({ display: 'flex', width: 'fit-content', borderRadius: 'rounded' });

// The focus ring surrounds the swatch's own ring, which is larger when the swatch is selected.
const ring = recipe({
  base: { '.group:has(> input:focus-visible) &': { _before: FOCUS_RING } },
  variants: { isDisabled: { true: { opacity: 'disabled' } } },
});

type ItemProps = ChoiceItemOptions &
  Pick<SwatchOption, 'color' | 'imageUrl'> & { isSelected?: boolean; qaType?: string };

function Item({ color, imageUrl, qaType, ...rest }: ItemProps) {
  // `color`, `imageUrl` and `qaType` stay behind; the hook gets the value, the `aria-label` and
  // the state flags.
  const { wrapperProps, inputProps, isSelected, isDisabled } = useChoiceListItem({
    ...rest,
    inputType: 'radio',
  });
  // The `group` class and the input as a direct child are both needed by the selector in `ring`;
  // an element between them would remove the focus ring. `className` comes last because it
  // replaces the one in `wrapperProps`, which is merged in again here.
  return (
    <div {...wrapperProps} {...getQaProps(qaType)} className={cx(wrapperProps.className, 'group', round)}>
      <Swatch
        color={color}
        imageUrl={imageUrl}
        isSelected={isSelected}
        hasAction={!isDisabled}
        className={ring({ isDisabled })}
      />
      <ToggleInput {...inputProps} />
    </div>
  );
}
Item.displayName = 'Quorvel.DesignSystem.ChoiceListSwatch.Item';
ChoiceListSwatch.Item = Item;
