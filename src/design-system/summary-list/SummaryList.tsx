/*
 * Renders a plain `ul` whose items pair an icon with a sentence. The list sets the spacing between
 * rows, and each item sets the one between its icon and text.
 */
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent, IconColor } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

const list = recipe({ base: { display: 'flex', flexDirection: 'column', gap: '150' } });
/**
 * `flex-start` keeps the icon at the first line when a sentence wraps; centring would move it down
 * to the middle of the text.
 */
const item = recipe({ base: { display: 'flex', alignItems: 'flex-start', gap: '100' } });

/** A few summary sentences, each with an icon. */
export function SummaryList(props: HtmlProps<'ul'>) {
  return <ul {...getHtmlProps(props, list())} />;
}
SummaryList.displayName = 'Quorvel.DesignSystem.SummaryList';

/**
 * `icon` is renamed with a capital letter because JSX reads a lower-case tag as an HTML element.
 * An omitted icon becomes the check mark, while an omitted colour is left to the icon.
 */
function Item({
  icon: ItsIcon = CheckCircleIcon,
  iconColor,
  children,
  ...rest
}: HtmlProps<'li', { icon?: DesignIconComponent; iconColor?: IconColor }>) {
  return (
    <li {...getHtmlProps(rest, item())}>
      <ItsIcon color={iconColor} />
      <Text overflow="break">{children}</Text>
    </li>
  );
}
Item.displayName = 'Quorvel.DesignSystem.SummaryList.Item';
SummaryList.Item = Item;
