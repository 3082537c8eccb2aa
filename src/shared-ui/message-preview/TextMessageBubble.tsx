/*
 * Shows a text in a bubble that is as wide as its words need, up to 85% of the row, and keeps the
 * line breaks of the text.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const place = css({ padding: '200' });
/**
 * The smaller radius must follow `borderRadius` to apply to the one corner at the bottom start.
 */
const bubble = css({
  display: 'inline-block',
  maxWidth: '[85%]',
  paddingBlock: '150',
  paddingInline: '200',
  borderRadius: 'xl',
  borderEndStartRadius: 'sm',
  background: 'background.neutralFaded',
});

/** A text message as it appears on a phone. */
export const TextMessageBubble = ({ children }: { children: ReactNode }) => (
  <div className={place}>
    <div className={bubble}>
      <Text dir="auto" preWrap overflow="break">
        {children}
      </Text>
    </div>
  </div>
);
