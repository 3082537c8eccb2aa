/*
 * Lists things as rows with a picture, a column of words and actions. `AccountRows` draws the
 * lines between the rows, so the rows have to be its direct children.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const list = css({ '& > li + li': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' } });
const row = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '200', paddingBlock: '200' });
/**
 * The words take the free space; a `minWidth` of 0 lets them shrink below their longest word.
 */
const words = css({ flex: '1 1 120px', minWidth: '0' });

export const AccountRows = ({ children }: { children: ReactNode }) => <ul className={list}>{children}</ul>;

interface AccountRowProps {
  picture: ReactNode;
  title: string;
  /**
   * Each line is also its React key, so the lines of one row must differ.
   */
  lines?: readonly string[];
  qaType?: string;
  /** The row's actions. */
  children?: ReactNode;
}

export const AccountRow = ({ picture, title, lines = [], qaType, children }: AccountRowProps) => (
  <li className={row} data-qa={qaType}>
    {picture}
    <div className={words}>
      <Text font="body-s-semibold" overflow="break">
        {title}
      </Text>
      {lines.map((line) => (
        <Text key={line} font="body-xs-regular" color="neutralFaded">
          {line}
        </Text>
      ))}
    </div>
    {children}
  </li>
);
