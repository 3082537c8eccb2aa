import type { ReactNode } from 'react';
import { __ } from '#src/appointments/texts.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { css } from '#src/design-system/foundations/css.ts';

const row = css({
  display: 'grid',
  gridTemplateColumns: '[auto minmax(0, 1fr)]',
  alignItems: 'center',
  gap: '100',
  marginInlineStart: '-100',
});
const together = css({ display: 'flex', alignItems: 'center' });

interface StepHeaderProps {
  title: string;
  description?: ReactNode;
  /** Missing on the step that the drawer began with. */
  onBack?: () => unknown;
  /** Before the button that closes the drawer. */
  actions?: ReactNode;
}

export function StepHeader({ title, description, onBack, actions }: StepHeaderProps) {
  const texts = <Drawer.Title.Content title={title} description={description} />;
  const content = onBack ? (
    <div className={row}>
      <Drawer.DesktopAction icon={ArrowLeftIcon} onAction={onBack}>
        {__('Back')}
      </Drawer.DesktopAction>
      {texts}
    </div>
  ) : (
    texts
  );
  const close = <Drawer.HeaderFlow.Close />;
  // Kept together, so that on a phone they stay beside the title.
  const suffix = actions ? (
    <div className={together}>
      {actions}
      {close}
    </div>
  ) : (
    close
  );
  return <Drawer.HeaderFlow content={content} suffix={suffix} />;
}
