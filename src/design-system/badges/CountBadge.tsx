import type { ReactNode } from 'react';
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { TextGradientFill } from '#src/design-system/text/TextGradientFill.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { type BadgeEmphasis, badgeLook } from './badgeLook.ts';

interface CountBadgeOptions {
  /** A number, a short text or an element. */
  value?: ReactNode;
  color?: 'neutral' | 'accent' | 'danger' | 'onPrimary' | 'onLoud' | 'gradient';
  emphasis?: BadgeEmphasis;
  size?: 'medium' | 'large';
  /** The background behind the badge. */
  border?: 'page' | 'base' | 'onPrimary' | 'none';
  icon?: DesignIconComponent;
  /** Higher numbers are shown as this one with a plus sign. */
  maxCount?: number;
  /** The fill for a badge of the colour "gradient". */
  gradientImage?: string;
}

export type CountBadgeProps = HtmlProps<'div', CountBadgeOptions>;

const isEmpty = (value: ReactNode) => value === undefined || value === null || value === '';

/** Without a value there is only an icon or a dot to show. */
function effectiveEmphasis({ emphasis = 'high', value, icon }: CountBadgeOptions): BadgeEmphasis {
  if (emphasis === 'compact' || emphasis === 'icon' || !isEmpty(value)) return emphasis;
  return icon ? 'icon' : 'compact';
}

function written(value: ReactNode, maxCount = Infinity): ReactNode {
  if (typeof value !== 'number') return value;
  return value > maxCount ? `${formatNumber(maxCount)}+` : formatNumber(value);
}

/** Shows a number of waiting things. */
export function CountBadge({
  value,
  color = 'neutral',
  emphasis: askedEmphasis,
  size = 'medium',
  border = 'page',
  icon: ItsIcon,
  maxCount,
  gradientImage,
  ...rest
}: CountBadgeProps) {
  const emphasis = effectiveEmphasis({ emphasis: askedEmphasis, value, icon: ItsIcon });
  const look = badgeLook({ color, emphasis, size, borderColor: emphasis === 'low' ? 'none' : border });
  const { style, ...attributes } = getHtmlProps(rest, look);

  const image = color === 'gradient' ? gradientImage : undefined;
  const painted: InlineStyle = image && emphasis !== 'low' ? { '--badge-image': `url("${image}")` } : {};
  const text = emphasis !== 'compact' && emphasis !== 'icon' && written(value, maxCount);

  return (
    <div {...attributes} style={{ ...style, ...painted }}>
      {emphasis !== 'compact' && ItsIcon && <ItsIcon size={size === 'large' ? 's' : 'xs'} />}
      {image && emphasis === 'low' ? (
        <TextGradientFill gradientFillImage={image}>{text}</TextGradientFill>
      ) : (
        text
      )}
    </div>
  );
}
