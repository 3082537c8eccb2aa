/*
 * Renders pills on top of the design system's Chip and button styles. Pill turns its state into a
 * variant and also shares it through PillContext, from which a PillIcon inside picks its matching
 * colour. Whether an action is given decides the element, for the pill and for its icon alike:
 * with one it is a button, without one it is only displayed.
 */
import { createContext, type ReactNode, use, useMemo } from 'react';
import type { ButtonProps } from '#src/design-system/actions/Button.tsx';
import { buttonLook } from '#src/design-system/actions/buttonLook.ts';
import { pillTextStyle } from '#src/design-system/actions/buttonSizes.ts';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { type LegacyIconProps, LegacyIcons } from '#src/shared-ui/legacy-basics/LegacyIcon.tsx';
import { LegacyIconButton } from '#src/shared-ui/legacy-basics/LegacyIconButton.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { classOf, entryFor, pixelTable } from '#src/shared-ui/legacy-layout/classTable.ts';
import { styledBox } from '#src/shared-ui/legacy-layout/styledBox.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface PillState {
  checked: boolean;
  color: 'black' | 'blue';
}

/**
 * The default applies to a PillIcon outside a Pill, which then gets no colour of its own.
 */
export const PillContext = createContext<PillState>({ checked: false, color: 'black' });

type PillProps = Partial<PillState> &
  Pick<ButtonProps, 'onAction' | 'isDisabled' | 'className' | 'qaType' | 'children'>;

const parts = classOf({ display: 'flex', alignItems: 'center', gap: '50' });
/**
 * Keeps a pill at its full width in a flex row instead of letting it be squeezed.
 */
const PLACED = { flexShrink: 0 };
/**
 * For the pill without an action: it sets the text style itself and keeps the normal cursor, as
 * there is nothing to press.
 */
const still = css(PLACED, { textStyle: pillTextStyle('m') as 'body.s.medium', cursor: 'default' });

/** A chip. If it only contains a button, such as a cross, it has no action and isn't a button itself. */
export function Pill({
  checked = false,
  color = 'black',
  onAction,
  isDisabled,
  children,
  ...rest
}: PillProps) {
  // Kept stable, so that a render of the pill alone doesn't count as a context change for the
  // icons.
  const state = useMemo(() => ({ checked, color }), [checked, color]);
  // Checked wins over the colour: a checked blue pill is filled like a checked black one, and blue
  // shows only while unchecked.
  const variant = checked ? 'accentFilled' : color === 'blue' ? 'accentOutlined' : 'secondary';
  const content = (
    <PillContext value={state}>
      <span className={parts}>{children}</span>
    </PillContext>
  );
  // A span, because HTML allows no button inside another and the content may hold one, such as a
  // PillIcon with an action.
  if (!onAction)
    return (
      <span
        {...getHtmlProps(
          rest,
          buttonLook({ variant, size: 'm', shape: 'pill', isDisabled, disableScaling: true }),
          still,
        )}
      >
        {content}
      </span>
    );
  return (
    <Chip
      {...rest}
      variant={variant}
      onAction={onAction}
      isDisabled={isDisabled}
      aria-pressed={checked}
      css={PLACED}
    >
      {content}
    </Chip>
  );
}

type PillIconProps = Pick<LegacyIconProps, 'name' | 'iconComponent' | 'size' | 'qaType' | 'aria-label'> &
  Pick<ButtonProps, 'onAction'>;

export function PillIcon({ onAction, ...icon }: PillIconProps) {
  const pill = use(PillContext);
  // Follows the same order as the pill's variant: white on the filled background, blue on the blue
  // outline, otherwise the icon's default.
  const color = pill.checked ? 'white' : pill.color === 'blue' ? 'blue-600' : undefined;
  if (!onAction) return <LegacyIcons {...icon} color={color} />;
  // The label comes before the spread, so an aria-label from the caller replaces "Remove". The
  // negative margins let the button extend into the pill's padding without making the pill taller.
  return (
    <LegacyIconButton
      aria-label={__('Remove')}
      {...icon}
      color={color}
      onAction={onAction}
      shape="pill"
      css={{ marginBlock: '-100', marginInlineEnd: '-150' }}
    />
  );
}
PillIcon.displayName = 'Quorvel.PillIcon';

/**
 * The table has a single entry, for a maxWidth of "200".
 */
const maxWidths = pixelTable([200], (maxWidth) => ({ maxWidth }));

export const PillText = ({ maxWidth, children }: { maxWidth?: string; children?: ReactNode }) => (
  <LegacyText
    as="span"
    type="typeface-caption-15"
    weight="medium"
    ellipsis
    className={cx(entryFor(maxWidths, maxWidth))}
  >
    {children}
  </LegacyText>
);
PillText.displayName = 'Quorvel.PillText';

export const PillBlock = styledBox('PillBlock', { flexShrink: 0 });
