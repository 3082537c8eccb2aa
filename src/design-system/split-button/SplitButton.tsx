/*
 * Joins several buttons into one visual unit inside a labelled `fieldset`. `SplitButton` puts the
 * size, variant and shape into a context, and its items read them from there, so that the halves
 * match without repeated props. The items also square off their touching corners and choose a seam
 * that suits their variant.
 */
import { createContext, type ReactNode, use, useId } from 'react';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import type { ButtonLook, ButtonVariant } from '#src/design-system/actions/buttonLook.ts';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { labelId } from '#src/design-system/foundations/elementIds.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';

type SplitButtonLook = Pick<ButtonLook, 'size' | 'variant' | 'shape'>;

/**
 * These defaults apply to an item rendered outside a `SplitButton`, where there is also no `id`.
 */
export const SplitButtonContext = createContext<SplitButtonLook & { id?: string }>({
  size: 'm',
  variant: 'secondary',
  shape: 'circle',
});
SplitButtonContext.displayName = 'Quorvel.DesignSystem.SplitButtonContext';

/**
 * An item with a later sibling loses its end corners and one with an earlier sibling its start
 * corners, so a middle item loses both. The seam margins skip `:nth-child(2)` because the hidden
 * label is the first child, which makes the first button the second. `isolation` confines the
 * raised `zIndex` of a hovered or focused item to the group.
 */
const styles = {
  wrapper: css({ display: 'inline-flex', minWidth: '0', maxWidth: 'fullWidth', isolation: 'isolate' }),
  itemWrapper: css({
    flexShrink: 1,
    '&:last-child': { flexShrink: 0 },
    '&:has(~ &)': { borderStartEndRadius: 'none', borderEndEndRadius: 'none' },
    '& ~ &': { borderStartStartRadius: 'none', borderEndStartRadius: 'none' },
    '&:is(:hover, :focus-visible)': { zIndex: 1 },
  }),
  // Outlined halves share one line; filled ones have a gap that shows the page.
  outlined: css({ '&:not(:nth-child(2))': { marginInlineStart: '[-1px]' } }),
  filled: css({ '&:not(:nth-child(2))': { marginInlineStart: '[1px]' } }),
};

/**
 * Outlined variants overlap by 1px, so that two borders don't add up to a double line.
 */
const seamOf = (variant?: ButtonVariant) =>
  variant === 'secondary' || variant === 'accentOutlined' ? styles.outlined : styles.filled;

/** Buttons joined into one, such as an action and a menu of related ones. `label` names the whole group. */
export function SplitButton({
  size = 'm',
  variant = 'secondary',
  shape = 'circle',
  label,
  children,
  ...rest
}: HtmlProps<'fieldset', SplitButtonLook & { label: ReactNode }>) {
  const ownId = useId();
  // A caller's `id` wins, and the label's id is derived from the result, so `aria-labelledby` and
  // the hidden label stay in step.
  const id = rest.id ?? ownId;
  return (
    <fieldset aria-labelledby={labelId(id)} {...getHtmlProps(rest, styles.wrapper)}>
      <VisuallyHidden id={labelId(id)}>{label}</VisuallyHidden>
      <SplitButtonContext value={{ id, size, variant, shape }}>{children}</SplitButtonContext>
    </fieldset>
  );
}
SplitButton.displayName = 'Quorvel.DesignSystem.SplitButton';

/**
 * Props of the item itself come after those of the context and override them. The seam follows the
 * same precedence: a `primary` item in a `secondary` group gets the filled seam. `className` is
 * taken out first, so that it is merged with the joining styles instead of replacing them.
 */
export function SplitButtonItem({ className, ...rest }: ButtonProps) {
  const { size, variant, shape } = use(SplitButtonContext);
  return (
    <Button
      size={size}
      variant={variant}
      shape={shape}
      disableScaling
      {...rest}
      className={cx(styles.itemWrapper, seamOf(rest.variant ?? variant), className)}
    />
  );
}
SplitButtonItem.displayName = 'Quorvel.DesignSystem.Core.SplitButtonItem';
SplitButton.Item = SplitButtonItem;
