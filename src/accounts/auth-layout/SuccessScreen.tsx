/*
 * Lays out a completed state with a title, a subtitle and a button, in one form for phones and
 * another for wider screens. Some props only steer the layout, and the rest are passed on as
 * words.
 */
import type { ReactNode } from 'react';
import { CompletedState } from '#src/shared-ui/legacy-card/CompletedState.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import type { ComponentProps } from 'react';

export interface SuccessScreenProps {
  title: string;
  subtitle: ReactNode;
  button: ReactNode;
  withDesktopIcon?: boolean;
  /** The width on a phone. */
  textAlign?: ComponentProps<typeof CompletedState.Content>['textAlign'];
  mobileButtonFullWidth?: boolean;
}

export function SuccessScreen({
  button,
  withDesktopIcon = false,
  textAlign,
  mobileButtonFullWidth,
  ...words
}: SuccessScreenProps) {
  const isPhone = useIsMobile();
  // The caller's textAlign and mobileButtonFullWidth count only on a phone. Elsewhere the top
  // margin is 16 with the icon and 0 without it.
  const layout = isPhone
    ? { textAlign, fullWidth: mobileButtonFullWidth }
    : { fullWidth: true, marginTop: withDesktopIcon ? '16' : '0' };
  return (
    <section aria-label={words.title}>
      <CompletedState marginTop={isPhone ? '48' : undefined}>
        {(isPhone || withDesktopIcon) && <CompletedState.Icon qaType="success-icon" />}
        <CompletedState.Content {...words} {...layout}>
          {button}
        </CompletedState.Content>
      </CompletedState>
    </section>
  );
}
