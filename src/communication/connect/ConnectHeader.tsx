import { __ } from '#src/communication/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useConnectContext } from './ConnectContext.tsx';
import { ConnectLogo } from './ConnectLogo.tsx';
import { ConnectSearchField } from './ConnectSearch.tsx';

const bar = css({
  flex: 'none',
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) minmax(0, 400px) minmax(0, 1fr)]',
  alignItems: 'center',
  gap: '200',
  height: '700',
  paddingInline: '200',
  background: 'background.pageFaded',
  color: 'foreground.neutral',
  // In the dark theme, a line separates the header from the page.
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});
const close = css({ gridColumn: '3', justifySelf: 'end' });

/** Dark in every theme, to show that one has left the calendar's frame. */
export function ConnectHeader() {
  const { close: leave, searchProviders } = useConnectContext();
  return (
    <header data-theme="dark" className={bar}>
      <ConnectLogo size="s" />
      {searchProviders.length > 0 && <ConnectSearchField providers={searchProviders} />}
      <div className={close}>
        <Button variant="secondary" onAction={leave}>
          {__('Close')}
        </Button>
      </div>
    </header>
  );
}
