/*
 * Draws the square icon tile of a voucher or similar item and holds the named gradients behind it.
 * The choices for a voucher's colour are derived from the same gradient table, so a picker and the
 * tile show the same colours. The colour's name serves as both value and label.
 */
import { TicketIcon } from '#src/design-icons/TicketIcon.tsx';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { LegacyIcon, type LegacyIconProps } from '#src/shared-ui/legacy-basics/LegacyIcon.tsx';

/** The colours of vouchers and memberships. */
export const THUMBNAIL_GRADIENTS: Readonly<Record<string, string>> = {
  purple: 'linear-gradient(-45deg, #be4af4 0%, #5c37f6 100%)',
  blue: 'linear-gradient(-225deg, #0b6dd9 0%, #5fabff 100%)',
  dark: 'linear-gradient(-225deg, #101928 0%, #203047 100%)',
  green: 'linear-gradient(-45deg, #00a69c 0%, #009d62 100%)',
  orange: 'linear-gradient(-45deg, #edb01b 0%, #de6426 100%)',
  metallic: 'linear-gradient(-225deg, #fafafc 0%, #d5d7da 100%)',
  gray: 'linear-gradient(-225deg, #e7e8e9, #879093 100%)',
};

/**
 * Its neutral background is what remains visible when no inline gradient is set.
 */
const tile = css({
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: '[56px]',
  height: '[56px]',
  borderRadius: 'm',
  background: 'background.neutralFaded',
});

interface VoucherThumbnailProps {
  color?: string;
  /**
   * Takes precedence over `iconComponent`, which is then not passed on, not even its default.
   */
  iconName?: string;
  iconComponent?: LegacyIconProps['iconComponent'];
  iconColor?: string;
  iconSize?: string;
  /** A plain background instead of the colour. */
  bgColor?: 'grey-light-200';
  qaType?: string;
}

/**
 * Any `bgColor` drops the inline gradient. A `color` that isn't a key of the table gives no
 * gradient either, so both cases show the background of `tile`.
 */
export const VoucherThumbnail = ({
  color = 'purple',
  iconName,
  iconComponent = TicketIcon,
  iconColor = 'white',
  iconSize = '24',
  bgColor,
  qaType,
}: VoucherThumbnailProps) => (
  <div
    data-theme="light"
    className={tile}
    style={bgColor ? undefined : { background: THUMBNAIL_GRADIENTS[color] }}
    {...getQaProps(qaType)}
  >
    <LegacyIcon
      name={iconName}
      iconComponent={iconName ? undefined : iconComponent}
      color={iconColor}
      size={iconSize}
    />
  </div>
);
VoucherThumbnail.displayName = 'Quorvel.VoucherThumbnail';

/** The colours that can be chosen for a voucher. Metallic marks a used one. */
export const VOUCHER_COLOR_OPTIONS = ['blue', 'dark', 'green', 'orange', 'purple'].map((name) => ({
  label: name,
  value: name,
  color: THUMBNAIL_GRADIENTS[name]!,
}));

/**
 * Finds only the colours on offer: "blue" gives "blue", while "gray" gives undefined although it
 * has a gradient.
 */
export const getVoucherColorLabel = (color: string | null | undefined) =>
  color && VOUCHER_COLOR_OPTIONS.find(({ value }) => value === color)?.label;
