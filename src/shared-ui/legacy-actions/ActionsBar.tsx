/*
 * Lays out actions in a flex row that wraps when it runs out of width. The bar renders its own
 * `Wrapper`, which is also attached to it together with `Divider`, so one import is enough for all
 * three.
 */
import type { HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Separator } from '#src/shared-ui/legacy-basics/Separator.tsx';

type Place = 'start' | 'center' | 'end';
type ActionsBarProps = HtmlProps<'div', { justifyContent?: Place; alignItems?: Place }>;

/**
 * `justifyContent` and `alignItems` are taken out for the styles, and everything else goes through
 * `getHtmlProps` to the `div`.
 */
const Wrapper = ({ justifyContent, alignItems = 'center', ...rest }: ActionsBarProps) => (
  <div
    {...getHtmlProps(
      rest,
      css({ display: 'flex', flexWrap: 'wrap', gap: '100', justifyContent, alignItems }),
    )}
  />
);
Wrapper.displayName = 'ActionsBar.Wrapper';

const Divider = (props: { className?: string; qaType?: string }) => (
  <Separator variant="vertical-12" {...props} />
);
Divider.displayName = 'ActionsBar.Divider';

export const ActionsBar = (props: ActionsBarProps) => <Wrapper {...props} />;
ActionsBar.displayName = 'Quorvel.ActionsBar';
ActionsBar.Wrapper = Wrapper;
ActionsBar.Divider = Divider;
