const SETTINGS_PLACE = '<!-- page settings -->';

/**
 * Fills in the built page: the server that delivers it says where the services are. With ASSET_URL, the scripts and
 * all later chunks are loaded from there.
 */
export function fillPage(html: string, settings: Record<string, unknown>): string {
  const json = JSON.stringify(settings).replaceAll('<', '\\u003c');
  const assets = typeof settings.ASSET_URL === 'string' ? settings.ASSET_URL : '';
  return html
    .replace(SETTINGS_PLACE, () => `<script>window.BRAMTIC_VARS = ${json};</script>`)
    .replaceAll('="/assets/', `="${assets}/assets/`);
}
