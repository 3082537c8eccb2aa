import type { ReactNode } from 'react';
import { InfoIcon } from '#src/design-icons/InfoIcon.tsx';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import type { DesignIconComponent, IconColor } from '#src/design-system/icon/Icon.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

const look = recipe({
  base: {
    ...tintedGround,
    display: 'flex',
    alignItems: 'baseline',
    gap: '150',
    paddingBlock: '150',
    paddingInline: '200',
    borderRadius: 'l',
    textStyle: 'body.s.regular',
  },
  variants: {
    variant: {
      neutral: { background: 'background.neutralFaded' },
      accent: { background: 'background.accentFaded' },
      accentFaded: { background: 'background.accentFaded' },
      warning: { background: 'background.warningFaded' },
      error: { background: 'background.dangerFaded' },
    },
  },
});

/** A suffix that would squeeze the text, or itself, stands below it. */
const line = recipe({
  base: {
    display: 'flex',
    flexWrap: 'wrap',
    flexGrow: '1',
    alignItems: 'baseline',
    rowGap: '100',
    columnGap: '150',
    minWidth: '0',
  },
  // A title with its text is higher than a button, which then starts where they do.
  variants: { hasTitle: { true: { alignItems: 'flex-start' } } },
});
/** The icon and the suffix line up with the text's first line: an invisible character gives them its baseline. */
const besideFirstLine = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  '&::before': { content: '"\\200b"', marginInlineEnd: '[-12px]' },
});

const ICONS = {
  neutral: [InfoIcon, 'neutralFaded'],
  accent: [InfoIcon, 'accent'],
  accentFaded: [InfoIcon, 'accent'],
  warning: [WarningIcon, 'warning'],
  error: [WarningCircleIcon, 'danger'],
} as const;

interface CalloutOptions {
  variant?: keyof typeof ICONS;
  title?: ReactNode;
  description?: ReactNode;
  /** Replaces the variant's own icon. */
  icon?: DesignIconComponent;
  iconComponentColor?: IconColor;
  hasIcon?: boolean;
  /** Shown at the end of the line, such as a button. */
  suffix?: ReactNode;
  /** Shown below the text, such as buttons. */
  children?: ReactNode;
}

export type CalloutProps = HtmlProps<'div', CalloutOptions>;

/** A short message right where it matters. */
export function Callout({
  variant = 'neutral',
  title,
  description,
  icon,
  iconComponentColor,
  hasIcon = true,
  suffix,
  children,
  ...rest
}: CalloutProps) {
  const [itsOwnIcon, color] = ICONS[variant];
  const ItsIcon = icon ?? itsOwnIcon;
  return (
    <div {...getHtmlProps(rest, look({ variant }))}>
      {hasIcon && (
        <div className={besideFirstLine}>
          <ItsIcon color={iconComponentColor ?? color} />
        </div>
      )}
      <div className={line({ hasTitle: Boolean(title) })}>
        <Flex direction="vertical" grow={1} gap="50" css={{ flexBasis: '[12rem]', minWidth: '0' }}>
          {title && <Text font="body-s-semibold">{title}</Text>}
          {description && <Text>{description}</Text>}
          {children && <Flex css={{ marginBlockStart: '50' }}>{children}</Flex>}
        </Flex>
        {suffix && <div className={besideFirstLine}>{suffix}</div>}
      </div>
    </div>
  );
}
Callout.displayName = 'Quorvel.DesignSystem.Callout';
