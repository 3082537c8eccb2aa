import { Button } from '#src/design-system/actions/Button.tsx';
import type { ActionProps } from '#src/design-system/actions/useActionComponent.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Badged, type BadgeOptions } from './Badged.tsx';

interface InboxButtonProps extends ActionProps, BadgeOptions {
  /** With the number that the badge shows. */
  label: string;
  icon: DesignIconComponent;
  qaType?: string;
}

/** At the end of the frame's bar: leads to what has arrived, and says how much of it is new. */
export const InboxButton = ({
  label,
  icon: ItsIcon,
  badgeValue,
  badgeProps,
  hasBadge,
  secondBadgeProps,
  ...action
}: InboxButtonProps) => (
  <Button
    variant="tertiary"
    isLabelHidden
    customIcon={
      <Badged
        badgeValue={badgeValue}
        badgeProps={badgeProps}
        hasBadge={hasBadge}
        secondBadgeProps={secondBadgeProps}
      >
        <ItsIcon />
      </Badged>
    }
    {...action}
  >
    {label}
  </Button>
);
