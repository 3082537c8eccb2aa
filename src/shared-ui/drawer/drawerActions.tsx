/*
 * Supplies the row of actions in a drawer, the padded box around it, and the controls for going
 * back and closing. The containers are built on the legacy `Core` box and merge the caller's class
 * with their own, while the two buttons wrap `DesktopAction` with a fixed icon and a translated
 * label.
 */
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import type { ButtonProps } from '#src/design-system/actions/Button.tsx';
import { DesktopAction } from '#src/design-system/drawer/DrawerActions.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { stripInteractiveStateProps } from '#src/shared-ui/interactive-state/stripInteractiveStateProps.ts';
import {
  type InteractiveState,
  withInteractiveState,
} from '#src/shared-ui/interactive-state/withInteractiveState.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core, type CoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';
import { styledBox } from '#src/shared-ui/legacy-layout/styledBox.tsx';
import { __ } from '#src/shared-ui/texts.ts';

const actions = classOf({ gap: '100' });

/**
 * The order of the props decides who wins: `alignItems` comes before the spread, so a caller can
 * replace it, while `flex` and `justifyContent` are taken out first and only have defaults. With
 * `flex="column"` no alignment is set here, so children are not centred across the column.
 */
export const DrawerActions = ({
  flex = 'row',
  justifyContent = 'space-between',
  className,
  ...rest
}: CoreProps) => (
  <Core
    alignItems={flex === 'row' ? 'center' : undefined}
    {...rest}
    flex={flex}
    justifyContent={justifyContent}
    className={cx(actions, className)}
  />
);
DrawerActions.displayName = 'Quorvel.DrawerActions';

export const DrawerActionsOuterContainer = styledBox('Quorvel.DrawerActionsOuterContainer', {
  paddingBlock: '150',
  paddingInline: '250',
  tablet: { paddingInline: '300' },
});

const wayBack = classOf({ minHeight: '500', cursor: 'pointer', textStyle: 'body.s.medium' });

/**
 * The interactive state arrives as props from `withInteractiveState` and is stripped here, so that
 * it does not travel on to `Core`.
 */
const BackNavigation = ({ className, ...rest }: CoreProps<InteractiveState>) => (
  <Core
    flex="column"
    justifyContent="center"
    {...stripInteractiveStateProps(rest)}
    className={cx(wayBack, className)}
  />
);
BackNavigation.displayName = 'Quorvel.DrawerBackNavigation';
export const DrawerBackNavigation = withInteractiveState(BackNavigation);

export const DrawerBackButton = (props: Omit<ButtonProps, 'children'>) => (
  <DesktopAction icon={ArrowLeftIcon} {...props}>
    {__('Back')}
  </DesktopAction>
);
DrawerBackButton.displayName = 'Quorvel.DrawerBackButton';

/**
 * The default `qaType` applies only when the caller gives none. `children` is left out of the type
 * because the label is fixed.
 */
export const DrawerCloseButton = ({ qaType = 'close-drawer', ...rest }: Omit<ButtonProps, 'children'>) => (
  <DesktopAction icon={CloseIcon} qaType={qaType} {...rest}>
    {__('Close')}
  </DesktopAction>
);
DrawerCloseButton.displayName = 'Quorvel.DrawerCloseButton';
