/*
 * Lays out the closing screen of a flow: a column that holds an icon and a text block, composed by
 * callers as `CompletedState.Icon` and `CompletedState.Content`. The outer column and the text
 * block take their top margins from one shared class table. The parts are assigned to the function
 * after its definition, so importing `CompletedState` brings them along.
 */
import type { ReactNode } from 'react';
import { ProcessCompletedIcon } from '#src/shared-ui/legacy-basics/illustrationIcons.tsx';
import { LegacyText, type LegacyTextProps } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { type ClassKey, classOf, entryFor, pixelTable } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';

/**
 * A margin outside this list has no class in the table: 24 has one, 20 has not.
 */
const topMargins = pixelTable([0, 8, 16, 24, 32, 40, 48, 64, 80], (marginBlockStart) => ({
  marginBlockStart,
}));
const whole = classOf({ width: 'fullWidth' });

/** The end of a successful flow. */
export const CompletedState = ({ marginTop, children }: { marginTop?: ClassKey; children?: ReactNode }) => (
  <Core flex="column" className={entryFor(topMargins, marginTop)}>
    {children}
  </Core>
);
CompletedState.displayName = 'Quorvel.CompletedState';

const Icon = ({ qaType, className }: { qaType?: string; className?: string }) => (
  <Core flex="row" justifyContent="center" className={className}>
    <ProcessCompletedIcon animate margin="0" qaType={qaType} />
  </Core>
);

interface ContentProps {
  title?: ReactNode;
  subtitle?: ReactNode;
  textAlign?: LegacyTextProps['align'];
  marginTop?: ClassKey;
  fullWidth?: boolean;
  textType?: string;
  children?: ReactNode;
}

/**
 * `alignSelf` centres the children at their own width, and `fullWidth` adds the class that
 * stretches their box across the column. Without children that padded box is left out, so no empty
 * space follows the subtitle.
 */
const Content = ({
  title,
  subtitle,
  textAlign = 'center',
  marginTop = '16',
  fullWidth = false,
  textType = 'typeface-title-24',
  children,
}: ContentProps) => (
  <Core flex="column" space="8" className={entryFor(topMargins, marginTop)}>
    <LegacyText type={textType} weight="semibold" align={textAlign} qaType="content-title">
      {title}
    </LegacyText>
    <LegacyText
      type="typeface-paragraph-15"
      color="grey-dark-400"
      align={textAlign}
      qaType="content-subtitle"
    >
      {subtitle}
    </LegacyText>
    {children && (
      <Core padding="16-0-0-0" alignSelf="center" className={fullWidth ? whole : undefined}>
        {children}
      </Core>
    )}
  </Core>
);

CompletedState.Icon = Icon;
CompletedState.Content = Content;
