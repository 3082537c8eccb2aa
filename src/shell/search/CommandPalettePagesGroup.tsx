import { css } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { __ } from '#src/shell/texts.ts';
import { CommandPaletteBreadcrumb } from './CommandPaletteBreadcrumb.tsx';
import type { PageSearchEntry } from './useSearchPages.ts';

const heading = css({
  padding: '[8px 12px]',
  textStyle: 'body.xs.medium',
  color: 'foreground.neutralFaded',
});
const option = css(tintedGround, {
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minHeight: '600',
  padding: '[8px 12px]',
  borderRadius: 'm',
  textStyle: 'body.s.medium',
  cursor: 'pointer',
  '&[aria-selected="true"]': { background: 'background.accentFaded' },
});

const reveal = (element: HTMLElement | null) => element?.scrollIntoView({ block: 'nearest' });

interface PagesGroupProps {
  /** The matching pages. */
  pages: readonly PageSearchEntry[];
  chosen: number;
  idOf: (index: number) => string;
  onChoose: (index: number) => void;
  onNavigate: (route: string) => void;
}

export function CommandPalettePagesGroup({ pages, chosen, idOf, onChoose, onNavigate }: PagesGroupProps) {
  const groupProps = { role: 'group', 'aria-label': __('Pages') };
  // The focus stays in the field, which refers to the highlighted page.
  const optionProps = ({ route, label, breadcrumb }: PageSearchEntry, index: number) => ({
    id: idOf(index),
    role: 'option',
    'aria-selected': index === chosen,
    'data-value': breadcrumb?.join(' > ') ?? label,
    onPointerMove: () => onChoose(index),
    onClick: () => onNavigate(route),
  });
  return (
    <div {...groupProps}>
      <div className={heading} aria-hidden>
        {__('Pages')}
      </div>
      {pages.map((page, index) => (
        <div
          key={page.route}
          ref={index === chosen ? reveal : undefined}
          className={option}
          {...optionProps(page, index)}
        >
          <page.icon size="l" />
          {page.breadcrumb ? <CommandPaletteBreadcrumb segments={page.breadcrumb} /> : page.label}
        </div>
      ))}
    </div>
  );
}
