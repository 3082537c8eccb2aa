/*
 * Draws the frame around a message preview, either a phone of fixed size or a window as wide as
 * its container. The `phone` flag selects the frame's variant and the decoration at the top, a
 * notch or a bar with three dots. On a locked phone a picture fills the background, and date and
 * time come before the content.
 */
import type { ReactNode } from 'react';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { DIVIDING_LINE } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import lockScreenPicture from './lock-screen.svg';

/**
 * Used for the frame's background here and offered to callers as `EmailPreviewV3.BackgroundImage`.
 */
export const LOCK_SCREEN_PICTURE: string = lockScreenPicture;

const frame = recipe({
  base: {
    display: 'flex',
    flexDirection: 'column',
    maxWidth: 'fullWidth',
    overflow: 'hidden',
    color: 'foreground.neutral',
    backgroundColor: 'background.page',
  },
  variants: {
    phone: {
      true: {
        width: '[350px]',
        height: '[670px]',
        border: '[8px solid #333]',
        borderRadius: '[44px]',
        backgroundSize: 'cover',
      },
      false: { width: 'fullWidth', border: DIVIDING_LINE, borderRadius: 'l' },
    },
  },
});
/**
 * `flex: none` keeps the notch at its full height when the content is taller than the phone; the
 * auto margins centre it.
 */
const notch = classOf({
  flex: 'none',
  width: '1200',
  height: '300',
  margin: '[12px auto]',
  borderRadius: 'rounded',
  background: 'static.black',
});
const windowBar = classOf({
  display: 'flex',
  gap: '100',
  padding: '[14px 16px]',
  background: 'background.neutralFaded',
  '& > *': { width: '150', height: '150', borderRadius: 'rounded', background: 'foreground.ghost' },
});

export interface MessagePreviewDeviceProps {
  phone?: boolean;
  /** Only shown for a phone. */
  lockscreen?: boolean;
  /** Both texts in their final form. */
  lockscreenDateTime?: { date: string; time: string };
  qaType?: string;
  /**
   * Rendered last and as direct items of the frame's flex column, which is what lets an item with
   * `flex: 1` fill the height that remains.
   */
  children?: ReactNode;
}

/** The phone or window in which a client will read a message. Like the message, it is light in every theme. */
export function MessagePreviewDevice({
  phone = false,
  lockscreen,
  lockscreenDateTime,
  qaType,
  children,
}: MessagePreviewDeviceProps) {
  // `lockscreen` without `phone` has no effect. With both but no `lockscreenDateTime`, the picture
  // appears without the two texts.
  const isLocked = phone && lockscreen;
  return (
    <div
      data-theme="light"
      className={frame({ phone })}
      style={isLocked ? { backgroundImage: `url("${LOCK_SCREEN_PICTURE}")` } : undefined}
      {...getQaProps(qaType)}
    >
      {phone ? (
        <div className={notch} />
      ) : (
        <div className={windowBar}>
          <span />
          <span />
          <span />
        </div>
      )}
      {isLocked && lockscreenDateTime && (
        <div>
          <Text font="body-m-medium" color="onLoud" align="center" css={{ marginBlockStart: '200' }}>
            {lockscreenDateTime.date}
          </Text>
          <Text font="header-2xl-bold" color="onLoud" align="center" dir="auto">
            {lockscreenDateTime.time}
          </Text>
        </div>
      )}
      {children}
    </div>
  );
}
