/*
 * Renders a CardHead whose title is wrapped in a span that, under the tablet condition, keeps a
 * minimum height and centres its content. Description and action pass straight through to the
 * head.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { CardHead, type CardHeadProps } from '#src/shared-ui/settings-blocks/CardHead.tsx';

// Vertically aligned with the drawer's close button, even without an action.
const line = css({ tablet: { display: 'flex', alignItems: 'center', minHeight: '500' } });

interface DrawerTitleProps extends Pick<CardHeadProps, 'description' | 'action'> {
  children: ReactNode;
}

export const DrawerTitle = ({ children, ...head }: DrawerTitleProps) => (
  <CardHead font="header-s-semibold" title={<span className={line}>{children}</span>} {...head} />
);
