import { Button } from '#src/design-system/actions/Button.tsx';
import type { ActionProps } from '#src/design-system/actions/useActionComponent.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Badged, type BadgeOptions } from './Badged.tsx';

interface InboxButtonProps extends ActionProps, BadgeOptions {
  /** The label, including the number in the badge. */
  label: string;
  icon: DesignIconComponent;
  qaType?: string;
}

/** A button at the end of the frame's bar that opens an inbox and shows how many entries are new. */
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
