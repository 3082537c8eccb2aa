/*
 * Makes a card with text at the start and an optional icon at the end; the action and the QA type
 * pass straight on to the card.
 */
import type { ReactNode } from 'react';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

const row = css({ display: 'flex', alignItems: 'center', gap: '200', padding: '200', textAlign: 'start' });
/**
 * Takes the spare width, and the zero minimum lets it shrink below its content's width.
 */
const words = css({ flexGrow: 1, minWidth: '0' });

interface UserMenuRowProps {
  children: ReactNode;
  onAction: () => unknown;
  icon?: DesignIconComponent;
  qaType?: string;
}

/** A call to action in the person's own menu. */
export const UserMenuRow = ({ children, icon: ItsIcon, ...card }: UserMenuRowProps) => (
  <Card variant="lowest" {...card}>
    <span className={row}>
      <span className={words}>{children}</span>
      {ItsIcon && <ItsIcon size="2xl" />}
    </span>
  </Card>
);
