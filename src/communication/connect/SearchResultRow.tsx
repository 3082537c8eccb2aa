/*
 * Gives what the search finds a common row: an avatar, a name with an optional second line, and an
 * optional mark at the end. The whole row is one button. Its `qaType` is also what the arrow keys
 * of the search look for, so changing it would take the rows out of the keyboard's path.
 */
import type { ReactNode } from 'react';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { innerFocusRing } from '#src/design-system/foundations/innerFocusRing.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  width: 'fullWidth',
  minHeight: '500',
  paddingBlock: '50',
  paddingInline: '100',
  borderRadius: 'm',
  textAlign: 'start',
  color: 'foreground.neutral',
  _hover: { background: 'background.transparentHover' },
  _focusVisible: { ...innerFocusRing._focusVisible, background: 'background.transparentHover' },
});

/**
 * Takes the width that avatar and mark leave. Without the zero minimum a long name would push the
 * mark out instead of ending in an ellipsis.
 */
const words = css({ flex: '1 1 0', display: 'grid', minWidth: '0' });

interface SearchResultRowProps {
  avatar: ReactNode;
  name: string;
  /** A second line. */
  detail?: string;
  mark?: ReactNode;
  onAction: () => void;
}

/** One thing that the search of Connect has found. */
export const SearchResultRow = ({ avatar, name, detail, mark, onAction }: SearchResultRowProps) => (
  <ButtonBehaviour className={row} qaType="connect-search-result" onAction={onAction}>
    {avatar}
    <span className={words}>
      <Text as="span" font="body-s-medium" overflow="ellipsis">
        {name}
      </Text>
      {detail && (
        <Text as="span" font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
          {detail}
        </Text>
      )}
    </span>
    {mark}
  </ButtonBehaviour>
);
