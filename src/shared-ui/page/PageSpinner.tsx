import { css } from '#src/design-system/foundations/css.ts';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { appI18n } from '#src/localisation/texts/appI18n.ts';

const place = css({ display: 'grid', placeItems: 'center', flexGrow: 1, minHeight: '[50dvh]' });

/** A page is on its way. */
export const PageSpinner = () => (
  <div className={place}>
    <Spinner size="2xl" aria-label={appI18n.__('Loading')} />
  </div>
);
