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

interface StepHeaderProps {
  title: string;
  description?: ReactNode;
  /** Missing on the step that the drawer began with. */
  onBack?: () => unknown;
}

export function StepHeader({ title, description, onBack }: StepHeaderProps) {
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
  return <Drawer.HeaderFlow content={content} suffix={<Drawer.HeaderFlow.Close />} />;
}
