import { Button } from '#src/design-system/actions/Button.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { NOTICE_GROUNDS } from './noticeGrounds.ts';

export interface NoticeActionProps {
  label: string;
  icon?: DesignIconComponent;
  onAction: () => unknown;
  variant?: 'warning' | 'accent';
}

/** A notice in the bar above the pages, as small as a button. */
export const NavigationHeaderAction = ({ label, icon, onAction, variant = 'accent' }: NoticeActionProps) => (
  <Button
    variant="tertiary"
    css={{ ...NOTICE_GROUNDS[variant], whiteSpace: 'nowrap' }}
    icon={icon}
    iconPosition="left"
    onAction={onAction}
  >
    {label}
  </Button>
);
