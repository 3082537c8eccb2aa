import { useFocusRingStyles } from '#src/design-system/actions/useFocusRingStyles.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { useDSNavigation } from '#src/design-system/navigation/DSNavigationProvider.tsx';
import { BaseAnchor, type BaseAnchorProps } from './BaseAnchor.tsx';

/** A link that uses the application's own anchor. It has the colour and underline of the surrounding text. */
export function AnchorBehaviour({ className, ...rest }: BaseAnchorProps) {
  const { baseAnchorAs: Anchor = BaseAnchor } = useDSNavigation();
  const focusRing = useFocusRingStyles();
  const isFocusable = rest.tabIndex === undefined || rest.tabIndex >= 0;
  return <Anchor {...rest} className={cx(isFocusable ? focusRing : 'util-focusRing --none', className)} />;
}
AnchorBehaviour.displayName = 'Quorvel.DesignSystem.AnchorBehaviour';
